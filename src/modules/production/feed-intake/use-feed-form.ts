import { ref } from 'vue'
import { hasValue, type Id } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { PigPorkStock } from '@/network/http/farm-api/production/fattening.types'
import { pickDate, useLeaveGuard, useSave } from '@/page-kit'
import { showToast, usePage } from '@/runtime'
import { TOAST_AND_BACK } from '../groups/rows'
import { feedGroupPicker } from './feed-groups'
import { holdsZero, isTooLarge, typingProblem, type SelectedGroup } from './intake'

/** One day's intake: of the group that the archive handed over, or of as many as are picked. */
export function useFeedForm(showFirstTip: () => void) {
  const stock = usePage().json<PigPorkStock>('selectVal')
  const isSingle = hasValue(stock?.id)
  const groups = ref<SelectedGroup[]>(stock && isSingle ? [{ ...stock, pigPorkStockId: stock.id }] : [])
  const feedTime = ref('')
  /** All that were ever chosen. Whoever corrects the day chooses them anew, and finds what he had typed. */
  const known = new Map<Id, SelectedGroup>()
  /** A 0 was typed, and no valid value since. */
  let numFlag = false

  async function chooseDay() {
    const day = await pickDate({ value: feedTime.value, max: 'today' })
    if (!day || day === feedTime.value) return
    feedTime.value = day
    // Which groups still lack a record depends on the day.
    if (!isSingle) groups.value = []
  }

  async function chooseGroups() {
    if (!feedTime.value) return showToast('请先选择采食日期')
    const picked = await feedGroupPicker.open({ feedTime: feedTime.value, selected: groups.value })
    if (!picked) return
    groups.value = picked.map((group) => known.get(group.pigPorkStockId) ?? { ...group })
    for (const group of groups.value) known.set(group.pigPorkStockId, group)
  }

  const remove = (group: SelectedGroup) => (groups.value = groups.value.filter((other) => other !== group))

  function type(group: SelectedGroup, text: string) {
    group.actualFeedIntake = text
    if (text) group.noInput = false
    const problem = typingProblem(group)
    if (problem) showToast(problem)
    if (!problem || holdsZero(group)) numFlag = !!problem
  }

  function problem() {
    if (!feedTime.value) return '请选择采食日期'
    if (!groups.value.length) return '请选择猪群'
    if (numFlag && groups.value.some(holdsZero)) return '有采食量小于等于0，请更改'
    return groups.value.some(isTooLarge) && '有采食量数值过大'
  }

  function markGroups() {
    for (const group of groups.value) {
      group.noInput = !group.actualFeedIntake
      group.isZero = holdsZero(group)
    }
    const isMarked = groups.value.some(({ noInput, isZero }) => noInput || isZero)
    if (isMarked) showFirstTip()
    return !isMarked
  }

  const save = useSave({
    problem,
    ready: markGroups,
    send: () =>
      farmApi.addFeed(
        groups.value.map(({ pigPorkStockId, actualFeedIntake = '' }) => ({
          actualFeedIntake,
          pigPorkStockId,
          feedTime: feedTime.value,
        })),
      ),
    checkIn: '采食管理',
    ...TOAST_AND_BACK,
  })
  useLeaveGuard(() => groups.value.some(({ actualFeedIntake }) => !isSingle || actualFeedIntake))

  return { isSingle, groups, feedTime, chooseDay, chooseGroups, remove, type, save }
}
