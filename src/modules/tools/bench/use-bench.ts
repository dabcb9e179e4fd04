import { ref } from 'vue'
import { coalesce } from '@/common/timing'
import { OFFLINE, useLiveRows, watchPresence, type Vitals } from '@/device-kit'
import type { BenchRecord, PeriodQuery } from '@/network/http/farm-api/factory/factory.types'
import type { Page } from '@/network/http/farm-api/types'
import type { FarmResult, RepeatableResult } from '@/network/http/farm-result'
import { submit, useSelection, useUnfolded } from '@/page-kit'
import { onPageReturn, refreshList, showToast, useTimers } from '@/runtime'
import type { BenchTopics } from '../families'
import { getDeviceStatus, isRunning } from '../kit/codes'

export type Bench<Row extends BenchRecord> = ReturnType<typeof useBench<Row>>

export const isOffline = (row: BenchRecord) => row.deviceStatus?.networkStatus === OFFLINE

function takeIn(row: BenchRecord, { deviceStatus, temperature }: Vitals) {
  row.deviceStatus = {
    ...row.deviceStatus,
    ...(deviceStatus !== undefined && { deviceStatus: getDeviceStatus(deviceStatus) }),
    ...(temperature !== undefined && { temperature }),
  }
}

/** The devices in a test: their live rows, the ticks and the unfolded row. */
export function useBench<Row extends BenchRecord>(
  load: (query: PeriodQuery) => Promise<FarmResult<Page<Row> | Row[]>>,
  { listTopic, watchStatus }: BenchTopics,
  isSelectable: (row: Row) => boolean = () => true,
) {
  const { after } = useTimers()
  const isLive = ref(true)
  const unfolded = useUnfolded<Row>()
  const list = useLiveRows<Row>((paging) => load({ ...paging, startTime: '', endTime: '' }), {
    pageSize: 20,
    isLive: () => isLive.value,
    follow(row, mqtt) {
      // Once for them all, or each of its messages would count as many.
      if (row === list.rows[0]) mqtt.subscribe(listTopic, {}, () => after(1000, catchUp))
      const deviceNo = row.deviceNum
      if (!deviceNo) return
      watchStatus(mqtt, deviceNo, (vitals) => takeIn(row, vitals))
      watchPresence(mqtt, deviceNo, () => after(1000, catchUp))
    },
    onPage(rows) {
      for (const row of rows) if (selection.has(row) && refusal(row) !== undefined) selection.toggle(row)
    },
  })
  const selection = useSelection<Row>(
    () => list.rows,
    ({ id }) => id,
  )

  /** The ticked devices that are still in the test, in the order of ticking. */
  const chosen = () => selection.picked().filter((row) => list.rows.includes(row))

  const reload = (): void => void list.reload()
  /** A whole bench may finish, or lose power, at once: one read is in flight, and one trails. */
  const catchUp: () => Promise<unknown> = coalesce(list.reload)
  refreshList.on(reload)
  onPageReturn(reload)

  /** Why the device cannot be chosen now. One that has nothing left to do is refused without a word. */
  function refusal(row: Row): string | undefined {
    if (isOffline(row)) return '请选择在线设备!'
    if (isRunning(row)) return '设备正在检测中'
    return isSelectable(row) ? undefined : ''
  }

  function select(row: Row) {
    const reason = refusal(row)
    // A dialog would lie over the emergency stop of another card.
    if (reason) showToast(reason)
    else if (reason === undefined) selection.toggle(row)
  }

  /** Waits for a write, and shows what it has changed. Resolves whether it succeeded. */
  async function write(send: () => Promise<RepeatableResult>, successText?: string) {
    if (!(await submit(send, '处理中'))) return false
    showToast(successText)
    reload()
    return true
  }

  return { list, isLive, selection, chosen, unfolded, isSelectable, select, write, reload }
}
