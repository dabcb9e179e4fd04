/*
 * Ships orders for a shop and serves what the shipping form needs: carriers, couriers, the waybill
 * sender, templates and their pictures. Sending goes from checks on the shop's part, through
 * `shipmentOf`, which turns the form into a shipment, to a new parcel on the shared order. What is
 * still unsent after that decides whether the whole order becomes shipped or only partly. Sent
 * parcels can be listed and corrected afterwards.
 */
import { DeliveryType, ExpressRecordType, OrderStatus } from '@/common/mall-codes'
import { sameId } from '@/common/values'
import type { OrderLine } from '@/network/http/mall-api/orders.types'
import type {
  Delivery,
  DeliveryPerson,
  WaybillSender,
  WaybillTemplate,
} from '@/network/http/mall-api/staff-orders'
import { defineHandlers, refuse } from '../../core/handlers'
import { byId, now, svg, times } from '../../core/helpers'
import type { World } from '../../core/world'
import { CARRIERS } from '../after-sales/refunds.handlers'
import { unsentLines } from '../orders/order-record'
import { shipOrder } from '../orders/orders'
import { addParcel, unshippedNum, type Shipment } from '../orders/parcels'
import { canvas, pictureUrl, rect, text } from '../pictures/drawing'
import { mallPage } from '../shop/answers'
import { findShopOrder, statusOf } from './shop-orders'
import { shopOf } from './staff'

const PERSONNEL: DeliveryPerson[] = [
  { personnelName: '刘师傅', personnelPhone: '13837706652' },
  { personnelName: '赵师傅', personnelPhone: '15937712208' },
]

/**
 * Refuses an unknown code, so callers can rely on getting a name.
 */
const carrierName = (code: unknown) =>
  CARRIERS.find((carrier) => carrier.code === code)?.name ?? refuse('快递公司不存在')

function shipmentOf(world: World, delivery: Delivery): Shipment {
  if (delivery.deliveryType === DeliveryType.NoNeed)
    return { deliveryType: 'fictitious', deliveryName: delivery.deliveryMark }
  if (delivery.deliveryType === DeliveryType.Merchant)
    return { deliveryType: 'send', deliveryName: delivery.deliveryCarrier, deliveryId: delivery.carrierPhone }
  const isWaybill = delivery.expressRecordType === ExpressRecordType.Waybill
  // Template ids are the carrier's code with a number behind, such as "abc-2", so the prefix shows
  // whether the template belongs to the chosen carrier. A missing template is refused too.
  if (isWaybill && !delivery.expressTempId?.startsWith(delivery.expressCode)) refuse('请选择电子面单模板')
  // A waybill gets its number here, while an ordinary parcel keeps the one staff typed in: with 58
  // as the next id, the number is 773158.
  return {
    deliveryType: 'express',
    deliveryName: carrierName(delivery.expressCode),
    deliveryId: isWaybill ? `7731${world.nextId()}` : delivery.expressNumber,
  }
}

export default defineHandlers(({ mall, files }) => {
  mall.get('employee/express/search/page', ({ query }) => mallPage(CARRIERS, query))
  mall.get('employee/merchant/delivery/personnel/page', ({ query }) => mallPage(PERSONNEL, query))
  mall.get('employee/merchant/elect/info', (call): WaybillSender => {
    const { brand, addressDetail } = shopOf(call)
    return { senderUsername: `${brand}仓库`, senderPhone: '13937700018', senderAddr: addressDetail }
  })
  mall.get('employee/express/template', ({ world, query }) => {
    const data = ['一联单', '二联单'].map((form, index): WaybillTemplate => ({
      title: carrierName(query.com) + form,
      temp_id: `${query.com}-${index + 1}`,
      pic: pictureUrl(world, `waybills/${query.com}`),
    }))
    return { data: { data } }
  })
  files.open.get('/mall/waybills/:code', ({ params }) => {
    // The bars follow from the index alone and carry no data. Widths repeat as 2, 4 and 6, below
    // the step of 10.5, so bars never touch; the last one ends at 413.5 of 456.
    const bars = times(36, (index) =>
      rect(40 + index * 10.5, 130, 2 + ((index * 7) % 3) * 2, 110, '#222'),
    ).join('')
    const parties = text(40, 330, '收', 40, '#222', 'start') + text(40, 480, '寄', 40, '#222', 'start')
    return svg(
      canvas(
        456,
        600,
        rect(0, 0, 456, 600, '#fff') + text(228, 80, carrierName(params.code), 44, '#222') + bars + parties,
      ),
    )
  })

  mall.post<Delivery>('employee/order/send', (call) => {
    const { world, body } = call
    const { order, part } = findShopOrder(call, body.orderNo)
    // The status of the shop's own part, not of the order: a shop that has sent everything can't
    // send again while another shop still has goods to ship.
    const status = statusOf({ order, part })
    if (status !== OrderStatus.Unshipped && status !== OrderStatus.PartlyShipped)
      refuse('订单状态已变更，请刷新后重试')
    if (order.refundStatus === 1) refuse('请先处理售后')
    const left = (line: OrderLine) => Math.max(0, unshippedNum(order, line))
    // `addParcel` gets the whole order, so lines of other shops must count as 0. A split shipment
    // takes the numbers from the form, with 0 for lines not named there; otherwise all that is
    // left goes out.
    const countOf = (line: OrderLine) => {
      if (!part.orderInfoList.includes(line)) return 0
      return body.isSplit
        ? (body.detailList.find(({ orderDetailId }) => sameId(orderDetailId, line.id))?.num ?? 0)
        : left(line)
    }
    if (!part.orderInfoList.some(countOf)) refuse('没有可发货的商品')
    if (part.orderInfoList.some((line) => countOf(line) > left(line))) refuse('发货数量超出待发货数量')

    // Comes after the checks and before the parcel, because it can still refuse the carrier or the
    // template; the order is then unchanged.
    const shipment = shipmentOf(world, body)
    addParcel(order, shipment, now(), countOf)
    // Asked only once the parcel is added, so that this shipment counts. It looks at the whole
    // order: other shops' unsent goods keep it from becoming shipped.
    if (!unsentLines(order).length) return shipOrder(order, shipment)
    // An order awaiting pick-up keeps that status, as part of it is still to be collected.
    // `isSplitDelivery` on the part is then what lets `statusOf` report it as partly shipped.
    if (order.status !== OrderStatus.AwaitingPickUp) order.status = OrderStatus.PartlyShipped
    part.isSplitDelivery = true
  })

  mall.get(
    'employee/order/:orderNo/invoice/list',
    (call) => findShopOrder(call, call.params.orderNo).order.parcels,
  )
  // A parcel keeps its kind, whatever `deliveryType` says.
  mall.post<Delivery>('employee/order/invoice/update', (call) => {
    const { orderNo, id, deliveryMark, deliveryCarrier, carrierPhone } = call.body
    const { order } = findShopOrder(call, orderNo)
    const parcel = byId(order.parcels, id, '发货单不存在')
    // Only parcels brought by the merchant have a courier to change; for other kinds just the
    // remark is updated.
    if (parcel.deliveryType !== DeliveryType.Merchant) return void (parcel.deliveryMark = deliveryMark)
    Object.assign(parcel, { deliveryCarrier, carrierPhone })
    // The order repeats the courier of its latest parcel, so editing an earlier parcel must leave
    // those fields alone.
    if (parcel === order.parcels.at(-1))
      Object.assign(order, { deliveryName: deliveryCarrier, deliveryId: carrierPhone })
  })
})
