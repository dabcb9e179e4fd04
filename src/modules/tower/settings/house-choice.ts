import { sameId, type Id } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { Paging } from '@/network/http/farm-api/types'
import { success, type RepeatableResult } from '@/network/http/farm-result'
import { asPageAndSize, definePicker, rowsOf } from '@/page-kit'

export interface ChosenHouse {
  id: Id
  name: string
}

/** Takes `houseIds`, the JSON text of the ids joined by ",", and answers in the order of choosing. */
export const housePicker = definePicker<ChosenHouse[]>(
  '/tower/pages/pig-buildings/pig-buildings',
  'selectedHouseIds',
)

/** Chosen like a house, for a tower that feeds other towers and no house. */
export const TRANSFER_TOWER = { id: 'ZZLT', name: '中转料塔' }

/** Chosen houses as a tower's record holds them. */
export const asLinks = (houses: readonly ChosenHouse[]) => ({
  houses: houses.map(({ name }) => name).join(','),
  houseIds: houses.map(({ id }) => id).join(','),
})

export const loadHouses = (paging: Paging) => farmApi.getPigBuildingList(asPageAndSize(paging))

/** The chosen ids after a tap on one. The transfer tower and the houses exclude each other. */
export function toggleHouse(chosen: readonly string[], id: string): string[] {
  if (chosen.includes(id)) return chosen.filter((other) => other !== id)
  return id === TRANSFER_TOWER.id ? [id] : [...chosen.filter((other) => other !== TRANSFER_TOWER.id), id]
}

/** The houses with those ids. All are read if one is on a page that has not been loaded. */
export async function findHouses(
  ids: readonly string[],
  loaded: { rows: readonly ChosenHouse[]; finished: boolean },
): Promise<RepeatableResult<ChosenHouse[]>> {
  const among = (houses: readonly ChosenHouse[]) =>
    ids.flatMap((id) => [TRANSFER_TOWER, ...houses].find((house) => sameId(house.id, id)) ?? [])
  const found = among(loaded.rows)
  if (loaded.finished || found.length === ids.length) return success(found)
  const { data, ...result } = await loadHouses({ pageNum: 1, pageSize: 999_999 })
  return result.isOk ? success(among(rowsOf(data))) : result
}
