import { HouseType, lookUp } from '@/common/code-tables'
import type { HouseColumn, PigBreeding } from '@/network/http/farm-api/production/herd.types'
import { definePicker } from '@/page-kit'

const STALL_WAYS = { 2: '通过耳号转', 3: '通过限位栏转' }

/** The list and the detail word the first way differently. */
export const WAYS_IN_LIST = { 1: '通过栋舍转', ...STALL_WAYS }
export const WAYS_IN_DETAIL = { 1: '转栋舍', ...STALL_WAYS }

export const NO_HOUSE_CHOSEN = '请选择栋舍'

/** "妊娠舍/A1/3", as far as its parts are known. */
export const locationOf = (houseType?: number, house?: string, pen?: string) =>
  [lookUp(HouseType, houseType), house, pen].filter(Boolean).join('/')

/** Takes `selected`. */
export const transferPigPicker = definePicker<PigBreeding[]>(
  '/production/pages/workbench/transfer_pig/select_transfer_pig',
  'selectArr',
)

/** Takes `pigHouseId` and `selected`. */
export const multiPenPicker = definePicker<HouseColumn[]>(
  '/production/pages/workbench/transfer_pig/select_transfer_col',
  'selectArr',
)
