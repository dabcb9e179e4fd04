import IconBatch from '~icons/mdi/plus-box-multiple-outline'
import IconSingle from '~icons/mdi/plus-box-outline'
import type { MenuItem } from '@/page-kit'

/** "新增" and "批量新增", for the `add` of a `RecordPage`. The ids are for a tour to point at. */
export const addMenu = (single: () => unknown, batch: () => unknown, ids: string[] = []): MenuItem[] => [
  { text: '新增', icon: IconSingle, run: single, id: ids[0] },
  { text: '批量新增', icon: IconBatch, run: batch, id: ids[1] },
]
