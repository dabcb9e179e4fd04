import type { Id } from '@/common/values'
import { mallRequest } from '../mall-client'
import type { Prices } from './goods'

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

export const getCartCount = (numType = true, type = 'total') =>
  mallRequest.get<{ count: number }>('cart/count', { numType, type })
export const getCartList = (query: { isValid: boolean }) => mallRequest.get<CartGroup[]>('cart/list', query)
export const deleteCartItems = (ids: Id[]) => mallRequest.post('cart/delete', { ids })
export const batchAddCart = (lines: CartAddition[]) => mallRequest.post('cart/batch/add', lines)
