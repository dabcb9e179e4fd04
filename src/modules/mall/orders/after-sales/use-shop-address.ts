import { shallowRef } from 'vue'
import type { Id } from '@/common/values'
import { getMerchantAddress, type MerchantAddress } from '@/network/http/mall-api/merchants'
import { showError } from '@/runtime'

/** Where to bring goods that are returned at the shop. A failure is toasted. */
export function useShopAddress() {
  const merAddress = shallowRef<MerchantAddress>()

  async function getMerAddress(merId: Id) {
    const answer = await getMerchantAddress(merId).catch(showError)
    merAddress.value = answer?.data ?? merAddress.value
  }

  return { merAddress, getMerAddress }
}
