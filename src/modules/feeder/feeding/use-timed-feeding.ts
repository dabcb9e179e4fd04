import { computed } from 'vue'
import type { Id } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { FeederTimerRow } from '@/network/http/farm-api/feeder/feeding.types'
import type { FarmResult } from '@/network/http/farm-result'
import { pickTime, rowsOf, sendOnce, useAction, whenFresh } from '@/page-kit'
import { showConfirm, showNotice, showToast, withLoading } from '@/runtime'
import { HOUSE_SOURCES, passes, pickOnWheels, useHouseData } from '../kit'
import { spacingProblem } from '../times/time-rules'
import {
  enabledSharesProblem,
  newTimer,
  submissionOf,
  takeInStored,
  unfinishedTimer,
  type TimerDraft,
} from './feeding-rules'

/** One house's feeding times. They are changed on the page alone, and sent all at once. */
export function useTimedFeeding() {
  async function load(pigHouseId: Id): Promise<FarmResult<TimerDraft>> {
    const result = await withLoading('加载中', farmApi.getFeederTimers_v1({ pigHouseId }))
    const rows = rowsOf(result.data)
    const draft = source.data
    if (!draft?.unconfirmed) return { ...result, data: { rows, originDataIds: rows.map(({ id }) => id) } }
    if (result.isOk) takeInStored(draft, rows)
    return { ...result, data: draft }
  }
  const { house, source, noHouse, loadHouses, choose } = useHouseData(HOUSE_SOURCES.everyFarrowing, load, {
    pick: pickOnWheels,
  })
  const rows = computed(() => source.data?.rows ?? [])
  void loadHouses()

  const add = () => house.value && rows.value.push(newTimer(house.value.id))

  async function setTime(row: FeederTimerRow, others: readonly FeederTimerRow[]) {
    const time = await pickTime(row.timers)
    const otherTimes = others.map(({ timers }) => timers)
    if (time && passes(spacingProblem(time, otherTimes))) row.timers = time
  }

  async function turn(row: FeederTimerRow, on: boolean) {
    const question = `确定要${on ? '启用' : '关闭'}饲喂时间 ${row.timers} 的定时下料任务吗?`
    if (await showConfirm('提示', question)) row.enable = on
  }

  async function remove({ id, timers }: FeederTimerRow, index: number) {
    const question = id ? `确定要删除饲喂时间 ${timers} 的定时下料任务吗？` : '确定要删除吗？'
    if (await showConfirm('提示', question)) rows.value.splice(index, 1)
  }

  const save = useAction(async () => {
    // New rows get their ids only by a load. Without them they would be created again, and the sows fed twice.
    if (!(await whenFresh(source))) return
    const problem = unfinishedTimer(rows.value)
    if (problem) return showToast(problem)
    if (!house.value || !source.data || !passes(enabledSharesProblem(rows.value))) return
    const draft = source.data
    draft.unconfirmed = draft.rows.flatMap((row) => (row.id ? [] : { row, timers: row.timers }))
    const result = await sendOnce(() =>
      farmApi.doSaveFeederRecord(submissionOf(draft.rows, draft.originDataIds)),
    )
    if (!result) return
    const { isOk, msg } = result
    draft.unconfirmed = undefined
    if (isOk) void source.reload()
    await showNotice('提示', isOk && !rows.value.some(({ enable }) => enable) ? '保存成功' : msg)
  })

  return { house, source, noHouse, rows, choose, add, setTime, turn, remove, save }
}
