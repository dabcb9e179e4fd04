import type { StockedItem } from '@/network/http/farm-api/production/settings.types'
import { definePicker } from '@/record-kit'
import { SETTINGS } from '../settings'

export const stockedItemPicker = definePicker<StockedItem>(
  `${SETTINGS}/goodsWarning/selectGoods`,
  'selectedGoods',
)
