/*
 * Builds houses with their pens and works out who stands where. Houses and pens lie in separate
 * lists of the herd, tied by `pigHouseId`, and a pen does not store its occupant: that is derived
 * from the states of the present pigs, so a move or a leave frees a pen without touching it. Ids
 * from a request become a `Place` in `placeOf`, and `describePlace` turns a place back into names
 * for the rows.
 */
import { HouseType, lookUp } from '@/common/code-tables'
import { hasValue, sameId } from '@/common/values'
import type { House } from '@/network/http/farm-api/production/herd.types'
import { byId, times } from '../../core/helpers'
import type { Herd, Place } from './model'

/** Builds a house with its pens: so many numbered ones, or rows of them. */
export function addHouse(
  herd: Herd,
  name: string,
  type: number,
  layout: number | NonNullable<House['rowColumns']>,
): House {
  const numbered = typeof layout === 'number'
  // A number gives the codes "1", "2" and so on. Rows A and B with 8 columns give "A-1" to "A-8",
  // then "B-1" to "B-8", 16 pens in all.
  const codes = numbered
    ? times(layout, (index) => String(index + 1))
    : layout.flatMap(({ row, columns }) => times(columns, (index) => `${row}-${index + 1}`))
  const house = {
    id: herd.nextId(),
    name,
    type,
    code: lookUp(HouseType, type) ?? '',
    mode: numbered ? 1 : 2,
    totalColumns: codes.length,
    rowColumns: numbered ? [] : layout,
  }
  herd.houses.push(house)
  // Pens are appended in code order, and `pensOf` keeps that order for callers that fill a house
  // from its first pen.
  for (const code of codes) herd.pens.push({ id: herd.nextId(), pigHouseId: house.id, code })
  return house
}

export const pensOf = (herd: Herd, houseId: number) => herd.pens.filter((pen) => pen.pigHouseId === houseId)

export const occupantOf = (herd: Herd, penId: number) =>
  herd.pigs.find(({ state }) => state.present && state.penId === penId)

export function freePensFrom(herd: Herd, { pigHouseId, penId }: Place) {
  const pens = pensOf(herd, pigHouseId)
  return pens.slice(pens.findIndex(({ id }) => sameId(id, penId))).filter(({ id }) => !occupantOf(herd, id))
}

/** The place that a request names; none when it names no house. */
export function placeOf(herd: Herd, houseId: unknown, penId?: unknown): Place | undefined {
  if (!hasValue(houseId)) return
  const { id } = byId(herd.houses, houseId, '栋舍不存在')
  // The pen is sought among this house's pens alone, so a pen id from another house does not
  // match.
  return {
    pigHouseId: id,
    penId: hasValue(penId) ? byId(pensOf(herd, id), penId, '栏位不存在').id : undefined,
  }
}

/** A place under the names that the platform's rows give it. */
export function describePlace(herd: Herd, { pigHouseId, penId }: Place) {
  const house = herd.houses.find(({ id }) => id === pigHouseId)
  const code = herd.pens.find(({ id }) => id === penId)?.code
  return {
    pigHouseId,
    pigHouse: house?.name,
    pigHouseName: house?.name,
    pigHouseType: house?.type,
    pigHouseColumnsId: penId,
    pigColumnsCode: code,
    position: [house?.name, code].filter(Boolean).join(' '),
  }
}
