import { settings } from '@/common/settings'
import type { Note } from '@/network/http/mall-api/community'
import { useMallStore } from '@/store/mall'

/** A shared video opens on a page that only the mall's web site has. */
export const videoLink = ({ id }: Note) =>
  `${settings.mallWebBase}/mall/pages/discover/discover_video/routineVideo/index?&noteId=${encodeURIComponent(id)}&sd=${useMallStore().uid}`
