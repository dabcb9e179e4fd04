import type { Ref } from 'vue'
import type { Id } from '@/common/values'
import { withChoice } from '@/common/with-choice'
import { farmApi } from '@/network/http/farm-api'
import { rowsOf, useAction } from '@/page-kit'
import { pickHouse, type Field } from '@/record-kit'
import { readToOpen, showNotice } from '@/runtime'

export interface ChosenHouse {
  houseId?: Id
  houseName?: string
}

/** A house row that asks for the houses at every tap. The `rows` chosen for a house stay with it. */
export function useHouseRow<Row>(label: string, rows: Ref<Row[]>) {
  const swap = withChoice<Row[]>()
  const open = useAction(async (values: ChosenHouse) => {
    const result = await readToOpen(farmApi.getHouseList({ size: 999999 }))
    if (!result) return
    if (!result.isOk) return showNotice('提示', result.msg)
    const house = await pickHouse(rowsOf(result.data), { title: '栋舍', current: values.houseId })
    if (!house) return
    rows.value = swap(values.houseId, rows.value, house.id) ?? []
    Object.assign(values, { houseId: house.id, houseName: house.name })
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
