import { readToOpen, showToast } from '@/runtime'
import { openCustomerService, type Shop } from '../kit'

/** Opens the shop's customer service, for which it needs the shop's record. */
export async function contactShop(shop: Shop) {
  if (!shop.info && !(await readToOpen(shop.source.reload()))) return
  if (shop.info) await openCustomerService(shop.info)
  else showToast(shop.source.message)
}
