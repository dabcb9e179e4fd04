import type { StockedItem } from '@/network/http/farm-api/production/settings.types'
import { definePicker } from '@/page-kit'

export const stockedItemPicker = definePicker<StockedItem>(
  '/production/pages/workbench/params_set/goodsWarning/selectGoods',
  'selectedGoods',
)
