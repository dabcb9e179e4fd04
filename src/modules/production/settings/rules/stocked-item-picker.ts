import type { StockedItem } from '@/network/http/farm-api/production/settings.types'
import { definePicker } from '@/page-kit'
import { SETTINGS } from '../settings'

export const stockedItemPicker = definePicker<StockedItem>(
  `${SETTINGS}/goodsWarning/selectGoods`,
  'selectedGoods',
)
