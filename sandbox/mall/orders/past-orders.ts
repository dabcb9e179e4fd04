// The orders that `demo` starts with, of every status and kind, and a few of other customers. Stock, balance and points already allow for them.
import { OrderStatus, ShippingType } from '@/common/mall-codes'
import type { FormAnswer } from '@/network/http/mall-api/orders.types'
import { directory } from '../../accounts/directory'
import { byId, cycle, daysAgo, minutesAgo, times } from '../../core/helpers'
import type { World } from '../../core/world'
import { pictureUrl } from '../pictures/drawing'
import {
  BY_EXPRESS,
  linesOf,
  markPaid,
  markReceived,
  markShipped,
  markTransfer,
  newOrder,
  type ShopOrder,
} from './order-record'
import { addParcel, type Shipment } from './parcels'
import { quote, type Basket } from './pricing'

interface Story {
  /** "productId×quantity", parted by blanks; always the first SKU. */
  goods: string
  /**
   * Where the order ends up. `tell` plays the steps that lead there, then writes this value over
   * whatever they left.
   */
  status: number
  payType?: string
  /** The shops at which the goods are picked up. */
  pickUp?: number[]
  /**
   * Without one, `tell` sends the goods by `BY_EXPRESS`.
   */
  shipment?: Shipment
  /** How the last line went out ahead of the rest. */
  firstParcel?: Shipment
  remark?: string
  /** A bank's receipt is uploaded. */
  receipt?: boolean
  /** A group order's `groupBuyRecordStatus`. */
  group?: number
  /** Of the first line: one under after-sales, or all refunded. */
  refund?: 'applied' | 'done'
  answers?: FormAnswer[]
  /** The name of another customer, who has no account here, and how many hours ago they ordered. */
  neighbour?: [name: string, hours: number]
}

const { Unpaid, Unshipped, PartlyShipped, AwaitingPickUp, Shipped, Received, Finished, Cancelled } =
  OrderStatus
const BY_COURIER: Shipment = { deliveryType: 'send', deliveryName: '刘师傅', deliveryId: '13837706652' }

/** The newest first. An order's id is its place here, from 1. */
const stories = (): Story[] => [
  { goods: '3×2', status: Unpaid },
  { goods: '4×40', status: Unpaid, payType: 'transferAccount', remark: '请开增值税专用发票' },
  { goods: '11×4', status: Unpaid, payType: 'transferAccount', receipt: true },
  { goods: '8×5 25×1', status: Unshipped, payType: 'yue', remark: '到场前请先电话联系，车辆需消毒' },
  { goods: '304×10', status: Unshipped, group: 0 },
  { goods: '12×6 10×4', status: AwaitingPickUp, pickUp: [1, 2] },
  { goods: '7×10 23×6', status: Shipped, payType: 'alipay', firstParcel: BY_COURIER },
  { goods: '19×20', status: Shipped, shipment: BY_COURIER },
  { goods: '15×30 27×12', status: PartlyShipped },
  { goods: '6×3', status: Shipped, refund: 'applied' },
  {
    goods: '35×2',
    status: Shipped,
    answers: [
      { title: '联系手机', value: '13800000001' },
      { title: '使用期间', value: [daysAgo(0), daysAgo(-365)] },
    ],
  },
  { goods: '34×1', status: Finished, payType: 'yue' },
  { goods: '33×1', status: Shipped, shipment: { deliveryType: 'fictitious' } },
  { goods: '202×6', status: Received },
  { goods: '101×1', status: Unshipped, payType: 'yue' },
  { goods: '103×1', status: Finished },
  { goods: '13×1', status: Finished, payType: 'transferAccount', receipt: true },
  { goods: '21×1', status: Unshipped, refund: 'done' },
  { goods: '308×8', status: Received, group: 10 },
  { goods: '316×4', status: Unshipped, group: -1, refund: 'done' },
  { goods: '9×5', status: Cancelled },
  { goods: '18×4', status: Finished, pickUp: [1] },
  ...times(5, (index) => ({
    goods: cycle(['1×4', '17×3 26×6', '16×10', '24×2', '31×3'], index),
    status: Finished,
  })),
  // From 28 on: work for the shops' staff.
  { goods: '1×10 32×6', status: Unshipped, neighbour: ['王建军', 0.5] },
  { goods: '18×3 31×20', status: AwaitingPickUp, pickUp: [1], neighbour: ['李秀兰', 1] },
  { goods: '25×4', status: Unshipped, refund: 'applied', neighbour: ['赵国强', 24] },
  { goods: '18×6', status: Received, refund: 'applied', neighbour: ['孙海燕', 96] },
  { goods: '31×10', status: Received, refund: 'applied', neighbour: ['周志刚', 150] },
  { goods: '33×1', status: Unshipped, neighbour: ['吴春梅', 2] },
]

/**
 * '17×3 26×6' becomes 3 of SKU 1701 and 6 of SKU 2601. An entry without "×" counts as one piece.
 */
function basketOf({ goods, group }: Story): Basket {
  const items = goods.split(' ').map((entry) => {
    const [productId = 0, quantity = 1] = entry.split('×').map(Number)
    return { productId, skuId: productId * 100 + 1, quantity }
  })
  // Compared with undefined because 0 is a group status too: a plain truth test would turn the
  // story with `group: 0` into an ordinary order.
  return { items, group: group === undefined ? undefined : { activityId: 1, recordId: 1 } }
}

/**
 * A finished refund sets `refundNum` to all of the first line's pieces, so `unshippedNum` finds
 * nothing left to send of it. Status 3 also takes the order off every tab but -1.
 */
function refund(order: ShopOrder, state: NonNullable<Story['refund']>, at: string) {
  const [line] = linesOf(order)
  Object.assign(order, { refundStatus: state === 'done' ? 3 : 1, refundReasonTime: at })
  if (line) Object.assign(line, state === 'done' ? { refundNum: line.payNum } : { applyRefundNum: 1 })
}

/**
 * Order 28 goes to account 828, and the address that `newOrder` took from the demo account is
 * overwritten. The phone number has its eleven digits only while the order's id has two.
 */
function handOver(order: ShopOrder, realName: string) {
  order.accountId = 800 + order.id
  for (const shop of order.merchantOrderList)
    Object.assign(shop, {
      realName,
      userPhone: `139377052${order.id}`,
      userAddress: `河南省南阳市唐河县桐寨铺镇养殖园区${order.id}号`,
    })
}

/**
 * Uses the `mark…` steps rather than `payOrder` or `receiveOrder`, which would change balance and
 * points a second time.
 */
function tell(world: World, story: Story, index: number): ShopOrder {
  const { status, payType = 'weixin', pickUp = [], shipment = BY_EXPRESS, remark = '' } = story
  // In minutes, growing with the index: 3, 100, 391. An unpaid order lapses after 30 minutes, so
  // only the first can wait for an ordinary payment; the next two live on through the three days
  // that `markTransfer` grants.
  const age = story.neighbour ? story.neighbour[1] * 60 : 3 + index * index * 97
  // A share of the order's age, counted from its creation: at an age of 100 minutes, `later(0.1)`
  // is 90 minutes ago. Steps with rising shares therefore stay in order whatever the age.
  const later = (share: number) => minutesAgo(Math.round(age * (1 - share)))
  const demo = byId(directory(world).accounts, 1)
  const basket = basketOf(story)
  const orderMerchantRequestList = times(6, (place) => ({
    merId: place + 1,
    shippingType: pickUp.includes(place + 1) ? ShippingType.PickUp : ShippingType.Delivery,
    remark,
    userCouponId: 0,
  }))
  // Neighbours' orders are quoted for the demo account as well, since they have no account of
  // their own; `handOver` changes the owner afterwards.
  const quoted = quote(world, demo, basket, { addressId: 1, orderMerchantRequestList })
  const order = newOrder(index + 1, demo, basket, quoted, minutesAgo(age))
  if (story.neighbour) handOver(order, story.neighbour[0])

  if (payType === 'transferAccount')
    markTransfer(order, story.receipt ? [pictureUrl(world, 'bank-receipt.svg')] : [])
  // Goods that are data leave this call already shipped, and an order with pick-ups leaves it
  // awaiting them.
  if (status !== Unpaid && status !== Cancelled) markPaid(order, payType, minutesAgo(age - 2))
  // Lines are compared by identity, which works because `linesOf` and `addParcel` both pass on the
  // order's own line objects. Lines counted as 0 stay out of the parcel.
  const sendLastLine = (way: Shipment) =>
    addParcel(order, way, later(0.05), (line) => (line === linesOf(order).at(-1) ? line.payNum : 0))
  if (story.firstParcel) sendLastLine(story.firstParcel)
  const hasLeft = [PartlyShipped, Shipped, Received, Finished].some((step) => step === status)
  // The second test spares orders that `markPaid` has already shipped, and those to be picked up,
  // which get no parcel here. After a `firstParcel`, only the remaining pieces are packed, as
  // parcel 702 of order 7.
  if (hasLeft && order.status === Unshipped) markShipped(order, shipment, later(0.1))
  if (status === Received || status === Finished) markReceived(order, later(0.3))
  // `markShipped` has just packed everything. That parcel is dropped and one with the last line
  // alone takes its place, so the other line still counts as unshipped.
  if (status === PartlyShipped) {
    order.parcels = []
    sendLastLine(shipment)
  }
  if (story.refund) refund(order, story.refund, later(0.5))
  // `addParcel` sets this only from the second parcel on, and a partly shipped order has just one.
  for (const shop of order.merchantOrderList) shop.isSplitDelivery ||= status === PartlyShipped
  // Has to come last: a finished order stands at Received by now, a partly shipped one at Shipped
  // and a cancelled one at Unpaid. It also replaces the group status that `markPaid` set.
  return Object.assign(order, {
    status,
    groupBuyRecordStatus: story.group ?? 99,
    orderExtend: story.answers ? JSON.stringify(story.answers) : '',
  })
}

/**
 * The index decides both the order's id and, without a neighbour, its age, so a story put in
 * between shifts all that follow.
 */
export const pastOrders = (world: World) => stories().map((story, index) => tell(world, story, index))
