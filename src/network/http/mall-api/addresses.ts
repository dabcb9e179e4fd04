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
