import { reactive } from 'vue'
import { errorText } from '@/common/values'
import { getOrderDetail } from '@/network/http/mall-api/orders'
import type { Order } from '@/network/http/mall-api/orders.types'
import type { MallAnswer } from '@/network/http/mall-client'
import { showToast, usePage, withLoading } from '@/runtime'

export const LOADING = '正在加载中'

/** What the mall says of a payment. The provider's sheet is never taken at its word. */
export function usePayVerdict() {
  const { isOpen } = usePage()
  const verdict = reactive({
    order: undefined as Order | undefined,
    /** Unknown until the mall has decided. */
    paid: undefined as boolean | undefined,
    /** Why the mall could not tell. */
    failure: '',

    async loadOrder(orderNo: string): Promise<Order | undefined> {
      const answer = await withLoading(LOADING, getOrderDetail(orderNo)).catch(() => undefined)
      return (verdict.order = (isOpen.value && answer?.data) || undefined)
    },

    /** An order that the mall holds as paid is paid, whatever becomes of the question to the provider. */
    async ask(question: Promise<MallAnswer<boolean>>) {
      let confirmed = !!verdict.order?.paid
      try {
        confirmed = !!(await question).data || confirmed
      } catch (error) {
        if (!confirmed) verdict.failure = errorText(error)
        if (isOpen.value) showToast(verdict.failure)
      }
      verdict.paid = confirmed
    },
  })
  return verdict
}

export const verdictText = (paid: boolean | undefined) =>
  paid === undefined ? '订单查询中...' : paid ? '支付成功' : '支付失败'
