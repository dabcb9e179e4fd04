// What goods cost with the customer's choices. Every figure of a pre-order, a price answer and an order comes from here.
import type Big from 'big.js'
import { ProductMarketingTypeEnum, ProductTypeEnum, ShippingType } from '@/common/mall-codes'
import { decimal } from '@/common/money'
import { sameId, type Id } from '@/common/values'
import type { OrderChoices } from '@/network/http/mall-api/checkout'
import type { Account } from '../../accounts/directory'
import { byId, now } from '../../core/helpers'
import type { World } from '../../core/world'
import { addressesOf, isServed } from '../addresses'
import { covers, type HeldCoupon } from '../shop/coupons'
import { customerOf, type Customer } from '../shop/customers'
import { merchants } from '../shop/merchants'
import { products } from '../shop/products'

/**
 * What is to be priced. The quote reads the items alone; the group has no influence on the
 * figures.
 */
export interface Basket {
  items: { productId: number; skuId: number; quantity: number }[]
  /** `recordId` is the group to join, or 0 to open one. */
  group?: { activityId: number; recordId: number }
}

const FREIGHT = 8
/**
 * Compared with what one shop's goods cost after member prices and before coupons. Exactly 199
 * already ships free.
 */
const FREE_FREIGHT_FROM = 199
const POINTS_PER_YUAN = 100
/** Points pay for no more than this share of the goods. */
const POINTS_SHARE = 0.1

/**
 * Adds in decimals from zero, so an empty list gives 0 and cents do not drift as they would with
 * plain numbers.
 */
const sum = <Row>(rows: readonly Row[], amountOf: (row: Row) => Big | number) =>
  rows.reduce((total, row) => total.plus(amountOf(row)), decimal(0))

function priceLine(
  world: World,
  customer: Customer,
  { productId, skuId, quantity }: Basket['items'][number],
) {
  const product = byId(products(world), productId, '商品不存在')
  const sku = byId(product.skus, skuId, '商品规格不存在')
  const price = sku.groupPrice ?? sku.price
  // The member price applies to paid members when the sku has one that is not zero, and it then
  // takes the place of a group price too. With price 100, vipPrice 95 and quantity 2, total is 200
  // and due is 190.
  const memberPrice = (customer.isPaidMember && sku.vipPrice) || price
  const [total, due] = [decimal(price).times(quantity), decimal(memberPrice).times(quantity)]
  return { product, sku, quantity, price, total, due }
}

export type PricedLine = ReturnType<typeof priceLine>

/** The coupons that bear on these lines, and what the chosen one takes off. One that does not fit is not chosen. */
function offerCoupons(held: HeldCoupon[], lines: PricedLine[], chosenId: Id | undefined, atMost: Big) {
  const coupons = held.map((coupon) => {
    const covered = lines.filter(({ product }) => covers(coupon, product))
    // The minimum is measured on the covered lines alone, at member prices. Covered lines of 60
    // and 45 reach a minimum of 100, whatever else is in the basket.
    const isChoose = covered.length > 0 && sum(covered, ({ due }) => due).gte(coupon.minPrice)
    return { ...coupon, isChoose, isChecked: isChoose && sameId(coupon.id, chosenId) }
  })
  const chosen = coupons.find(({ isChecked }) => isChecked)
  // A coupon takes off no more than is left to pay: 50 off goods worth 30 gives 30.
  return { coupons, chosen, couponFee: Math.min(chosen?.money ?? 0, atMost.toNumber()) }
}

export function quote(world: World, account: Account, basket: Basket, choices: Partial<OrderChoices>) {
  const customer = customerOf(world, account)
  const lines = basket.items.map((item) => priceLine(world, customer, item))
  // The first line decides the type for the whole basket, so all its goods should be of one kind.
  // An empty basket counts as type 0.
  const { marketingType: type = 0, type: secondType = 0 } = lines[0]?.product ?? {}
  const isTangible = secondType === ProductTypeEnum.Normal || secondType === ProductTypeEnum.Integral
  const takesDiscounts = type === ProductMarketingTypeEnum.Normal && secondType !== ProductTypeEnum.Integral
  // Merchant id 0 stands for the platform's own coupons. A coupon without an endTime compares as
  // an empty string and so counts as ended.
  const heldFrom = (merId: number) =>
    customer.coupons.filter(
      (coupon) => takesDiscounts && coupon.merId === merId && !coupon.used && (coupon.endTime ?? '') >= now(),
    )

  // One entry for each merchant, in the order in which their goods first appear; each has its own
  // freight, remark and coupon.
  const shops = [...new Set(lines.map(({ product }) => product.merId))].map((merId) => {
    const choice = choices.orderMerchantRequestList?.find((entry) => sameId(entry.merId, merId))
    const own = lines.filter(({ product }) => product.merId === merId)
    const due = sum(own, (line) => line.due)
    const shippingType = choice?.shippingType ?? ShippingType.Delivery
    // Coupons do not matter here: goods for 205 with a coupon of 20 still ship free.
    const paysFreight =
      secondType === ProductTypeEnum.Normal &&
      shippingType === ShippingType.Delivery &&
      due.lt(FREE_FREIGHT_FROM)
    return {
      merchant: byId(merchants(world), merId),
      lines: own,
      shippingType,
      remark: choice?.remark ?? '',
      memberSaving: sum(own, ({ total }) => total)
        .minus(due)
        .toNumber(),
      freightFee: paysFreight ? FREIGHT : 0,
      ...offerCoupons(heldFrom(merId), own, choice?.userCouponId, due),
    }
  })

  const merCouponFee = sum(shops, ({ couponFee }) => couponFee)
  // Shop coupons come off first, and the platform coupon is capped by what they leave. Its minimum
  // is still tested on the lines before shop coupons.
  const afterShops = sum(lines, ({ due }) => due).minus(merCouponFee)
  const platform = offerCoupons(heldFrom(0), lines, choices.platUserCouponId, afterShops)
  const afterCoupons = afterShops.minus(platform.couponFee)
  // Rounds down to whole points. With 123.45 left after coupons, a tenth is 12.345, which allows
  // 1234 points or 12.34 yuan; a customer holding 500 points uses 500 and saves 5.
  const mostPoints = afterCoupons.times(POINTS_SHARE).times(POINTS_PER_YUAN).round(0, 0).toNumber()
  const usedIntegral = takesDiscounts && choices.isUseIntegral ? Math.min(customer.integral, mostPoints) : 0
  const deductionPrice = decimal(usedIntegral).div(POINTS_PER_YUAN)
  const freightFee = sum(shops, (shop) => shop.freightFee)

  const needsAddress = isTangible && shops.some(({ shippingType }) => shippingType === ShippingType.Delivery)
  const address = addressesOf(world, account).find(({ id }) => sameId(id, choices.addressId))
  // The field delivery is false only when a needed address is chosen and not served, so it stays
  // true before an address is picked. Freight joins payFee last, out of reach of coupons and
  // points.
  return {
    ...{ type, secondType, lines, shops, platform, takesDiscounts, usedIntegral, needsAddress, address },
    delivery: !needsAddress || !address || isServed(address),
    totalNum: sum(lines, ({ quantity }) => quantity).toNumber(),
    redeemIntegral: sum(lines, ({ sku, quantity }) => sku.redeemIntegral * quantity).toNumber(),
    proTotalFee: sum(lines, ({ total }) => total).toNumber(),
    memberSaving: sum(shops, ({ memberSaving }) => memberSaving).toNumber(),
    merCouponFee: merCouponFee.toNumber(),
    freightFee: freightFee.toNumber(),
    deductionPrice: deductionPrice.toNumber(),
    payFee: afterCoupons.minus(deductionPrice).plus(freightFee).toNumber(),
  }
}

export type Quote = ReturnType<typeof quote>
