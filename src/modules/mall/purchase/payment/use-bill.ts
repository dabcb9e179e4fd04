import { computed, reactive } from 'vue'
import { decimal } from '@/common/money'
import { sameId } from '@/common/values'
import { getSvipInfo } from '@/network/http/mall-api/membership'
import { getOrderDetail } from '@/network/http/mall-api/orders'
import type { Order } from '@/network/http/mall-api/orders.types'
import type { MallAnswer } from '@/network/http/mall-client'
import { readToOpen, showNotice, showToast, usePage } from '@/runtime'
import { useMallRemote } from '../../kit'
import { MEMBERSHIP } from './pay-pages'

interface Bill extends Pick<Order, 'payPrice' | 'transferAccountPicture'>, Partial<Pick<Order, 'paid'>> {
  /** The membership's. */
  name?: string
}

async function getCardBill(cardId: string): Promise<MallAnswer<Bill>> {
  const answer = await getSvipInfo()
  const card = answer.data?.cardList?.find(({ id }) => sameId(id, cardId))
  return { ...answer, data: card ? { payPrice: card.price, name: card.name } : null }
}

/**
 * What a money page is about: as its opener says, until the mall has been asked. When the page was opened from outside,
 * the mall is asked at once, and nothing else counts.
 */
export function useBill() {
  const { query, isFromOutside } = usePage()
  const { orderNo = '', fromType } = query

  async function confirm(): Promise<MallAnswer<Bill>> {
    const answer = await (fromType === MEMBERSHIP ? getCardBill(orderNo) : getOrderDetail(orderNo))
    if (!answer.data) throw new Error('没有找到相关数据')
    return answer
  }
  const confirmed = useMallRemote(confirm, { immediate: isFromOutside })
  const handed = isFromOutside ? {} : query

  const bill = reactive({
    /** What to cover the page with while the amount is unknown. */
    pending: computed(() => (isFromOutside && !confirmed.data ? confirmed : undefined)),
    /** What is paid for. It keeps its line from the start, or its coming would move the page. */
    subject: computed(() =>
      fromType === MEMBERSHIP ? `付费会员 ${confirmed.data?.name ?? ''}` : `订单编号 ${orderNo}`,
    ),
    isPaid: computed(() => !!confirmed.data?.paid),
    payPrice: computed(() => String(confirmed.data?.payPrice ?? handed.payPrice ?? '')),
    receipts: computed(() => confirmed.data?.transferAccountPicture ?? handed.trAccountPic ?? ''),

    /** Asks the mall before money moves: a shop may have repriced the order. Then the new price shows, and is told. */
    async stands(): Promise<boolean> {
      const shown = bill.payPrice
      const answer = await readToOpen(confirmed.reload())
      if (!answer?.isOk) {
        showToast(answer?.msg)
        return false
      }
      const isSame = decimal(bill.payPrice).eq(decimal(shown))
      if (!isSame) await showNotice('提示', `支付金额已变更为￥${bill.payPrice}，请确认后再支付`)
      return isSame
    },
  })
  return bill
}
