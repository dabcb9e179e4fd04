/*
 * Requests for the shopping cart, with the shapes they send and receive. Adding lines goes through
 * plain `post`, while changing, moving or deleting existing ones goes through `repeatablePost`;
 * the price calculation is a POST too, but through `readingPost`. Nothing is kept here between
 * calls, so a caller who changes the cart has to ask for the list, count or totals again.
 */
import type { Id } from '@/common/values'
import { mallRequest } from '../mall-client'
import type { Prices } from './goods'
import type { Money } from './types'

export interface CartLine extends Prices {
  id: Id
  productId: Id
  proName: string
  image?: string
  sku?: string
  cartNum: number
  stock?: number
  /** False when its SKU is gone and another has to be chosen. */
  attrStatus?: boolean
}

export interface CartGroup {
  merId: Id
  merName: string
  cartInfoList: CartLine[]
}

export interface CartAddition {
  productId: Id
  /** The SKU's id. */
  productAttrUnique: Id
  cartNum: number
}

export interface CartTotals {
  /** The goods before any discount. */
  proTotalPrice?: Money
  svipDiscountPrice?: Money
  merCouponPrice?: Money
  platCouponPrice?: Money
  /** The three discounts together. */
  totalCouponPrice?: Money
  /** What is left to pay. */
  totalPrice?: Money
}

/**
 * `unique` takes the same kind of id that `CartAddition` calls `productAttrUnique`.
 */
export interface CartReselection {
  id: Id
  productId: Id
  num: number
  /** The new SKU's id. */
  unique: Id
}

/**
 * Without arguments it sends `numType` true and `type` "total".
 */
export const getCartCount = (numType = true, type = 'total') =>
  mallRequest.get<{ count: number }>('cart/count', { numType, type })
export const getCartList = (query: { isValid: boolean }) => mallRequest.get<CartGroup[]>('cart/list', query)
export const deleteCartItems = (ids: Id[]) => mallRequest.repeatablePost('cart/delete', { ids })
/**
 * The array itself is the body, not wrapped in an object as the ids below are.
 */
export const batchAddCart = (lines: CartAddition[]) => mallRequest.post('cart/batch/add', lines)
/**
 * `isNew` comes after the spread, so it stays false whatever the line carries.
 */
export const addToCart = (line: CartAddition) => mallRequest.post('cart/add', { ...line, isNew: false })
export const changeCartNum = (body: { id: Id; number: number }) =>
  mallRequest.repeatablePost('cart/num', body)
export const resetCartLine = (body: CartReselection) => mallRequest.repeatablePost('cart/resetcart', body)
export const calculateCartPrice = (ids: Id[]) =>
  mallRequest.readingPost<CartTotals>('cart/calculate/price', { ids })
export const moveCartToCollection = (ids: Id[]) => mallRequest.repeatablePost('cart/to/collect', { ids })
