/*
 * Edits one house's feeding times in a draft and saves them as a whole. `useHouseData` loads the
 * stored times, `sharedForm` fills the draft from them, and the row functions change the draft
 * alone. `save` checks the rows, sends them through `send` and then reloads. Between these,
 * `sentAsNew` remembers rows that went out without an id, so that a repeated save can find what an
 * earlier one created instead of creating it again.
 */
import { until } from '@vueuse/core'
import { computed, ref, watch } from 'vue'
import { deepCopy } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { FeederTimerRow } from '@/network/http/farm-api/feeder/feeding.types'
import type { Page } from '@/network/http/farm-api/types'
import type { FarmResult } from '@/network/http/farm-result'
import { isSettling, pickTime, rowsOf, sendOnce, sharedForm, useAction } from '@/page-kit'
import { showConfirm, showNotice, showToast, withLoading } from '@/runtime'
import { HOUSE_SOURCES, passes, pickOnWheels, useHouseData } from '../kit'
import { spacingProblem } from '../times/time-rules'
import {
  draftOf,
  enabledSharesProblem,
  newTimer,
  submissionOf,
  takeInStored,
  TIMER_PARTS,
  timesIn,
  unfinishedTimer,
} from './feeding-rules'

/** One house's feeding times. They are changed on the page alone, and sent all at once. */
export function useTimedFeeding() {
  const draft = ref(draftOf([]))
  const rows = computed(() => draft.value.rows)

  const shared = sharedForm({
    rows: () => rows.value,
    fill: (page: Page<FeederTimerRow>) => (draft.value = draftOf(rowsOf(page))),
    parts: TIMER_PARTS,
    nameOf: ({ timers }) => timers,
  })

  const { house, source, noHouse, loadHouses, choose } = useHouseData(
    HOUSE_SOURCES.everyFarrowing,
    (pigHouseId) => withLoading('加载中', farmApi.getFeederTimers_v1({ pigHouseId })),
    { pick: pickOnWheels, onData: shared },
  )
  // `timesIn` sorts the rows and leaves out their ids, so a changed order or a newly given id does
  // not count as unsaved, while a changed time, share or switch does.
  const isUnsaved = computed(() => timesIn(rows.value) !== timesIn(rowsOf(source.data)))
  // `flush: 'sync'` empties the draft within the change of house itself. A later flush could leave
  // the old house's rows in place for a while, or wipe rows that had just been filled in.
  watch(
    () => house.value?.id,
    () => {
      draft.value = draftOf([])
      shared.restart()
    },
    { flush: 'sync' },
  )
  void loadHouses()

  async function chooseHouse() {
    if (!isUnsaved.value || (await showConfirm('提示', '更换栋舍将丢弃未保存的修改，是否继续？')))
      await choose()
  }

  // Without a house this does nothing. The new row's empty id marks it as not yet stored.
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
    if (await showConfirm('提示', question, { about: id ? undefined : timers })) rows.value.splice(index, 1)
  }

  /** A row without an id is created anew by each save, so what an earlier one may have created is looked up first. */
  async function send(): Promise<FarmResult> {
    // The draft is taken once, so the bookkeeping below stays with the rows that were sent, even
    // if `draft` is given a new value meanwhile.
    const { value: sent } = draft
    if (sent.sentAsNew.length) {
      // The lookup waits until `isSettling` is false, and if it fails, the save ends here with
      // that failure and nothing is sent.
      await until(isSettling).toBe(false)
      const stored = await farmApi.getFeederTimers_v1({ pigHouseId: house.value!.id })
      if (!stored.isOk) return stored
      takeInStored(sent, rowsOf(stored.data))
    }
    // The time is copied because the row can still be edited, and `takeInStored` finds a created
    // row by the time that was sent. The row itself is kept by reference, so that it can be given
    // its id.
    const added = sent.rows.flatMap((row) => (row.id ? [] : { row, timers: row.timers }))
    const inDoubt = sent.sentAsNew
    // Noted before the request, so that a lost answer leaves the rows on record. With one row in
    // doubt and two added, the list holds three; an answered failure puts it back to one, an
    // unanswered one keeps all three.
    sent.sentAsNew = [...inDoubt, ...added]
    return farmApi.doSaveFeederRecord(submissionOf(sent.rows, sent.originDataIds)).then((result) => {
      if (!result.isOk && !result.unanswered) sent.sentAsNew = inDoubt
      return result
    })
  }

  const save = useAction(async () => {
    // Unfinished rows are reported first, as the check of the shares does not notice a missing
    // time.
    const problem = unfinishedTimer(rows.value)
    if (problem) return showToast(problem)
    if (!house.value || !passes(enabledSharesProblem(rows.value))) return
    const { id: to, name } = house.value
    // Rows that an earlier save may have created are looked up when they are sent.
    if (!draft.value.sentAsNew.length && !(await shared.isCurrent(source))) return
    const result = await sendOnce(send, '保存中', { what: '定时下料', to, name })
    if (!result) return
    // The deep copy makes `isUnsaved` false at once, and keeps later edits from changing what the
    // rows are compared with.
    if (result.isOk) {
      // What has been sent is stored, even if it cannot be read now.
      source.data = { list: deepCopy(rows.value) }
      shared.restart()
      void source.reload()
    }
    await showNotice(
      '提示',
      result.isOk && !rows.value.some(({ enable }) => enable) ? '保存成功' : result.msg,
    )
  })

  return { house, source, noHouse, rows, isUnsaved, chooseHouse, add, setTime, turn, remove, save }
}
