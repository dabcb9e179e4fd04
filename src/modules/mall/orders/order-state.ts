// What an order's record says about where it stands.
import {
  GroupStatus,
  OrderRefundStatus,
  OrderStatus,
  ProductTypeEnum,
  ShippingType,
} from '@/common/mall-codes'
import { isRecord, parseJson } from '@/common/values'
import type { FormAnswer, Order, OrderRow } from '@/network/http/mall-api/orders.types'
import { linesText } from '@/page-kit'
import { orderStatusFilter } from '../kit/formats'

export type AnyOrder = Order | OrderRow
type Standing = Pick<Order, 'status' | 'refundStatus' | 'groupBuyRecordStatus'>

const { Unpaid, Unshipped, AwaitingPickUp, Shipped, Received, Finished, Cancelled } = OrderStatus

export const isRefunded = ({ refundStatus }: Standing) => refundStatus === OrderRefundStatus.Refunded
export const isByTransfer = ({ payType }: Pick<Order, 'payType'>) => payType === 'transferAccount'
export const isGroupForming = ({ groupBuyRecordStatus }: Standing) =>
  groupBuyRecordStatus === GroupStatus.Gathering
/** Its group is complete, or it has none. */
export const isGroupSettled = ({ groupBuyRecordStatus }: Standing) =>
  groupBuyRecordStatus === GroupStatus.None || groupBuyRecordStatus === GroupStatus.Succeeded
export const isForPoints = ({ secondType }: AnyOrder) => secondType === ProductTypeEnum.Integral
/** Goods that are delivered as data have a details page of their own. */
export const isDeliveredAsData = ({ secondType }: AnyOrder) =>
  secondType === ProductTypeEnum.CloudDrive || secondType === ProductTypeEnum.CardPassword

export const shopsOf = (order: Order) => order.merchantOrderList ?? []

export const linesOf = (order: AnyOrder) =>
  'orderInfoList' in order ? order.orderInfoList : shopsOf(order).flatMap((shop) => shop.orderInfoList ?? [])

/** How a question names an order: as its customer knows it, and by the number that tells it from one alike. */
export const nameOf = (order: AnyOrder) => [
  linesOf(order)?.[0]?.productName,
  ...linesText([
    ['总金额', order.payPrice, { unit: '元' }],
    ['订单号', order.orderNo],
  ]),
]

/** Whether the customer still asks for something back. What has been paid back already hinders no receipt. */
export const hasAfterSales = (order: Order) =>
  shopsOf(order).some(({ orderInfoList }) =>
    orderInfoList?.some(({ applyRefundNum }) => Number(applyRefundNum) > 0),
  )

export function storedAnswers({ orderExtend }: Pick<Order, 'orderExtend'>): FormAnswer[] {
  const answers = parseJson<FormAnswer[]>(orderExtend)
  return Array.isArray(answers) ? answers.filter((answer) => isRecord(answer)) : []
}

export const stateText = (order: Standing) => (isRefunded(order) ? '已退款' : orderStatusFilter(order.status))

/** The list also tells of the group and of a company transfer. */
export function listStateText(order: OrderRow): string {
  if (isRefunded(order)) return stateText(order)
  if (order.status === Cancelled || isGroupSettled(order))
    return stateText(order) + (isByTransfer(order) ? '（对公转账）' : '')
  return isGroupForming(order) ? '拼团中' : '拼团失败'
}

/** When the order came to its present status. */
export function stateTime({ status, createTime, payTime, invoiceTime, receivingTime }: Order) {
  const times: Record<number, Order['payTime']> = {
    [Unpaid]: createTime,
    [Unshipped]: payTime,
    [Shipped]: invoiceTime,
  }
  return status > Shipped ? receivingTime : times[status]
}

const DELIVERY_STEPS = {
  待付款: Unpaid,
  待发货: Unshipped,
  待收货: Shipped,
  已收货: Received,
  已完成: Finished,
}
const PICK_UP_STEPS = { 待付款: Unpaid, 待核销: AwaitingPickUp, 已收货: Received }

/** The order's steps and the index of the one it has reached. A cancelled order has none. */
export function progressOf(order: Order): { steps: string[]; current: number } | undefined {
  if (order.status === Cancelled) return
  const steps = shopsOf(order)[0]?.shippingType === ShippingType.PickUp ? PICK_UP_STEPS : DELIVERY_STEPS
  const reached = Object.values(steps).filter((status) => order.status >= status)
  return { steps: Object.keys(steps), current: reached.length - 1 }
}
