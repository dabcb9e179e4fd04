/*
 * Takes a purchase from the chosen goods to an order. `makePreOrder` stores the basket under a
 * number, the checkout page loads it and has it priced again after each choice, and `order/create`
 * turns it into an order. Between these calls only the account, the basket and the cart entries
 * are kept; prices are quoted anew each time. The later steps find the basket through
 * `findPreOrder`, which ties it to the account that made it.
 */
import type * as Api from '@/network/http/mall-api/checkout'
import type { Account } from '../../accounts/directory'
import { defineHandlers, refuse } from '../../core/handlers'
import { byId } from '../../core/helpers'
import { defineState, type World } from '../../core/world'
import { addressesOf } from '../addresses'
import { cartPurchases, removeFromCart } from '../cart/cart'
import { customerOf } from '../shop/customers'
import { merchants } from '../shop/merchants'
import { groupFor, isGroupGone } from './group-orders'
import { formJson } from './order-forms'
import { orderLine } from './order-record'
import { createOrder, quoteAvailable } from './orders'
import { quote, type Basket, type Quote } from './pricing'

/** Each lasts until it has become an order, so it cannot become two. */
const preOrders = defineState(
  () => new Map<string, { accountId: number; basket: Basket; cartIds: number[] }>(),
)

/**
 * Goods come either from the cart or straight from a product page. A line with a `productId`
 * decides for the latter, and then it alone makes up the basket; a purchase without cart lines has
 * no `cartIds`, so nothing leaves the cart later.
 */
export function makePreOrder(world: World, account: Account, { orderDetails }: Api.PreOrderRequest) {
  const cartIds = orderDetails.flatMap((line) => ('shoppingCartId' in line ? line.shoppingCartId : []))
  const direct = orderDetails.find((line) => 'productId' in line)
  const items = direct
    ? [{ productId: direct.productId, skuId: direct.attrValueId, quantity: direct.productNum }]
    : cartPurchases(world, account, cartIds).map(({ product, sku, quantity }) => ({
        productId: product.id,
        skuId: sku.id,
        quantity,
      }))
  if (!items.length) refuse('请选择商品')
  // Only a direct purchase can belong to a group; for cart goods `group` stays undefined.
  const basket = { items, group: direct && groupFor(world, direct) }
  // The result is dropped. The call stands before the number is given out, so that a basket it
  // refuses never becomes a pre-order.
  quoteAvailable(world, account, basket, {})
  const orderNo = `pre${world.nextId()}`
  preOrders(world).set(orderNo, { accountId: account.id, basket, cartIds })
  return { orderNo }
}

/**
 * A pre-order of another account is refused with the same words as one that is unknown or already
 * used up.
 */
function findPreOrder(world: World, account: Account, preOrderNo = '') {
  const found = preOrders(world).get(preOrderNo)
  return found?.accountId === account.id ? found : refuse('预下单订单不存在')
}

const shopPrices = ({ freightFee, couponFee, coupons }: Quote['shops'][number]): Api.ShopPrices => ({
  freightFee,
  couponFee,
  merCouponUserList: coupons,
})

/**
 * Shared by loading and repricing, so both answers carry the same price fields. `surplusIntegral`
 * is what would remain of the customer's points: 500 with 120 used leaves 380.
 */
function orderPrices(world: World, account: Account, quoted: Quote): Api.OrderPrices {
  const { proTotalFee, freightFee, merCouponFee, usedIntegral, deductionPrice, payFee, delivery } = quoted
  return {
    ...{ proTotalFee, freightFee, merCouponFee, usedIntegral, deductionPrice, payFee, delivery },
    platCouponFee: quoted.platform.couponFee,
    platCouponUserList: quoted.platform.coupons,
    integralDeductionSwitch: quoted.takesDiscounts,
    surplusIntegral: customerOf(world, account).integral - usedIntegral,
  }
}

export default defineHandlers(({ mall }) => {
  mall.post<Api.PreOrderRequest>('order/pre/order', ({ world, account, body }) =>
    makePreOrder(world, account, body),
  )

  mall.get('order/load/pre/:preOrderNo', ({ world, account, params }): Api.PreOrder => {
    const { basket } = findPreOrder(world, account, params.preOrderNo)
    // 0 stands for having no default address; the quote and the answer both get it.
    const addressId = addressesOf(world, account).find(({ isDefault }) => isDefault)?.id ?? 0
    // The first quote knows nothing but the address. Choices such as coupons come with the later
    // price requests, which is why the coupon ids below start at 0.
    const quoted = quote(world, account, basket, { addressId })
    const { type, secondType, redeemIntegral } = quoted
    // One form serves the whole order, taken from the first product.
    const systemFormId = quoted.lines[0]?.product.systemFormId ?? 0
    return {
      ...{
        ...orderPrices(world, account, quoted),
        type,
        secondType,
        redeemIntegral,
        addressId,
        systemFormId,
      },
      orderProNum: quoted.totalNum,
      platUserCouponId: 0,
      svipDiscountPrice: quoted.memberSaving,
      systemFormValue: formJson(systemFormId),
      merchantInfoList: quoted.shops.map((shop) => ({
        ...shopPrices(shop),
        merId: shop.merchant.id,
        merName: shop.merchant.name,
        takeTheirSwitch: shop.merchant.takeTheirSwitch,
        deliveryMethodMer: shop.merchant.takeTheirSwitch ? '1,2' : '1',
        shippingType: shop.shippingType,
        userCouponId: 0,
        svipDiscountPrice: shop.memberSaving,
        orderInfoList: shop.lines.map((line) => ({
          ...orderLine(line),
          groupBuyActivityId: basket.group?.activityId,
        })),
      })),
    }
  })

  mall.post<Api.PriceRequest>('order/computed/price', ({ world, account, body }): Api.PriceAnswer => {
    // The basket comes from the stored pre-order and only the choices come from the request, so
    // the goods can't change between loading and paying.
    const quoted = quote(world, account, findPreOrder(world, account, body.preOrderNo).basket, body)
    return { ...orderPrices(world, account, quoted), merOrderResponseList: quoted.shops.map(shopPrices) }
  })

  mall.get('merchant/get/take/their/:merId', ({ world, params }): Api.PickUpPoint => {
    const { addressDetail, phone, latitude, longitude } = byId(merchants(world), params.merId, '店铺不存在')
    return { addressDetail, phone, latitude: String(latitude), longitude: String(longitude) }
  })

  mall.post<Api.OrderRequest>('order/create', ({ world, account, body }): Partial<Api.CreatedOrder> => {
    const { basket, cartIds } = findPreOrder(world, account, body.preOrderNo)
    // Returns before anything is created, so the pre-order and the cart are still there when the
    // group is gone.
    if (basket.group && isGroupGone(world, basket.group)) return { groupBuyIsFull: 1 }
    const order = createOrder(world, account, basket, body)
    if (body.systemFormId) order.orderExtend = body.orderExtend
    // The cart and the pre-order are cleared only after `createOrder` has succeeded; if it
    // refuses, the customer can try again with the same number. Once the pre-order is deleted, a
    // repeated request finds nothing and can't create a second order.
    removeFromCart(world, account, cartIds)
    preOrders(world).delete(body.preOrderNo)
    return { orderNo: order.orderNo, payPrice: order.payPrice, groupBuyIsFull: 0 }
  })
})
