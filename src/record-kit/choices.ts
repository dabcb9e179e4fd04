// The lists that rows choose from. However many rows ask for one, a page loads it once.
import { shallowRef, type Ref } from 'vue'
import { optionsOf, type Option } from '@/common/code-tables'
import type { Id } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import { oncePerPage, rowsOf, useDictionary } from '@/page-kit'

/** A code table as choices whose values travel as numbers. */
export const codesOf = (table: Parameters<typeof optionsOf>[0]): Option<number>[] =>
  optionsOf(table).map(({ label, value }) => ({ label, value: Number(value) }))

/** A list that stays empty, without a message, when it cannot be loaded. */
export function usePageList<Item>(name: string, load: () => Promise<Item[]>): Ref<Item[]> {
  return oncePerPage(name, () => {
    const items = shallowRef<Item[]>([])
    void load().then((loaded) => (items.value = loaded))
    return items
  })
}

/** All the farm's houses, or those of one type. */
export function useHouses(type?: number) {
  const query = type ? { type, size: 99999 } : { size: 999999 }
  return usePageList(`houses ${type}`, async () => rowsOf((await farmApi.getHouseList(query)).data))
}

export const useOperators = () =>
  usePageList<Option<Id>>('operators', async () =>
    rowsOf((await farmApi.getOperators({})).data).map(({ userId, realName }) => ({
      value: userId,
      label: realName,
    })),
  )

export const useDictionaryOptions = (type: string) =>
  oncePerPage(`dictionary ${type}`, () => useDictionary(type))
