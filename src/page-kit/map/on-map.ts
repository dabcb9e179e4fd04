import type { Position } from '@/platform'

/** Where a position of the phone lies on the map. A map that only shows a place does without the library for it. */
export const onMap = async (position: Position) => (await import('@/platform/coordinates')).toGcj02(position)
