import type { Id } from '@/common/values'
import { apiPath } from '../api-path'
import { mallRequest } from '../mall-client'

export interface DeliveryAddress {
  id: Id
  realName: string
  phone: string
  province: string
  provinceId?: Id
  city: string
  cityId?: Id
  district: string
  districtId?: Id
  street?: string
  detail: string
  isDefault?: boolean
}

export interface Region {
  regionId: Id
  parentId: Id
  regionName: string
  /** 1 province, 2 city, 3 district, 4 street. */
  regionType: number
  isChild?: boolean
}

export const getAddressDetail = (id: Id) => mallRequest.get<DeliveryAddress>(apiPath`address/detail/${id}`)
export const getCityList = (query?: { parentId: Id; regionType: number }) =>
  mallRequest.get<Region[]>('city/list', query)

export const getAddressList = () => mallRequest.get<DeliveryAddress[]>('address/list')
/** Answers the new address's id. */
export const addAddress = (address: DeliveryAddress) => mallRequest.post<Id>('address/add', address)
export const editAddress = (address: DeliveryAddress) => mallRequest.repeatablePost('address/edit', address)
export const setDefaultAddress = (id: Id) => mallRequest.repeatablePost(apiPath`address/set/default/${id}`)
export const deleteAddress = (id: Id) => mallRequest.repeatablePost(apiPath`address/delete/${id}`)
