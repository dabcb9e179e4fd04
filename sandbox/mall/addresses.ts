import type { DeliveryAddress } from '@/network/http/mall-api/addresses'
import type { Account } from '../accounts/directory'
import { defineState, type World } from '../core/world'

const IN_NANYANG = { province: '河南省', provinceId: 410000, city: '南阳市', cityId: 411300 }

const books = defineState(() => new Map<number, DeliveryAddress[]>())

/** The account's delivery addresses; only `demo` starts with some. Regions go by their official codes. */
export function addressesOf(world: World, { id }: Pick<Account, 'id'>): DeliveryAddress[] {
  const seeded: DeliveryAddress[] = [
    {
      ...{ id: 1, realName: '王建国', phone: '13800000001', isDefault: true },
      ...{ ...IN_NANYANG, district: '卧龙区', districtId: 411303, street: '' },
      detail: '蒲山镇黄山村繁育场门卫室',
    },
    {
      ...{ id: 2, realName: '李秀兰', phone: '13937701268', isDefault: false },
      ...{ ...IN_NANYANG, district: '唐河县', districtId: 411328, street: '' },
      detail: '桐寨铺镇育肥场物资消毒间',
    },
  ]
  const book = books(world).get(id) ?? (id === 1 ? seeded : [])
  books(world).set(id, book)
  return book
}

export const addressText = ({ province, city, district, street = '', detail }: DeliveryAddress) =>
  province + city + district + street + detail

/** The shops deliver everywhere but to the far west and beyond the mainland. */
export const isServed = ({ province }: DeliveryAddress) => !/西藏|新疆|香港|澳门|台湾/.test(province)
