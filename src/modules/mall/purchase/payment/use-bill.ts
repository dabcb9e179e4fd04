import { computed, reactive } from 'vue'
import { sameId } from '@/common/values'
import { getSvipInfo } from '@/network/http/mall-api/membership'
import { getOrderDetail } from '@/network/http/mall-api/orders'
import type { Order } from '@/network/http/mall-api/orders.types'
import type { MallAnswer } from '@/network/http/mall-client'
import { usePage } from '@/runtime'
import { useMallRemote } from '../../kit'
import { MEMBERSHIP } from './pay-pages'

type Bill = Pick<Order, 'payPrice' | 'transferAccountPicture'>

async function getCardBill(cardId: string): Promise<MallAnswer<Bill>> {
  const answer = await getSvipInfo()
  const card = answer.data?.cardList?.find(({ id }) => sameId(id, cardId))
  return { ...answer, data: card ? { payPrice: card.price } : null }
}

/** What a money page is about: as its opener says, or, when it was opened from outside, as the mall does. */
export function useBill() {
  const { query, isFromOutside } = usePage()
  const { orderNo = '', fromType } = query

  async function confirm(): Promise<MallAnswer<Bill>> {
    const answer = await (fromType === MEMBERSHIP ? getCardBill(orderNo) : getOrderDetail(orderNo))
    if (!answer.data) throw new Error('没有找到相关数据')
    return answer
  }
  const confirmed = isFromOutside ? useMallRemote(confirm) : undefined

  return reactive({
    /** What to cover the page with while the amount is unknown. */
    pending: computed(() => (confirmed?.data ? undefined : confirmed)),
    payPrice: computed(() => String((confirmed ? confirmed.data?.payPrice : query.payPrice) ?? '')),
    receipts: computed(() => (confirmed ? confirmed.data?.transferAccountPicture : query.trAccountPic) ?? ''),
  })
}
