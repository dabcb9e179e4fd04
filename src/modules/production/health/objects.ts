// The houses, groups or breeding pigs that a dose is given to.
import { BREEDING_HOUSES, ImmuneObjectKind } from '@/common/farm-codes'
import type { Id } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import { definePicker, pickOne, rowsOf } from '@/page-kit'
import { readToOpen, showToast } from '@/runtime'

export interface HealthObject {
  id: Id
  name: string
}

export const OBJECT_KINDS = [
  { label: '栋舍', value: ImmuneObjectKind.Houses },
  { label: '猪群', value: ImmuneObjectKind.Groups },
  { label: '种猪', value: ImmuneObjectKind.BreedingPigs },
]

/** Takes `title`, the kind as `immuneObject` or `preventionCureObject`, `pigHouseId`, `presenceStatus` and `selected`. */
export const objectPicker = definePicker<HealthObject[]>(
  '/production/pages/workbench/pig_immune/select_value',
  'selectArr',
)

/** Returns a function that asks for the one house in which the groups or the pigs stand. */
export function useHouseChoice() {
  return async (kind?: number): Promise<HealthObject | undefined> => {
    const result = await readToOpen(farmApi.getHouseList({ size: 1000 }))
    if (!result) return
    if (!result.isOk) return void showToast(result.msg)
    const list = rowsOf(result.data).filter(
      ({ type }) => kind !== ImmuneObjectKind.Groups || !BREEDING_HOUSES.includes(Number(type)),
    )
    return pickOne({ title: '所在栋舍', list, label: ({ name }) => name })
  }
}
