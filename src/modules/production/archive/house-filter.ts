import { HouseType, optionsOf } from '@/common/code-tables'
import { sameId } from '@/common/values'
import type { House } from '@/network/http/farm-api/production/herd.types'
import { pickWheel } from '@/page-kit'

const ALL = 'all'
const TYPES = [{ label: '全部', value: ALL }, ...optionsOf(HouseType)]

/** The id of the house to filter by, or empty text for all. Nothing when the wheel is left without a house. */
export async function pickHouseFilter(houses: () => readonly House[], current?: House) {
  const chosen = await pickWheel({
    title: '选择栋舍',
    value: current && [String(current.type), current.id],
    columns: ([type]) => [
      TYPES,
      houses()
        .filter((house) => sameId(house.type, type))
        .map(({ id, name }) => ({ label: name, value: id })),
    ],
  })
  return chosen?.[0] === ALL ? '' : chosen?.[1]
}
