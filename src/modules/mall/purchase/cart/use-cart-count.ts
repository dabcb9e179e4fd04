import { reactive } from 'vue'
import { getCartCount } from '@/network/http/mall-api/cart'
import { useMallRemote } from '../../kit'

/** How many goods the cart holds. A failure keeps the last count. */
export function useCartCount() {
  const remote = useMallRemote(() => getCartCount(), { immediate: false })
  return reactive({
    get count() {
      return Math.floor(Number(remote.data?.count)) || 0
    },
    get hasFailed() {
      return remote.status.endsWith('error')
    },
    reload: remote.reload,
  })
}
