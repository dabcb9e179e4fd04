import { decimal } from '@/common/money'
import { sameId } from '@/common/values'
import type { TransferTower } from '@/network/http/farm-api/tower-pro/towers.types'
import { definePicker } from '@/page-kit'

/** Takes the towers chosen so far as `selected`. */
export const transferTowerPicker = definePicker<{ selectArr: TransferTower[] }>(
  '/feed-tower-pro/pages/basic-info/select-tower',
  'selectArr',
)

export const without = (towers: readonly TransferTower[], { id }: TransferTower) =>
  towers.filter((tower) => !sameId(tower.id, id))

export const idsOf = (towers: readonly TransferTower[]) => towers.map(({ id }) => id).join(',')

/** A tower that draws from these holds their common feed, at their average density. */
export function feedFrom(towers: readonly TransferTower[]) {
  const [first] = towers
  if (!first) return undefined
  const sum = towers.reduce((total, { density }) => total.plus(decimal(density)), decimal(0))
  return {
    feedType: first.feedType,
    feedTypeId: first.feedTypeId,
    density: sum.div(towers.length).toFixed(2),
  }
}

/** Why that tower cannot join the chosen ones. */
export function refusalOf(chosen: readonly TransferTower[], { density, feedType }: TransferTower) {
  if (!Number(density) || !feedType) return '该中转料塔饲料密度为空，请完善后重试'
  if (chosen.length && !chosen.some((tower) => tower.feedType === feedType))
    return '不能选择不同名称的饲料密度'
}

/** The towers of a list that came in a query. */
export const towersIn = (given?: (TransferTower | null)[]) =>
  Array.isArray(given) ? given.filter((tower) => !!tower) : []
