/*
 * Reports on the silos' measurements and takes in the weighbridge slips that belong to them. The
 * rows, totals and time spans are read from each silo's history, which runs newest first. A slip
 * may first be checked against the measured change, which stores nothing, and is then saved on its
 * entry. Slips are saved from the oldest open entry onwards.
 */
import dayjs from 'dayjs'
import { DATE } from '@/common/dates'
import type { SiloReportRow } from '@/network/http/farm-api/silo/silos.types'
import type { ReportQuery } from '@/network/http/farm-api/devices.types'
import { defineHandlers, refuse } from '../core/handlers'
import { byId, isBetween, pageOfRows } from '../core/helpers'
import type { World } from '../core/world'
import { measuredIn } from '../tower/towers'
import { flowOf, siloById, silos, type SiloMeasurement, type StoredSilo } from './silos'

/** A slip that is further than this from the radar's figure, in tonnes, is asked about. */
const TOLERANCE = 5

/**
 * A day or month is matched by the first 10 or 7 characters of the time; any other type takes the
 * span from time to endTime.
 */
const within = (silo: StoredSilo, type: unknown, time = '', endTime?: string) =>
  type === 'day' || type === 'month'
    ? measuredIn(silo, time.slice(0, type === 'day' ? 10 : 7))
    : silo.history.filter((entry) => isBetween(entry.time, time, endTime))

/**
 * The last open entry in a newest-first list is the oldest one.
 */
const nextToEnter = ({ history }: StoredSilo) => history.filter(({ slip }) => slip === null).at(-1)

/**
 * The entry after this one in the list is the measurement before it in time; the oldest has none
 * and gives undefined.
 */
const timeBefore = ({ history }: StoredSilo, entry: SiloMeasurement) =>
  history[history.indexOf(entry) + 1]?.time

/**
 * Added and used amounts stay null until the slip is entered. Temperature and humidity come from
 * the id, so a row reads the same each time: id 21 gives 17 and 46.
 */
const rowOf = (silo: StoredSilo, entry: SiloMeasurement): SiloReportRow => ({
  logId: entry.id,
  preDayStr: timeBefore(silo, entry) ?? null,
  dayStr: entry.time,
  isShow: entry.slip === null,
  allowSaveBdWeight: entry === nextToEnter(silo),
  ...(entry.slip === null ? { add: null, use: null } : flowOf([entry])),
  variationString: entry.change.toFixed(2),
  surplusString: entry.surplus.toFixed(2),
  temperature: 12 + (entry.id % 8),
  humidity: 40 + (entry.id % 15),
  isLearnPercent: entry.change > 0 ? '入库后料面尚未稳定\n结果仅供参考' : null,
})

/**
 * Requests about a slip carry only the measurement's id, so the silo is found by searching every
 * history.
 */
function logOf(world: World, logId: unknown) {
  const silo =
    silos(world).find(({ history }) => history.some(({ id }) => id === Number(logId))) ??
    refuse('测量记录不存在')
  return { silo, entry: byId(silo.history, logId) }
}

export default defineHandlers(({ farm }) => {
  farm.post<ReportQuery>('/api/granary/reportByTimeList', ({ world, body }) => {
    const silo = siloById(world, body.towerId)
    return pageOfRows(
      within(silo, body.type, body.time, body.endTime).map((entry) => rowOf(silo, entry)),
      body,
    )
  })

  farm.get('/api/granary/addAndUseStatistics', ({ world, query }) =>
    flowOf(
      within(siloById(world, query.granaryId), query.type, query.time ?? query.startTime, query.endTime),
    ),
  )

  farm.get('/api/granary/reportTimeList', ({ world, query }) => {
    const silo = siloById(world, query.granaryId)
    // An empty start falls through to the end time, and with neither sent dayjs takes today. Spans
    // are returned oldest first; the first measurement of all has no predecessor, so its span
    // starts and ends at the same time.
    return measuredIn(silo, dayjs(query.startTime || query.endTime).format(DATE))
      .map((entry) => ({ preLogTime: timeBefore(silo, entry) ?? entry.time, logTime: entry.time }))
      .reverse()
  })

  // A stock that has fallen cannot have been only filled, or left alone.
  farm.get('/api/granary/showHaveOut', ({ world, query }) => logOf(world, query.logId).entry.change >= 0)

  farm.post('/api/granary/saveBdWeight/check', ({ world, body }) => {
    const { change } = logOf(world, body.logId).entry
    // A fall counts as nothing delivered. For a change of 32.5 a slip of 30 passes, being 2.5 off;
    // for -4.2 a slip of 6 fails, being 6 off. Exactly 5 still passes.
    const checkStatus = Math.abs(Number(body.bdWeight) - Math.max(0, change)) <= TOLERANCE
    return { checkStatus, msg: checkStatus ? null : '磅单重与测量变化量相差较大，是否继续录入？' }
  })

  farm.post('/api/granary/saveBdWeight', ({ world, body }) => {
    const { silo, entry } = logOf(world, body.logId)
    // An entry that already has its slip is refused here too, since only an open one can be next.
    if (entry !== nextToEnter(silo)) refuse('请依次录入磅单重')
    entry.slip = Number(body.bdWeight)
    // Saving alters two rows: this one now has its amounts, and the next open one may now be
    // entered. After the last open entry only one row is returned.
    return [entry, nextToEnter(silo)].flatMap((changed) => (changed ? rowOf(silo, changed) : []))
  })
})
