// A shop's goods, as its staff handle them.
import type { Id } from '@/common/values'
import { apiPath } from '../api-path'
import { mallRequest } from '../mall-client'
import type { MallPage, MallPaging, Money } from './types'

export interface StaffGoods {
  id: Id
  /** A `ProductTypeEnum`. */
  type: number
  /** On sale. */
  isShow: boolean
  image?: string
  name: string
  sales?: number
  stock?: number
  price?: Money
  isPaidMember?: boolean
  vipPrice?: Money | null
}

export interface StaffGoodsFilter {
  keywords: string
  /** A `GoodsStatus`. */
  type: Id
  /** One of the shop's own categories. */
  cateId: Id
  categoryId: ''
  productType: Id
}

export interface SpecFigures {
  cost: Money
  /** The former price, shown struck through. */
  otPrice: Money
  price: Money
  vipPrice: Money
  stock: number | string
}

export interface GoodsSpec extends SpecFigures {
  id: Id
  /** The chosen option of each attribute, as JSON. */
  attrValue?: string
}

export interface GoodsSpecs {
  attrValueList?: GoodsSpec[] | null
  isPaidMember?: boolean
  cateId?: Id
}

export interface SpecsChange {
  id: Id
  cateId?: Id
  attrValue: (SpecFigures & { id: Id })[]
}

export const getEmployeeProductList = (query: MallPaging & StaffGoodsFilter) =>
  mallRequest.get<MallPage<StaffGoods>>('employee/product/list', query)
/** A count for each `GoodsStatus`, in the order of their codes. */
export const getEmployeeProductTabHeaders = (query?: StaffGoodsFilter) =>
  mallRequest.get<{ count?: number }[]>('employee/product/tabs/headers', query)
export const getAttrsList = (id: Id) => mallRequest.get<GoodsSpecs>(apiPath`employee/product/info/${id}`)
export const changeSpecs = (body: SpecsChange) =>
  mallRequest.repeatablePost('employee/product/anytime/edit', body)

export const putOnSale = (id: Id) => mallRequest.repeatablePost(apiPath`employee/product/up/${id}`)
export const takeOffSale = (id: Id) => mallRequest.repeatablePost(apiPath`employee/product/down/${id}`)
export const submitForAudit = (id: Id) =>
  mallRequest.repeatablePost(apiPath`employee/product/submit/audit/${id}`)
export const restoreProduct = (id: Id) => mallRequest.repeatablePost(apiPath`employee/product/restore/${id}`)
export const deleteEmployeeProduct = (body: { id: Id; type: 'recycle' | 'delete' }) =>
  mallRequest.repeatablePost('employee/product/delete', body)

export type GoodsBatch = 'up' | 'down' | 'submit/audit' | 'recycle' | 'delete' | 'restore'
export const changeProducts = (batch: GoodsBatch, idList: Id[]) =>
  mallRequest.repeatablePost(`employee/product/batch/${batch}`, { idList })
