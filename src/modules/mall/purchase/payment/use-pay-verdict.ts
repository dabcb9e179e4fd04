import { reactive } from 'vue'
import { errorText } from '@/common/values'
import { getOrderDetail } from '@/network/http/mall-api/orders'
import type { Order } from '@/network/http/mall-api/orders.types'
import { MallError, type MallAnswer } from '@/network/http/mall-client'
import { onPageShow, showToast, usePage, withLoading } from '@/runtime'

export const LOADING = '正在加载中'

/**
 * What the mall says of a payment. The provider's sheet is never taken at its word. `decide` asks for it, and does so
 * again when the user is back after no answer came.
 */
export function usePayVerdict(decide: () => Promise<unknown>) {
  const { isOpen } = usePage()
  let isUndecided = false
  onPageShow(() => {
    if (!isUndecided) return
    // Asked twice at a time, an answer that is lost late would turn a payment that the mall has confirmed into a failed one.
    isUndecided = false
    return decide()
  })

  const verdict = reactive({
    order: undefined as Order | undefined,
    /** Unknown until the mall has decided. */
    paid: undefined as boolean | undefined,
    /** Why the mall could not tell. */
    failure: '',

    async loadOrder(orderNo: string): Promise<Order | undefined> {
      const answer = await withLoading(LOADING, getOrderDetail(orderNo)).catch(() => undefined)
      isUndecided = !answer
      return (verdict.order = (isOpen.value && answer?.data) || undefined)
    },

    /** An order that the mall holds as paid is paid, whatever becomes of the question to the provider. */
    async ask(question: Promise<MallAnswer<boolean>>) {
      let confirmed = !!verdict.order?.paid
      try {
        confirmed = !!(await question).data || confirmed
        isUndecided = false
        verdict.failure = ''
      } catch (error) {
        isUndecided = error instanceof MallError && !!error.unanswered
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
