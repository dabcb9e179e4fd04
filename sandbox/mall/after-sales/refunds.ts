// The life of an after-sales request, and what each step does to its order. Each refuses a step out of turn.
import dayjs from 'dayjs'
import { AfterSalesType, OrderStatus, RefundStatus, ReturnGoodsType } from '@/common/mall-codes'
import { decimal } from '@/common/money'
import type { RefundDetail, RefundRequest, ReturnShipment } from '@/network/http/mall-api/after-sales'
import type { OrderLine } from '@/network/http/mall-api/orders.types'
import { refuse } from '../../core/handlers'
import { byId, cycle, now } from '../../core/helpers'
import { defineState, type World } from '../../core/world'
import { changeBalance } from '../account/balance'
import { linesOf, unsentLines, type ShopOrder } from '../orders/order-record'
import { orders } from '../orders/orders'
import { merchants } from '../shop/merchants'

export interface ShopRefund extends RefundDetail {
  id: number
  accountId: number
  orderId: number
  orderDetailId: number
  merName: string
  refundPrice: number
  createTime: string
}

type Wish = Omit<RefundRequest, 'orderNo' | 'orderDetailId'>

const { Pending, Refused, Refunded, AwaitingReturn, AwaitingReceipt, Revoked } = RefundStatus

export const REFUND_REASONS = [
  '商品破损或渗漏',
  '与描述不符',
  '临近保质期',
  '买多了或买错了',
  '未按时发货',
  '其他原因',
]

/**
 * Any status but the three ends counts as in progress.
 */
export const isInProgress = ({ refundStatus }: ShopRefund) =>
  ![Refused, Refunded, Revoked].some((end) => end === refundStatus)

/**
 * Pieces in an open request and pieces already refunded both count against the line: 5 bought, 1
 * applied for and 2 refunded leave 2.
 */
export const refundableNum = ({ payNum, applyRefundNum = 0, refundNum = 0 }: OrderLine) =>
  payNum - applyRefundNum - refundNum

/**
 * Only builds the record; storing it and moving the counts is left to the caller. The price is the
 * line's paid sum shared out by pieces: 2 of 3 pieces for which 100 was paid give 66.67. The id is
 * padded, so 3 ends the number in 000003.
 */
function newRefund(
  id: number,
  order: ShopOrder,
  line: OrderLine,
  wish: Wish,
  createTime: string,
): ShopRefund {
  const { productId, productMarketingType, productName, image, sku, price, payNum } = line
  // includes compares by identity, so line has to be the order's own object; an equal copy would
  // find no shop and be refused.
  const { merId, merName } =
    order.merchantOrderList.find(({ orderInfoList }) => orderInfoList.includes(line)) ?? refuse('订单不存在')
  return {
    ...{
      id,
      createTime,
      merId,
      merName,
      productId,
      productMarketingType,
      productName,
      image,
      sku,
      price,
      payNum,
    },
    refundOrderNo: `RF${dayjs(createTime).format('YYYYMMDD')}${String(id).padStart(6, '0')}`,
    accountId: order.accountId,
    orderId: order.id,
    orderNo: order.orderNo,
    orderDetailId: Number(line.id),
    afterSalesType: wish.afterSalesType,
    returnGoodsType: wish.returnGoodsType,
    refundStatus: Pending,
    applyRefundNum: wish.num,
    refundPrice: decimal(line.payPrice).times(wish.num).div(payNum).round(2).toNumber(),
    promoterType: 'user',
    refundReasonWap: wish.text,
    refundReasonWapExplain: wish.explain,
    refundReasonWapImg: wish.reasonImage,
  }
}

function returnAddress(world: World, { merId }: ShopRefund) {
  const { brand, phone, addressDetail } = byId(merchants(world), merId)
  return { receiver: `${brand}售后部`, receiverPhone: phone, receiverAddressDetail: addressDetail }
}

const BY_POST = { afterSalesType: AfterSalesType.ReturnAndRefund, returnGoodsType: ReturnGoodsType.Express }

/** By the order's id. The past orders' lines already count these. */
const PAST: [orderId: number, Partial<ShopRefund>][] = [
  [7, { refundStatus: Revoked }],
  [10, { ...BY_POST, refundStatus: AwaitingReturn }],
  [14, { refundStatus: Refused, refundReason: '商品已拆封使用，不符合退款条件' }],
  [18, { refundStatus: Refunded }],
  [20, { refundStatus: Refunded, promoterType: 'merchant' }],
  [30, {}],
  [31, BY_POST],
  [32, { ...BY_POST, refundStatus: AwaitingReceipt, expressName: '中通快递', trackingNumber: '78952210463' }],
]

/** Everybody's, the newest first. */
export const refunds = defineState((world) =>
  PAST.flatMap(([orderId, facts], index) => {
    const order = byId(orders(world), orderId)
    const [line] = linesOf(order)
    // flatMap drops the empty list, so an order without lines simply has no refund.
    if (!line) return []
    // The number of pieces follows the line where some are refunded; 0 or nothing becomes 1.
    const wish = {
      ...{ num: line.refundNum || 1, text: cycle(REFUND_REASONS, index), explain: '', reasonImage: '' },
      afterSalesType: AfterSalesType.RefundOnly,
      returnGoodsType: ReturnGoodsType.None,
    }
    const refund = newRefund(
      index + 1,
      order,
      line,
      wish,
      order.refundReasonTime ?? order.invoiceTime ?? order.createTime,
    )
    // facts come last, so their status and type replace Pending and RefundOnly. The shop's address
    // is added only where facts name a returnGoodsType.
    return { ...refund, ...(facts.returnGoodsType && returnAddress(world, refund)), ...facts }
  }),
)

export const findRefund = (world: World, refundOrderNo: unknown) =>
  refunds(world).find((refund) => refund.refundOrderNo === refundOrderNo) ?? refuse('售后单不存在')

/** Moves the request's pieces into (1) or out of (-1) the line's counts. */
function count(world: World, refund: ShopRefund, signs: { applied: number; refunded?: number }) {
  const order = byId(orders(world), refund.orderId)
  const lines = linesOf(order)
  const line = byId(lines, refund.orderDetailId)
  // Asking for 2 of 3 pieces makes applyRefundNum 2; paying them back makes it 0 and refundNum 2.
  // Missing counts start from 0.
  line.applyRefundNum = (line.applyRefundNum ?? 0) + signs.applied * refund.applyRefundNum
  line.refundNum = (line.refundNum ?? 0) + (signs.refunded ?? 0) * refund.applyRefundNum
  // An open request on any line comes first and gives 1. Otherwise it is 3 when every line is
  // refunded in full, 2 when only some pieces are, and 0 when none. The test for 3 must precede
  // that for 2, which a full refund would also meet.
  if (lines.some(({ applyRefundNum }) => applyRefundNum)) order.refundStatus = 1
  else if (lines.every(({ refundNum, payNum }) => refundNum === payNum)) order.refundStatus = 3
  else order.refundStatus = lines.some(({ refundNum }) => refundNum) ? 2 : 0
  // Cleared once no request is open and nothing has been refunded.
  order.refundReasonTime = order.refundStatus ? refund.createTime : null
}

export function requestRefund(world: World, order: ShopOrder, line: OrderLine, wish: Wish) {
  if (!order.paid) refuse('订单未支付')
  // Written as a negation so that a num that is not a number, which fails both comparisons, is
  // refused too.
  if (!(wish.num >= 1 && wish.num <= refundableNum(line))) refuse('申请数量超出可售后数量')
  const refund = newRefund(world.nextId(), order, line, wish, now())
  refunds(world).unshift(refund)
  // From here on the pieces are spoken for: after a request for 2 of 3, another for 2 is refused.
  count(world, refund, { applied: 1 })
  return refund
}

/**
 * Customer, shop and timer can all reach the same refund, so a step asks for the present status
 * before it changes anything.
 */
function requireStatus({ refundStatus }: ShopRefund, ...allowed: number[]) {
  if (!allowed.includes(refundStatus)) refuse('售后状态已变更，请刷新后重试')
}

/**
 * Checks no status itself. acceptRefund and receiveReturn do so first; without that, a second call
 * would move the pieces and the money again.
 */
function payBack(world: World, refund: ShopRefund) {
  refund.refundStatus = Refunded
  // Done before unsentLines looks at the order, so that it sees the lines with this refund in
  // them.
  count(world, refund, { applied: -1, refunded: 1 })
  const order = byId(orders(world), refund.orderId)
  // Once the rest is refunded, all that the customer still gets is under way.
  if (order.status === OrderStatus.PartlyShipped && !unsentLines(order).length)
    order.status = OrderStatus.Shipped
  // Only an order paid from the balance is credited here; for the others the refund is just
  // marked.
  if (order.payType !== 'yue') return
  changeBalance(world, refund.accountId, Number(refund.refundPrice), '售后退款')
}

/** The shop agrees: it pays at once, or waits for the goods at `address`. */
export function acceptRefund(world: World, refund: ShopRefund, address = returnAddress(world, refund)) {
  requireStatus(refund, Pending)
  if (refund.afterSalesType === AfterSalesType.RefundOnly) return payBack(world, refund)
  // No counts change here: the pieces stay applied for until the request ends.
  Object.assign(refund, address, { refundStatus: AwaitingReturn })
}

/** The shop refuses the request, or the goods that came back. */
export function refuseRefund(world: World, refund: ShopRefund, refundReason: string) {
  requireStatus(refund, Pending, AwaitingReceipt)
  Object.assign(refund, { refundStatus: Refused, refundReason })
  // The pieces leave the open count without being refunded, so the customer may ask for them
  // again.
  count(world, refund, { applied: -1 })
}

export function sendBack(refund: ShopRefund, { telephone, trackingNumber, expressName }: ReturnShipment) {
  requireStatus(refund, AwaitingReturn)
  Object.assign(refund, { refundStatus: AwaitingReceipt, telephone, trackingNumber, expressName })
}

export function receiveReturn(world: World, refund: ShopRefund) {
  requireStatus(refund, AwaitingReceipt)
  payBack(world, refund)
}

/**
 * Allowed in all three open states, even when the goods are already on their way back.
 */
export function withdrawRefund(world: World, refund: ShopRefund) {
  requireStatus(refund, Pending, AwaitingReturn, AwaitingReceipt)
  refund.refundStatus = Revoked
  count(world, refund, { applied: -1 })
}
