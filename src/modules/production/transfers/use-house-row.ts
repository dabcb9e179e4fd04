import { sameId, type Id } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import { rowsOf, useAction } from '@/page-kit'
import { pickHouse, type Field } from '@/record-kit'
import { readToOpen, showConfirm, showNotice } from '@/runtime'

export interface ChosenHouse {
  houseId?: Id
  houseName?: string
}

/** Another house empties what was chosen in the one before, which takes a question. */
const mayEmpty = (length: number) =>
  length < 2 || showConfirm('提示', `更换栋舍将清空已选的${length}项，是否继续？`)

/**
 * The `onSet` of a record form's row "house", kept in `values` under `keys`: `count` tells how much was chosen in that
 * house, and `empty` drops it.
 */
export function useHouseChange<Values extends object>(
  values: () => Values,
  keys: readonly (keyof Values)[],
  { count, empty }: { count(): number; empty(): unknown },
) {
  let house: Partial<Values> = {}
  return async (changed: boolean) => {
    const chosen = Object.fromEntries(keys.map((key) => [key, values()[key]])) as Partial<Values>
    if (changed && !(await mayEmpty(count()))) return void Object.assign(values(), house)
    house = chosen
    if (changed) empty()
  }
}

/** A house row that asks for the houses at every tap. Another house empties `rows`, which takes a question. */
export function useHouseRow(label: string, rows: () => unknown[], empty: () => unknown) {
  const open = useAction(async (values: ChosenHouse) => {
    const result = await readToOpen(farmApi.getHouseList({ size: 999999 }))
    if (!result) return
    if (!result.isOk) return showNotice('提示', result.msg)
    const house = await pickHouse(rowsOf(result.data), { title: '栋舍', current: values.houseId })
    if (!house || sameId(house.id, values.houseId)) return
    if (!(await mayEmpty(rows().length))) return
    Object.assign(values, { houseId: house.id, houseName: house.name })
    empty()
  })

  return (values: ChosenHouse): Field<ChosenHouse> => ({
    kind: 'picker',
    key: 'houseId',
    text: 'houseName',
    label,
    star: true,
    open: () => open(values),
  })
}
