// An order's record and how each step shows on it. What a step costs or gives back is in `orders.ts`.
import dayjs from 'dayjs'
import { OrderStatus, ProductTypeEnum, ShippingType } from '@/common/mall-codes'
import { decimal } from '@/common/money'
import type { MerchantOrder, Order, OrderLine, OrderRow } from '@/network/http/mall-api/orders.types'
import type { Account } from '../../accounts/directory'
import { addressText } from '../addresses'
import { addParcel, carriage, sentParts, unshippedNum, type SentParcel, type Shipment } from './parcels'
import type { Basket, PricedLine, Quote } from './pricing'

/** Answer it as it is for the details, and through `orderRow` for the list. */
export interface ShopOrder extends Order {
  id: number
  accountId: number
  payPrice: number
  /** What it took from the customer, and gives back when it is cancelled. */
  spentIntegral: number
  userCouponIds: number[]
  /** The customer has deleted it. */
  isDeleted: boolean
  parcels: SentParcel[]
}

const MINUTES_TO_PAY = 30
const DAYS_TO_TRANSFER = 3

export const orderLine = ({ product, sku, quantity, price }: PricedLine): OrderLine => ({
  productId: product.id,
  attrValueId: sku.id,
  productName: product.name,
  image: sku.image,
  sku: sku.sku,
  price,
  redeemIntegral: sku.redeemIntegral,
  payNum: quantity,
  productType: product.type,
  productMarketingType: product.marketingType,
  deliveryMethod: '1,2',
  proRefundSwitch: true,
})

/** The lines share what the goods cost after discounts; the last takes the odd fen. */
function linePayments({ lines, payFee, freightFee, proTotalFee }: Quote) {
  const forGoods = decimal(payFee).minus(freightFee)
  let left = forGoods
  return new Map(
    lines.map((line) => {
      const share =
        line === lines.at(-1)
          ? left
          : forGoods
              .times(line.total)
              .div(proTotalFee || 1)
              .round(2)
      left = left.minus(share)
      return [line, share.toNumber()]
    }),
  )
}

export function newOrder(
  id: number,
  account: Account,
  { group }: Basket,
  quoted: Quote,
  at: string,
): ShopOrder {
  const { type, secondType, totalNum, redeemIntegral, address, lines, shops, platform } = quoted
  const payments = linePayments(quoted)
  const merchantOrderList = shops.map(({ merchant, shippingType, remark, lines: own }): MerchantOrder => ({
    merId: merchant.id,
    merName: merchant.name,
    merPhone: merchant.phone,
    merAddressDetail: merchant.addressDetail,
    merLatitude: merchant.latitude,
    merLongitude: merchant.longitude,
    shippingType,
    userRemark: remark,
    isSplitDelivery: false,
    ...(shippingType === ShippingType.PickUp
      ? { systemStore: { dayTime: '08:30,17:30' } }
      : address && {
          realName: address.realName,
          userPhone: address.phone,
          userAddress: addressText(address),
        }),
    orderInfoList: own.map((line) => ({
      ...orderLine(line),
      id: id * 100 + lines.indexOf(line) + 1,
      payPrice: payments.get(line),
      applyRefundNum: 0,
      refundNum: 0,
    })),
  }))

  return {
    ...{ id, type, secondType, totalNum, redeemIntegral, merchantOrderList },
    orderNo: `PT${dayjs(at).format('YYYYMMDD')}${String(id).padStart(6, '0')}`,
    accountId: account.id,
    status: OrderStatus.Unpaid,
    refundStatus: 0,
    paid: false,
    payType: '',
    createTime: at,
    cancelTime: dayjs(at).add(MINUTES_TO_PAY, 'minute').valueOf(),
    proTotalPrice: quoted.proTotalFee,
    payPostage: quoted.freightFee,
    svipDiscountPrice: quoted.memberSaving,
    merCouponPrice: quoted.merCouponFee,
    platCouponPrice: platform.couponFee,
    integralPrice: quoted.deductionPrice,
    payPrice: quoted.payFee,
    spentIntegral: quoted.usedIntegral + redeemIntegral,
    userCouponIds: [platform, ...shops].flatMap(({ chosen }) => chosen?.id ?? []),
    transferAccountPicture: '',
    orderExtend: '',
    groupBuyRecordStatus: 99,
    groupBuyActivityId: group?.activityId,
    groupBuyActivityRecord: group && {
      activePrice: lines[0]?.price,
      productId: lines[0]?.product.id ?? 0,
      groupActivityId: group.activityId,
      groupRecordId: group.recordId,
    },
    isDeleted: false,
    parcels: [],
  }
}

export const linesOf = (order: Order) => order.merchantOrderList.flatMap(({ orderInfoList }) => orderInfoList)

/** What the shops have yet to send. */
export const unsentLines = (order: ShopOrder) =>
  sentParts(order)
    .flatMap(({ orderInfoList }) => orderInfoList)
    .filter((line) => unshippedNum(order, line) > 0)

/** Each line with its order's number and its shop, for the lists that mix the lines of many orders. */
export const shopLinesOf = ({ orderNo, merchantOrderList }: Order) =>
  merchantOrderList.flatMap(({ merId, merName, orderInfoList }) =>
    orderInfoList.map((line) => ({ ...line, orderNo, merId, merName })),
  )

/** An order of several shops is listed under none of them. */
export function orderRow(order: ShopOrder): OrderRow {
  const [shop, another] = order.merchantOrderList
  return {
    ...order,
    merId: another ? 0 : shop?.merId,
    merName: another ? '' : shop?.merName,
    orderInfoList: linesOf(order),
  }
}

/** The order stays unpaid, with more time, until the mall has seen the money. */
export function markTransfer(order: ShopOrder, receipts: string[] = []) {
  order.payType = 'transferAccount'
  order.cancelTime = dayjs(order.createTime).add(DAYS_TO_TRANSFER, 'day').valueOf()
  if (receipts.length) order.transferAccountPicture = receipts.join()
}

const digits = (seed: number, count: number) =>
  String(10 ** count + ((seed * 7_919_137) % 10 ** count)).slice(1)

function deliverData(line: OrderLine, secondType: number) {
  const id = Number(line.id)
  if (secondType === ProductTypeEnum.CloudDrive)
    line.expand = `链接：https://pan.example.com/s/${digits(id, 10)} 提取码：${digits(id, 4)}`
  else
    line.cardSecretList = Array.from({ length: line.payNum }, (_, index) => ({
      id: id * 100 + index,
      cardNumber: `8986${digits(id + index, 10)}`,
      secretNum: digits(id * 3 + index, 6),
    }))
}

/** Pick-up goods get their code, and goods that are data are delivered at once. */
export function markPaid(order: ShopOrder, payType: string, at: string) {
  const pickUps = order.merchantOrderList.filter(({ shippingType }) => shippingType === ShippingType.PickUp)
  for (const shop of pickUps) shop.verifyCode = digits(order.id * 10 + Number(shop.merId), 10)
  Object.assign(order, { paid: true, payType, payTime: at })
  order.status = pickUps.length ? OrderStatus.AwaitingPickUp : OrderStatus.Unshipped
  if (order.groupBuyActivityRecord) order.groupBuyRecordStatus = 0
  if (order.secondType < ProductTypeEnum.CloudDrive) return
  for (const line of linesOf(order)) deliverData(line, order.secondType)
  markShipped(order, { deliveryType: 'fictitious' }, at)
}

export const BY_EXPRESS: Shipment = {
  deliveryType: 'express',
  deliveryName: '顺丰速运',
  deliveryId: 'SF1402867735512',
}

/** What has not gone out yet goes in one parcel. An order that is also picked up goes on waiting for that. */
export function markShipped(order: ShopOrder, shipment: Shipment, at: string) {
  Object.assign(order, shipment, { invoiceTime: at })
  if (order.status !== OrderStatus.AwaitingPickUp) order.status = OrderStatus.Shipped
  for (const shop of order.merchantOrderList) shop.deliveryType = carriage(shipment).deliveryType
  addParcel(order, shipment, at)
}

export function markReceived(order: ShopOrder, at: string) {
  Object.assign(order, { status: OrderStatus.Received, receivingTime: at })
}

/** Tab -1 holds all. A partly shipped order still counts as unshipped; a refunded one waits for nothing. */
export function isUnderTab({ status, refundStatus }: ShopOrder, tab: number) {
  const listedAs = status === OrderStatus.PartlyShipped ? OrderStatus.Unshipped : status
  return tab === -1 || (listedAs === tab && refundStatus !== 3)
}
