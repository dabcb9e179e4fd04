// The feeders on the factory's hosts: their numbers, scales and two tests.
import dayjs from 'dayjs'
import type { Conclusion, FeederNumber, ScaleOrder } from '@/network/http/farm-api/factory/factory.types'
import { defineHandlers, refuse, type Call, type Servers } from '../core/handlers'
import {
  byId,
  contains,
  cycle,
  isBetween,
  minutesAgo,
  now,
  pageOfList,
  pageOfRows,
  times,
} from '../core/helpers'
import { defineState } from '../core/world'
import { HOST, hostByNo, hostsOf, newFeeder, type StoredFeeder } from '../feeder/hosts'
import { changeHost } from '../feeder/pushes'
import type { FarmCall } from '../production/farm-state'

const SCALE = { untouched: 0, busy: 1, failed: 2, done: 3 }
const FAILED = 1

interface Test {
  /** Newest first. */
  detail: { createTime: string; status: string }[]
  reason?: string
  hasPassed?: boolean
}

type Progress = Record<'weight' | 'tare', number> & Record<'quality' | 'aging', Test>

/**
 * The key is the stored feeder object itself, not its id. A copy of a feeder would find no entry
 * and start over with fresh progress.
 */
const progress = defineState(() => new Map<StoredFeeder, Progress>())

/** A feeder that has just been numbered has been through nothing. */
function progressOf({ world }: FarmCall, feeder: StoredFeeder): Progress {
  // Seeded feeders take their state from the last two digits of the id. An id ending in 05 gives
  // place 4, so its scale is done and each test has 4 % 3 = 1 entry. Ids above 10000 give place 0,
  // which means an untouched scale and no entries.
  const place = feeder.id > 10_000 ? 0 : (feeder.id % 100) - 1
  const scale = cycle([SCALE.untouched, SCALE.untouched, SCALE.busy, SCALE.failed, SCALE.done], place)
  // A function and not a shared value, so that quality and ageing each get their own detail array.
  const test = () => ({
    detail: times(place % 3, (nth) => ({
      createTime: minutesAgo(20 + nth * 45),
      status: nth ? '下料超时' : '正常',
    })),
  })
  // The starting values are built only at the first request. Later calls return the same record,
  // and handlers change it in place.
  const own = progress(world).get(feeder) ?? { weight: scale, tare: scale, quality: test(), aging: test() }
  progress(world).set(feeder, own)
  return own
}

const allFeeders = (call: FarmCall) => hostsOf(call).flatMap(({ feeders }) => feeders)

/**
 * Weighing and taring differ only in their paths and in the progress field they read and write,
 * which tool names.
 */
function serveScale(farm: Servers['farm'], tool: 'weight' | 'tare', listPath: string, startPath: string) {
  farm.get(`/api/feeder_v1/${listPath}`, (call) => {
    const rows = hostByNo(call, call.query.hostDeviceNo)
      .feeders.filter(({ deviceNo }) => contains(deviceNo, call.query.deviceNo))
      .map((feeder) => {
        const { id, deviceNo } = feeder
        return {
          id,
          deviceNo,
          name: `饲喂器${deviceNo.slice(-4)}`,
          checkWeight: progressOf(call, feeder)[tool],
        }
      })
    return pageOfList(rows, call.query)
  })

  farm.post<ScaleOrder>(`/api/feeder_v1/${startPath}`, (call) => {
    const { feeders } = hostByNo(call, call.body.hostDeviceNo)
    for (const id of call.body.deviceNo) {
      // The entries of deviceNo are looked up as feeder ids, although the list rows use that name
      // for the printed number.
      const own = progressOf(call, byId(feeders, id, '饲喂器不存在'))
      own[tool] = SCALE.busy
      // Only a lively world finishes the job by itself after eight seconds; elsewhere the feeder
      // stays busy.
      if (call.world.lively) call.world.after(8000, () => (own[tool] = SCALE.done))
    }
  })
}

/** The three handlers of a test. Their verbs and paths differ between the two. */
function handlersOf(name: 'quality' | 'aging') {
  // Gives qualityFailReason or agingFailReason, the name under which the reason arrives in a
  // conclusion and leaves in a list row.
  const reasonKey = `${name}FailReason` as const
  // The progress is fetched with the stored feeder before the spread makes a copy, as the map
  // knows only the original. The rows are therefore for reading, except that detail is still the
  // live array.
  const testsOf = (call: FarmCall, hostDeviceNo: unknown) =>
    hostByNo(call, hostDeviceNo).feeders.map((feeder) => ({ ...feeder, ...progressOf(call, feeder)[name] }))

  return {
    list(call: Call) {
      const rows = testsOf(call, call.query.hostDeviceNo)
        .filter(({ hasPassed }) => !hasPassed)
        .map(({ deviceNo, residualWeight, detail, reason }) => ({
          deviceNo,
          residualWeight,
          detail,
          [reasonKey]: reason,
        }))
      return pageOfList(rows, call.query)
    },

    conclude(call: Call<Conclusion & Partial<Record<typeof reasonKey, string>>>) {
      // The request names no host, so the search covers the feeders of all hosts that hostsOf
      // yields for the call.
      const feeder =
        allFeeders(call).find(({ deviceNo }) => deviceNo === call.body.deviceNo) ?? refuse('饲喂器不存在')
      const test = progressOf(call, feeder)[name]
      test.hasPassed = call.body.quality !== FAILED
      // The reason is overwritten each time, so a conclusion sent without one clears the reason of
      // an earlier failure.
      test.reason = call.body[reasonKey]
      test.detail.unshift({ createTime: now(), status: test.hasPassed ? '通过' : '不通过' })
    },

    history(call: Call) {
      // One test asks for its history by GET and the other by POST, so query and body are merged.
      // The body wins where both name a field.
      const asked = { ...call.query, ...call.body }
      const rows = testsOf(call, asked.hostDeviceNo).flatMap(({ deviceNo, detail }) => {
        const found = detail.filter(({ createTime }) => isBetween(createTime, asked.startTime, asked.endTime))
        return found.length ? { deviceNo, detail: found } : []
      })
      return pageOfRows(rows, asked)
    },
  }
}

export default defineHandlers(({ farm }) => {
  farm.post('/api/feeder_host_device/init', (call) => {
    const host = hostByNo(call, call.body.hostDeviceNo)
    // The host loses its feeders at once and goes to standby five seconds later, in a lively world
    // or not.
    changeHost(call, host, { status: HOST.starting, feeders: [] })
    call.world.after(5000, () => changeHost(call, host, { status: HOST.standby }))
  })

  farm.get('/api/feeder_number_v1/current_month', (call) => {
    const month = dayjs().format('YYYYMM')
    // Only numbers of the current month count, so the sequence starts anew each month. The first
    // six characters are the year and month, and the rest is the running number.
    const given = allFeeders(call).flatMap(({ deviceNo }) =>
      deviceNo.startsWith(month) ? Number(deviceNo.slice(6)) : [],
    )
    // The 41 is a floor: with no feeder this month the answer is "00042", and after 00057 it is
    // "00058".
    return String(Math.max(41, ...given) + 1).padStart(5, '0')
  })

  farm.post<FeederNumber>('/api/feeder_number_v1/number_save', (call) => {
    const { hostDeviceNo, concatenatedDeviceNumber: deviceNo } = call.body
    // A number must be unique across the hosts, not just on the one that receives the feeder.
    if (allFeeders(call).some((feeder) => feeder.deviceNo === deviceNo)) refuse('编号已存在')
    hostByNo(call, hostDeviceNo).feeders.push({ ...newFeeder(call.world.nextId()), deviceNo })
  })

  serveScale(farm, 'weight', 'check_device', 'check_weight')
  serveScale(farm, 'tare', 'peel_device', 'remove_peel')

  const [quality, aging] = [handlersOf('quality'), handlersOf('aging')]
  farm.get('/api/feeder_quality_v1/quality_device', quality.list)
  farm.put('/api/feeder_quality_v1/conclusion', quality.conclude)
  farm.get('/api/feeder_quality_v1/detail', quality.history)
  farm.get('/api/feeder_aging_v1/aging_device', aging.list)
  farm.post('/api/feeder_aging_v1/conclusion', aging.conclude)
  farm.post('/api/feeder_aging_v1/detail', aging.history)

  // These commands only leave a line in the log and change no feeder.
  for (const command of ['sync_pig', 'feed', 'clear_feed'])
    farm.post(`/api/feeder_quality_v1/${command}`, ({ world }) =>
      world.log(`The feeders under test run ${command}`),
    )
})
