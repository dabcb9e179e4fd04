import { until } from '@vueuse/core'
import { asLinks, housePicker, TRANSFER_TOWER } from '@/modules/tower'
import { farmApi } from '@/network/http/farm-api'
import type { TowerPro } from '@/network/http/farm-api/tower-pro/towers.types'
import { failure } from '@/network/http/farm-result'
import { submit } from '@/page-kit'
import { currentPages, refreshList, showToast } from '@/runtime'
import { idsOf } from './transfer-towers'

type Houses = Pick<TowerPro, 'houses' | 'houseIds'>

export async function pickHouses({ id, houseIds }: TowerPro): Promise<Houses | undefined> {
  const houses = await housePicker.open({ houseIds: JSON.stringify(houseIds ?? null), from: 'towerPro', id })
  return houses && asLinks(houses)
}

/** Only a tower that feeds houses may draw from transfer towers. */
export const feedsHouses = ({ houseIds }: Houses) => !!houseIds && houseIds !== TRANSFER_TOWER.id

/** A save takes all of the settings, so the rest are read first. */
async function saveHouses(towerId: TowerPro['id'], houses: Houses) {
  const { data, isOk, msg } = await farmApi.getTowerProDetail({ towerId })
  if (!data) return failure(isOk ? undefined : msg)
  const { id, name, warning, feedTypeId, feedType, density, transferTowerPro } = data
  const towerProId = feedsHouses(houses) ? idsOf(transferTowerPro ?? []) : ''
  return farmApi.doTowerProSave({ id, name, warning, feedTypeId, feedType, density, ...houses, towerProId })
}

/** Lets the user choose a tower's houses from the list, and saves them at once. */
export async function linkHouses(tower: TowerPro) {
  const depth = currentPages().length
  const houses = await pickHouses(tower)
  if (!houses) return
  if (!houses.houseIds) return showToast('请选择关联栋舍')
  // The picker answers before it closes, and would take the waiting indicator with it.
  await until(() => currentPages().length <= depth).toBe(true)
  const saved = await submit(() => saveHouses(tower.id, houses))
  if (!saved) return
  showToast(saved.msg)
  refreshList.emit()
}
