/*
 * Answers requests for regions and keeps an account's delivery addresses. Regions come from the
 * area data, narrowed by code prefix, with streets from a small table. The address routes work on
 * the very array that addressesOf returns, so a change to it or to its entries is stored without a
 * further step.
 */
import { areaList } from '@vant/area-data'
import type { DeliveryAddress, Region } from '@/network/http/mall-api/addresses'
import { defineHandlers } from '../core/handlers'
import { byId, removeById } from '../core/helpers'
import { addressesOf } from './addresses'

/** The few districts whose streets the sandbox knows. */
const STREETS: Record<string, string[] | undefined> = {
  411302: ['新华街道', '汉冶街道', '溧河乡', '红泥湾镇', '瓦店镇', '黄台岗镇', '官庄镇'],
  411381: ['花洲街道', '古城街道', '穰东镇', '构林镇', '罗庄镇', '林扒镇'],
}

function regionsUnder(parentId: string, regionType: number): Region[] {
  // Codes nest by prefix. Under 410000 the cities starting with 41 are listed, under 411300 the
  // districts starting with 4113; provinces compare no digits, so all of them pass.
  const coded = (names: Record<string, string>, digits: number) =>
    Object.entries(names).filter(([code]) => code.startsWith(parentId.slice(0, digits)))
  const levels = [
    () => coded(areaList.province_list, 0),
    () => coded(areaList.city_list, 2),
    () => coded(areaList.county_list, 4),
    () => STREETS[parentId]?.map((name, index) => [`${parentId}00${index + 1}`, name] as const),
  ]
  // An unknown regionType, or a district without streets here, gives an empty list. isChild is
  // true for district 411302, which has streets, and false for 411303.
  return (levels[regionType - 1]?.() ?? []).map(([code, regionName]) => ({
    ...{ regionId: Number(code), parentId: Number(parentId), regionName, regionType },
    isChild: regionType < 3 || code in STREETS,
  }))
}

/**
 * Compares by identity, so chosen must be the object in the book itself; a copy would leave no
 * default at all.
 */
function makeDefault(book: DeliveryAddress[], chosen: DeliveryAddress) {
  for (const address of book) address.isDefault = address === chosen
}

const MISSING = '地址不存在'

export default defineHandlers(({ mall }) => {
  mall.open.get('city/list', ({ query }) =>
    regionsUnder(query.parentId ?? '1', Number(query.regionType ?? 1)),
  )

  mall.get('address/list', ({ world, account }) => addressesOf(world, account))
  mall.get('address/detail/:id', ({ world, account, params }) =>
    byId(addressesOf(world, account), params.id, MISSING),
  )
  mall.post(
    'address/delete/:id',
    ({ world, account, params }) => void removeById(addressesOf(world, account), params.id),
  )
  mall.post('address/set/default/:id', ({ world, account, params }) => {
    const book = addressesOf(world, account)
    makeDefault(book, byId(book, params.id, MISSING))
  })
  mall.post<DeliveryAddress>('address/add', ({ world, account, body }) => {
    const book = addressesOf(world, account)
    // The id comes after the spread, so one sent in the body is replaced.
    const address = { ...body, id: world.nextId() }
    book.unshift(address)
    if (address.isDefault) makeDefault(book, address)
    return address.id
  })
  mall.post<DeliveryAddress>('address/edit', ({ world, account, body }) => {
    const book = addressesOf(world, account)
    // The stored entry is changed in place, which keeps it the object that makeDefault looks for.
    const address = Object.assign(byId(book, body.id, MISSING), body)
    if (address.isDefault) makeDefault(book, address)
  })
})
