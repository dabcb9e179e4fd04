import type { Id } from '@/common/values'
import { apiPath } from '../api-path'
import { mallRequest } from '../mall-client'

export type PreOrderType = 'buyNow' | 'video' | 'seckill' | 'group' | 'shoppingCart'

export type PreOrderLine =
  | { shoppingCartId: number }
  | {
      /** The SKU's id. */
      attrValueId: number
      productId: number
      productNum: number
      groupBuyActivityId: number | null
      /** The group to join; 0 for none. */
      groupBuyRecordId: Id
    }

export interface PreOrderRequest {
  preOrderType: PreOrderType
  orderDetails: PreOrderLine[]
}

export interface ShopChoice {
  merId: Id
  /** A `ShippingType`. */
  shippingType: number
  remark: string
  /** 0 for none, like the other ids of `OrderChoices`. */
  userCouponId: Id
}

/** What the customer decides while confirming an order. */
export interface OrderChoices {
  addressId: Id
  isUseIntegral: boolean
  platUserCouponId: Id
  orderMerchantRequestList: ShopChoice[]
}

export interface PaymentRequest {
  orderNo: string
  payChannel: string
  payType: string
  scene?: number
  transferAccountPictureList?: string[]
}

export const createPreOrder = (body: PreOrderRequest) =>
  mallRequest.post<{ orderNo: string }>('order/pre/order', body)
export const payOrder = (body: PaymentRequest) => mallRequest.post('pay/payment', body)
export const getAliPayResult = (orderNo: string) =>
  mallRequest.get<boolean>(apiPath`pay/query/ali/pay/result/${orderNo}`)
export const createSvipOrder = (body: { cardId: Id; payChannel: string; payType: string }) =>
  mallRequest.post('member/svip/order/create', body)
