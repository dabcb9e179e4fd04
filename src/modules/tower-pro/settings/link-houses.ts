import { until } from '@vueuse/core'
import { asLinks, housePicker, mayLink, TRANSFER_TOWER } from '@/modules/tower'
import { farmApi } from '@/network/http/farm-api'
import type { TowerPro } from '@/network/http/farm-api/tower-pro/towers.types'
import { submit } from '@/page-kit'
import { currentPages, readToOpen, refreshList, showToast } from '@/runtime'
import { idsOf } from './transfer-towers'

type Houses = Pick<TowerPro, 'houses' | 'houseIds'>

export async function pickHouses({ id, houseIds }: TowerPro): Promise<Houses | undefined> {
  const houses = await housePicker.open({ houseIds: JSON.stringify(houseIds ?? null), from: 'towerPro', id })
  return houses && asLinks(houses)
}

/** Only a tower that feeds houses may draw from transfer towers. */
export const feedsHouses = ({ houseIds }: Houses) => !!houseIds && houseIds !== TRANSFER_TOWER.id

/** A save takes all of the settings. */
function saveHouses(tower: TowerPro, houses: Houses) {
  const { id, name, warning, feedTypeId, feedType, density, transferTowerPro } = tower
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
  const now = await readToOpen(farmApi.getTowerProDetail({ towerId: tower.id }))
  const record = now?.data
  if (!record) return showToast(now?.isOk ? '未找到该料塔' : now?.msg)
  if (!(await mayLink(record, tower))) return
  const saved = await submit(() => saveHouses(record, houses))
  if (!saved) return
  showToast(saved.msg)
  refreshList.emit()
}
