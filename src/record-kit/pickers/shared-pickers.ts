// The picker pages that forms all over the app open.
import { hasValue, type Id } from '@/common/values'
import type { GroupEntry, HouseColumn, PigBreeding } from '@/network/http/farm-api/production/herd.types'
import { definePicker } from '@/page-kit'
import { showNotice } from '@/runtime'

/** Shows each pig's age. Takes `type` and `pigStatuses`. */
export const pigPicker = definePicker<PigBreeding>(
  '/production/pages/workbench/breeding_pig/ear_number_select',
  'selectedEarNum',
)

/** The same, showing the days in her state. */
export const sowPicker = definePicker<PigBreeding>(
  '/production/pages/workbench/pregnancy_check/ear_number_select',
  'selectedEarNum',
)

/** Also takes `pigHouseTypeNot`, `presenceStatus`, `pigHouseId`, and `selected`, whose entries may come back as they went. */
export const multiPigPicker = definePicker<PigBreeding[]>(
  '/production/pages/workbench/breeding_pig/multi_select_pig',
  'selectedEarNum',
)

/** The piglet and nursery groups. */
export const groupPicker = definePicker<GroupEntry>(
  '/production/pages/workbench/weaning/group_number_select',
  'selectedGroup',
)

export const penPicker = definePicker<HouseColumn>(
  '/production/pages/workbench/breeding_pig/column',
  'selectColumn',
)

/** A batch row with the pens given to its sow and her piglets. */
export interface PenHolder {
  inPigHouseColumnsId?: Id
  inPigHouseColumnsIdStr?: string
  inPigHouseColumnsIdChild?: Id
  inPigHouseColumnsIdChildStr?: string
}

export interface PenRequest {
  houseId: unknown
  houseName?: unknown
  /** The rows whose pens cannot be chosen again. */
  taken?: readonly PenHolder[]
  /** @default penPicker */
  picker?: typeof penPicker
}

/** A free pen of the house, or a notice when no house is chosen yet. */
export async function pickPen({ houseId, houseName, taken = [], picker = penPicker }: PenRequest) {
  if (hasValue(houseId))
    return picker.open({ id: houseId, title: houseName }, { selectedArr: { data: taken } })
  await showNotice('提示', '请选择转入栋舍')
}
