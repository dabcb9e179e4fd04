import { ProductMarketingTypeEnum, ProductTypeEnum, ShippingType } from '@/common/mall-codes'
import type { Id } from '@/common/values'
import type { OrderChoices, PreOrder, PreOrderShop } from '@/network/http/mall-api/checkout'

type Kind = Pick<PreOrder, 'type' | 'secondType'>

const { Integral, Fictitious, Video, CloudDrive } = ProductTypeEnum

export const NOT_SERVED = '该区域不支持配送，请更换收货地址'

export const SHIPPING_MODES = [ShippingType.Delivery, ShippingType.PickUp]
export const shippingText = (shippingType: number) =>
  shippingType === ShippingType.Delivery ? '商家配送' : '到店自提'

export const isGroupBuy = ({ type }: Pick<Kind, 'type'>) => type === ProductMarketingTypeEnum.Groupbuying
export const isTangible = ({ secondType }: Kind) => secondType < CloudDrive && secondType !== Fictitious

/** Coupons and points apply. */
export const takesDiscounts = ({ type, secondType }: Kind) =>
  type === ProductMarketingTypeEnum.Normal && secondType !== Integral && secondType !== Video

export const modesOf = ({ deliveryMethodMer }: PreOrderShop) =>
  String(deliveryMethodMer ?? '')
    .split(',')
    .filter(Boolean)
    .map(Number)

/** What the pre-order proposes. A group order has no row to change its mode in, so it takes the only one on offer. */
export function startChoices(order: PreOrder, addressId: Id): OrderChoices {
  const orderMerchantRequestList = order.merchantInfoList.map((shop) => {
    const [only, another] = modesOf(shop)
    const shippingType = isGroupBuy(order) && only && !another ? only : shop.shippingType
    return { merId: shop.merId, shippingType, remark: '', userCouponId: shop.userCouponId || 0 }
  })
  return {
    addressId,
    isUseIntegral: false,
    platUserCouponId: order.platUserCouponId || 0,
    orderMerchantRequestList,
  }
}

export const needsAddress = (order: Kind, { orderMerchantRequestList: shops }: OrderChoices) =>
  isTangible(order) && shops.some(({ shippingType }) => shippingType === ShippingType.Delivery)
