import type { DeliveryAddress, Region } from '@/network/http/mall-api/addresses'
import { COUNTRY_ID } from '../../kit/regions/levels'

export const addressText = ({ province, city, district, street, detail }: DeliveryAddress) =>
  [province, city, district, street, detail].join('')

/** The regions of a stored address, from its province down. The mall keeps no id for the street. */
export function regionsOf(address: DeliveryAddress): Region[] {
  const levels = [
    { regionName: address.province, regionId: address.provinceId ?? 0 },
    { regionName: address.city, regionId: address.cityId ?? 0 },
    { regionName: address.district, regionId: address.districtId ?? 0 },
    { regionName: address.street ?? '', regionId: 0 },
  ].filter(({ regionName }) => regionName)
  return levels.map((level, index) => ({
    ...level,
    parentId: levels[index - 1]?.regionId ?? COUNTRY_ID,
    regionType: index + 1,
    isChild: index < levels.length - 1,
  }))
}

/** An address's region fields. The levels that a short branch lacks go empty. */
export const regionFields = ([province, city, district, street]: readonly Region[]) => ({
  province: province?.regionName ?? '',
  provinceId: province?.regionId ?? 0,
  city: city?.regionName ?? '',
  cityId: city?.regionId ?? 0,
  district: district?.regionName ?? '',
  districtId: district?.regionId ?? 0,
  street: street?.regionName ?? '',
})
