import { hasValue, orDash, sameId } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { PigPorkLeaveForm } from '@/network/http/farm-api/production/fattening.types'
import { pickRadio, useAction, useRemote, whenReadAgain } from '@/page-kit'
import { pickHouse, useHouses, type Fields, type Names } from '@/record-kit'
import { readToOpen, showToast, writeRefused } from '@/runtime'

export const ORIGIN_NAMES = ['pigHouseIdStr', 'pigGroupIdStr', 'pigHouseColumnsIdStr'] as const

type Origin = Pick<PigPorkLeaveForm, 'pigHouseId' | 'pigGroupId' | 'pigHouseColumnsId' | 'number'> &
  Names<typeof ORIGIN_NAMES>

/** The rows that say where leaving pigs come from: a house, one of its groups, and that group's pen. */
export function useLeaveOrigin(isLocked: boolean) {
  const houses = useHouses()
  /** What the chosen group had when the user last saw it. */
  let headCount: number | undefined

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
    headCount = group.num
    Object.assign(values, {
      pigGroupId: group.id,
      pigGroupIdStr: group.pigGroupName,
      pigHouseColumnsId: group.pigHouseColumnsId,
      pigHouseColumnsIdStr: group.pigHouseColumnsCode,
      // The last group's own number gives way to this one's. A typed count is text, and stays.
      ...(typeof values.number === 'number' && { number: group.num }),
    })
  })

  let houseId: Origin['pigHouseId']
  const groups = useRemote(() => farmApi.getPigGroup({ pigHouseId: houseId ?? '' }), { immediate: false })

  /** Whether the group chosen here is as the user saw it: a colleague may have recorded the same pigs since. */
  async function isCurrent({ pigHouseId, pigGroupId }: Origin): Promise<boolean> {
    houseId = pigHouseId
    if (!(await whenReadAgain(groups))) return false
    const group = groups.data?.find(({ id }) => sameId(id, pigGroupId))
    if (group && group.num === headCount) return true
    headCount = group?.num
    writeRefused.emit()
    showToast(
      group ? `猪群头数已更新为${orDash(group.num)}头，请确认后再保存` : '猪群已不在该栋舍，请重新选择',
    )
    return false
  }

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
  return { fields, isCurrent }
}
