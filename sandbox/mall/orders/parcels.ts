// The parcels in which an order goes out.
import dayjs from 'dayjs'
import { DATE_TIME } from '@/common/dates'
import { DeliveryType, ShippingType } from '@/common/mall-codes'
import { sameId } from '@/common/values'
import type { OrderLine, Parcel, ParcelGoods, Tracking } from '@/network/http/mall-api/orders.types'
import type { ShopOrder } from './order-record'

export interface Shipment {
  deliveryType: 'express' | 'send' | 'fictitious'
  /** The express firm and its number, or the courier and their phone. Without either, a remark. */
  deliveryName?: string
  deliveryId?: string
}

export interface SentParcel extends Parcel {
  createTime: string
  /** Each `id` is that of the order's line. */
  detailList: ParcelGoods[]
}

export function carriage({ deliveryType, deliveryName, deliveryId }: Shipment) {
  if (deliveryType === 'fictitious')
    return { deliveryType: DeliveryType.NoNeed, deliveryMark: deliveryName ?? '已在线发放，请注意查收' }
  return deliveryType === 'express'
    ? { deliveryType: DeliveryType.Express, expressName: deliveryName, trackingNumber: deliveryId }
    : { deliveryType: DeliveryType.Merchant, deliveryCarrier: deliveryName, carrierPhone: deliveryId }
}

/** The shops' parts of an order that are sent, and not picked up. */
export const sentParts = ({ merchantOrderList }: ShopOrder) =>
  merchantOrderList.filter(({ shippingType }) => shippingType !== ShippingType.PickUp)

export const unshippedNum = ({ parcels }: ShopOrder, line: OrderLine) =>
  parcels
    .flatMap(({ detailList }) => detailList)
    .reduce(
      (left, { id, num }) => (sameId(id, line.id) ? left - num : left),
      line.payNum - (line.refundNum ?? 0),
    )

/** Packs `countOf` pieces of each line: by default all that have not gone out yet. The order's status is the caller's. */
export function addParcel(
  order: ShopOrder,
  shipment: Shipment,
  createTime: string,
  countOf = (line: OrderLine) => unshippedNum(order, line),
) {
  const detailList = sentParts(order)
    .flatMap(({ orderInfoList }) => orderInfoList)
    .map((line) => {
      const { id = 0, image, productName, sku } = line
      return { id, image, productName, sku, num: countOf(line) }
    })
    .filter(({ num }) => num > 0)
  const totalNum = detailList.reduce((sum, { num }) => sum + num, 0)
  if (!totalNum) return
  const id = order.id * 100 + order.parcels.length + 1
  order.parcels.push({ id, createTime, totalNum, detailList, ...carriage(shipment) })
  if (order.parcels.length > 1) for (const shop of order.merchantOrderList) shop.isSplitDelivery = true
}

/** With the hours that have passed since the parcel was sent. */
const STAGES = [
  [0, '商家已发货，等待快递员揽收'],
  [2, '快递员已揽收，快件正发往分拨中心'],
  [9, '快件已到达【郑州分拨中心】'],
  [20, '快件已到达【南阳卧龙营业点】'],
  [26, '快递员正在派送，请保持电话畅通'],
] as const

export function trackingOf(
  { expressName, trackingNumber, createTime }: SentParcel,
  receivedAt?: string | null,
): Tracking {
  const passed = STAGES.map(([hours, status]) => ({
    status,
    time: dayjs(createTime).add(hours, 'hour').format(DATE_TIME),
  })).filter(({ time }) => !dayjs(time).isAfter(receivedAt ?? Date.now()))
  const signed = receivedAt ? [{ status: '快件已签收', time: receivedAt }] : []
  return { expName: expressName, number: trackingNumber, list: [...passed, ...signed].reverse() }
}
