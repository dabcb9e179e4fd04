// A customer's side of after-sales.
import { OrderStatus, ProductTypeEnum, RefundListType, RefundStatus } from '@/common/mall-codes'
import type { OpenLine, RefundRequest, ReturnShipment } from '@/network/http/mall-api/after-sales'
import type { Account } from '../../accounts/directory'
import { defineHandlers, refuse } from '../../core/handlers'
import { byId, contains } from '../../core/helpers'
import type { World } from '../../core/world'
import { isStaffed } from '../merchant/staff'
import { linesOf, shopLinesOf } from '../orders/order-record'
import { findOrder, ordersOf } from '../orders/orders'
import { mallPage } from '../shop/answers'
import { merchants } from '../shop/merchants'
import {
  acceptRefund,
  findRefund,
  isInProgress,
  receiveReturn,
  REFUND_REASONS,
  refundableNum,
  refunds,
  requestRefund,
  sendBack,
  withdrawRefund,
  type ShopRefund,
} from './refunds'

export const CARRIERS = [
  { name: '顺丰速运', code: 'shunfeng' },
  { name: '中通快递', code: 'zhongtong' },
  { name: '圆通速递', code: 'yuantong' },
  { name: '德邦快递', code: 'debangkuaidi' },
  { name: '邮政EMS', code: 'ems' },
]

const SHOP_ANSWERS_MS = 15_000

/**
 * A refund of another account gets the same refusal as an unknown number.
 */
function ownRefund(world: World, account: Account, refundOrderNo: unknown) {
  const refund = findRefund(world, refundOrderNo)
  return refund.accountId === account.id ? refund : refuse('售后单不存在')
}

/** For a person trying the app the shop takes its step by itself, unless they have entered its workbench to take it. */
function letShopAnswer(world: World, refund: ShopRefund) {
  // The status is noted now and compared when the timer fires, so a request withdrawn or handled
  // in the meantime is left alone. isStaffed is also asked only then, so entering the workbench
  // within the 15 seconds still stops the step.
  const { refundStatus } = refund
  // Callers come with Pending or AwaitingReceipt. A refund with returned goods thus gets two
  // steps, one after applying and one after the parcel is sent; in between it waits for the
  // customer.
  const step = refundStatus === RefundStatus.Pending ? acceptRefund : receiveReturn
  if (world.lively)
    world.after(
      SHOP_ANSWERS_MS,
      () => refund.refundStatus === refundStatus && !isStaffed(world, refund.merId) && step(world, refund),
    )
}

const mentions = (keywords: unknown, ...texts: string[]) => texts.some((text) => contains(text, keywords))

export default defineHandlers(({ mall }) => {
  mall.get('refund/after/sale/apply/list', ({ world, account, query }) => {
    // Offers single lines rather than whole orders, and drops a line once all its pieces are
    // applied for or refunded. The test with < relies on the OrderStatus numbers below Finished
    // being the unfinished ones.
    const lines: OpenLine[] = ordersOf(world, account)
      .filter(
        ({ paid, status, secondType }) =>
          paid && status < OrderStatus.Finished && secondType === ProductTypeEnum.Normal,
      )
      .flatMap(shopLinesOf)
      .filter((line) => refundableNum(line) > 0 && mentions(query.keywords, line.orderNo, line.productName))
    return mallPage(lines, query)
  })
  mall.get('refund/list', ({ world, account, query }) => {
    // Any type other than All narrows the list to requests still in progress.
    const found = refunds(world).filter(
      (refund) =>
        refund.accountId === account.id &&
        (Number(query.type) === RefundListType.All || isInProgress(refund)) &&
        mentions(query.keywords, refund.orderNo, refund.refundOrderNo, refund.productName),
    )
    return mallPage(found, query)
  })
  mall.get('refund/detail/:no', ({ world, account, params }) => ownRefund(world, account, params.no))

  mall.get('refund/reason', () => REFUND_REASONS)
  mall.post<RefundRequest>('refund/apply', ({ world, account, body }) => {
    const order = findOrder(world, account, body.orderNo)
    const line = byId(linesOf(order), body.orderDetailId, '订单商品不存在')
    letShopAnswer(world, requestRefund(world, order, line, body))
  })
  // ownRefund has to run first, as withdrawRefund does not look at the account.
  mall.post('refund/revoke/:no', ({ world, account, params }) =>
    withdrawRefund(world, ownRefund(world, account, params.no)),
  )

  mall.get('express/all', () => CARRIERS)
  // Three fields are picked out, so the rest of the merchant's record is not sent.
  mall.open.get('merchant/get/address/:id', ({ world, params }) => {
    const { name, phone, addressDetail } = byId(merchants(world), params.id, '店铺不存在')
    return { name, phone, addressDetail }
  })
  mall.post<ReturnShipment>('refund/returning/goods', ({ world, account, body }) => {
    const refund = ownRefund(world, account, body.refundOrderNo)
    // Has to come before letShopAnswer, which notes the status: with AwaitingReturn noted, the
    // timer would find it changed and do nothing.
    sendBack(refund, body)
    letShopAnswer(world, refund)
  })
})
