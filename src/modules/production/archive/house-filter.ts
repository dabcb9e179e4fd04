import { computed } from 'vue'
import { HouseType, optionsOf } from '@/common/code-tables'
import { sameId, type Id } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import { pickWheel, type Filter } from '@/page-kit'
import { usePageList } from '@/record-kit'

const ALL = 'all'
const TYPES = [{ label: '全部', value: ALL }, ...optionsOf(HouseType)]

/** The wheels that set a draft's `pigHouseId`. They open where they were left, chosen or not. */
export function useHouseFilter(draft: Filter) {
  const houses = usePageList(
    'archive houses',
    () => farmApi.getHouseList({ page: 1, size: 1000 }),
    (house) => house,
  )
  const housesOf = (type?: Id) =>
    houses.value
      .filter((house) => sameId(house.type, type))
      .map(({ id, name }) => ({ label: name, value: id }))
  let position: readonly Id[] = []

  return {
    house: computed(() => houses.value.find(({ id }) => sameId(id, draft.pigHouseId))),
    async chooseHouse() {
      const chosen = await pickWheel({
        title: '选择栋舍',
        cancelText: '取消',
        value: position,
        columns: ([type]) => [TYPES, housesOf(type)],
        onTurn: (values) => (position = values),
      })
      // A type without houses leaves the choice as it was.
      if (chosen) draft.pigHouseId = chosen[0] === ALL ? '' : (chosen[1] ?? draft.pigHouseId)
    },
    rewind: () => (position = []),
  }
}
