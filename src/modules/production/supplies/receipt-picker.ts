import type { SuppliesItem } from '@/network/http/farm-api/production/supplies.types'
import { definePicker } from '@/page-kit'

/** With `type` "outPut" it lists only the receipts that have stock left. */
export const receiptPicker = definePicker<SuppliesItem>(
  '/production/pages/workbench/supplies_add/supplies_listed',
  'selectGoods',
)
