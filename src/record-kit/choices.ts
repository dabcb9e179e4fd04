// The lists that rows choose from. However many rows ask for one, a page loads it once.
import { computed, type ComputedRef } from 'vue'
import { optionsOf, type Option } from '@/common/code-tables'
import type { Id } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { Page } from '@/network/http/farm-api/types'
import type { FarmResult } from '@/network/http/farm-result'
import { oncePerPage, rowsOf, useDictionary, useRemote } from '@/page-kit'

/** A code table as choices whose values travel as numbers. */
export const codesOf = (table: Parameters<typeof optionsOf>[0]): Option<number>[] =>
  optionsOf(table).map(({ label, value }) => ({ label, value: Number(value) }))

/** A list to choose from. Wherever it is offered, a failure is told and it is asked for again. */
export function usePageList<Row, Item = Row>(
  name: string,
  load: () => Promise<FarmResult<Page<Row> | Row[]>>,
  toItem: (row: Row) => Item,
): ComputedRef<Item[]> {
  return oncePerPage(name, () => {
    const remote = useRemote(load)
    return computed(() => rowsOf(remote.data).map((row) => toItem(row as Row)))
  })
}

/** All the farm's houses, or those of one type. */
export function useHouses(type?: number) {
  const query = type ? { type, size: 99999 } : { size: 999999 }
  return usePageList(
    `houses ${type}`,
    () => farmApi.getHouseList(query),
    (house) => house,
  )
}

export const useOperators = () =>
  usePageList(
    'operators',
    () => farmApi.getOperators({}),
    ({ userId, realName }): Option<Id> => ({ value: userId, label: realName }),
  )

export const useDictionaryOptions = (type: string) =>
  oncePerPage(`dictionary ${type}`, () => useDictionary(type))
