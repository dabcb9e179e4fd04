import { hasValue, orDash, sameId, type Id } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { PigPorkLeaveForm } from '@/network/http/farm-api/production/fattening.types'
import type { GroupEntry } from '@/network/http/farm-api/production/herd.types'
import { pickRadio, useAction } from '@/page-kit'
import { pickHouse, useHouses, type Fields, type Names } from '@/record-kit'
import { readToOpen, showToast } from '@/runtime'
import { lookAtGroup } from '../groups/group-row'

export const ORIGIN_NAMES = ['pigHouseIdStr', 'pigGroupIdStr', 'pigHouseColumnsIdStr'] as const

type Origin = Pick<PigPorkLeaveForm, 'pigHouseId' | 'pigGroupId' | 'pigHouseColumnsId' | 'number'> &
  Names<typeof ORIGIN_NAMES>

/** A group as `getPigGroup` lists it in its house, or the archive. */
type Group = Omit<GroupEntry, 'dayAge' | 'pigHouseId'> & { pigHouseId?: Id }

export const originOf = (group: Group): Origin => ({
  pigGroupId: group.id,
  pigGroupIdStr: group.name,
  pigHouseId: group.pigHouseId,
  pigHouseIdStr: group.pigHouseName,
  pigHouseColumnsId: group.pigHouseColumnsId,
  pigHouseColumnsIdStr: group.pigHouseColumnsCode,
  number: group.number,
})

/** The rows that say where leaving pigs come from: a house, one of its groups, and that group's pen. */
export function useLeaveOrigin(given: Group | undefined, isLocked: boolean) {
  const houses = useHouses()
  let known = given

  function take(values: Origin, group: Group) {
    known = group
    const { number, ...origin } = originOf(group)
    if (hasValue(group.pigHouseId)) Object.assign(values, origin)
    // The last group's own number gives way to this one's. A typed count is text, and stays.
    if (typeof values.number === 'number') values.number = number
  }

  async function chooseHouse(values: Origin) {
    if (isLocked) return showToast('编辑中不可选择位置!')
    const current = () => houses.value.find(({ code }) => code === '育肥舍')?.id
    const house = await pickHouse(houses, { current })
    if (house && !sameId(house.id, values.pigHouseId))
      Object.assign(values, {
        pigHouseId: house.id,
        pigHouseIdStr: house.name,
        pigGroupId: '',
        pigGroupIdStr: '',
      })
  }

  const chooseGroup = useAction(async (values: Origin) => {
    const { pigHouseId } = values
    if (!hasValue(pigHouseId)) return showToast('请选择位置')
    const result = await readToOpen(farmApi.getPigGroup({ pigHouseId }))
    if (!result) return
    if (!result.isOk) return showToast(result.msg)
    const group = await pickRadio({
      title: '猪群',
      list: result.data ?? [],
      label: ({ pigGroupName }) => pigGroupName,
      value: ({ id }) => id,
      note: ({ num }) => `${orDash(num)}头`,
      current: values.pigGroupId,
    })
    if (!group) return
    take(values, {
      id: group.id,
      name: group.pigGroupName,
      number: group.num,
      pigHouseId,
      pigHouseName: values.pigHouseIdStr,
      pigHouseColumnsId: group.pigHouseColumnsId,
      pigHouseColumnsCode: group.pigHouseColumnsCode,
    })
  })

  const fields = (values: Origin): Fields<Origin> => [
    {
      kind: 'picker',
      key: 'pigHouseId',
      text: 'pigHouseIdStr',
      label: '位置',
      required: '请选择位置',
      star: !isLocked,
      open: () => chooseHouse(values),
    },
    {
      kind: 'picker',
      key: 'pigGroupId',
      text: 'pigGroupIdStr',
      label: '猪群',
      required: '请选择猪群',
      disabled: isLocked,
      open: () => chooseGroup(values),
    },
    !isLocked && {
      kind: 'readonly',
      key: 'pigHouseColumnsId',
      text: 'pigHouseColumnsIdStr',
      label: '栏位',
      placeholder: '-',
    },
  ]
  return { fields, lastLook: lookAtGroup(farmApi.getFatPigGroupNo, () => known, take) }
}
