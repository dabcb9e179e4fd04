/*
 * Lists the silos with their stock and feed totals, and handles their settings, removal,
 * hand-entered weight and timed measurements. Reading routes work the figures out from each silo's
 * history through the shared silo functions. Writing routes change the stored silos directly, so
 * the next read shows the result. Live updates and the connection go through the radar functions.
 */
import type { SiloFeedTotals, SiloInfoCard, SiloSettings } from '@/network/http/farm-api/silo/silos.types'
import { defineHandlers, refuse, type Call } from '../core/handlers'
import { byId, contains, daysAgo, pageOfList, removeById, slicePage, times } from '../core/helpers'
import type { World } from '../core/world'
import { measuredIn } from '../tower/towers'
import { sendRefresh, setOnline, signalOf } from './radar'
import {
  flowOf,
  materials,
  siloById,
  siloRecord,
  silos,
  silosOf,
  stockOn,
  sumOf,
  type StoredSilo,
} from './silos'

/**
 * Keeps the saved display order, as filtering doesn't reorder the silos.
 */
const named = ({ world, farmId, query }: Call) =>
  silosOf(world, farmId).filter(({ name }) => contains(name, query.granaryName))

function totalsOn(world: World, farmId: number, date: string): SiloFeedTotals {
  const all = silosOf(world, farmId)
  // Used for the whole farm and again for each raw material, so both are counted alike: flows from
  // that day's measurements, stock as it stood on the date.
  const figures = (some: StoredSilo[]) => ({
    ...flowOf(some.flatMap((silo) => measuredIn(silo, date))),
    residualWeight: sumOf(some, (silo) => stockOn(silo, date)),
  })
  const { residualWeight, ...flow } = figures(all)
  // The tonnes that would fit: a volume of 312.4 at a density of 650 gives 203.06. An uncalibrated
  // silo adds 0, and if the sum is 0 the percentage is 0 too, which avoids a division by zero.
  const room = sumOf(all, (silo) => (silo.initVolume * siloRecord(world, silo).density) / 1000)
  return {
    date,
    ...flow,
    totalWeight: residualWeight,
    percentage: room && Math.round((residualWeight / room) * 100),
    feedTypeData: materials(world).flatMap(({ id, name }) => {
      // A raw material that no silo on the farm holds is left out of the list.
      const holding = all.filter(({ feedTypeId }) => feedTypeId === id)
      return holding.length ? { feedType: name, ...figures(holding) } : []
    }),
  }
}

function infoCard(world: World, silo: StoredSilo): SiloInfoCard {
  // The oldest entry, as history is newest first. With no history the card has nulls and no days.
  const emptied = silo.history.at(-1)
  return {
    name: silo.name,
    feedType: siloRecord(world, silo).feedType,
    lastEmptyTime: emptied?.time ?? null,
    emptyAfterAdd: emptied ? flowOf(silo.history).add : null,
    last5DayFeedVos: times(emptied ? 5 : 0, (index) => {
      // Runs from four days ago at index 0 to today at index 4.
      const day = daysAgo(4 - index)
      const { add, use } = flowOf(measuredIn(silo, day))
      return { day, add, used: use, weight: stockOn(silo, day).toFixed(3) }
    }),
  }
}

/**
 * Requests to change or delete a time carry only its own id, so the silo that owns it has to be
 * searched for.
 */
const siloWithTime = (world: World, id: unknown) =>
  silos(world).find(({ taskTimes }) => taskTimes.some((time) => time.id === Number(id))) ??
  refuse('定时任务不存在')

export default defineHandlers(({ farm }) => {
  // The count covers every match, not just the page, so the app can tell whether more follow.
  farm.get('/api/granary/listNew', (call) => ({
    list: slicePage(named(call), call.query).rows.map((silo) => siloRecord(call.world, silo)),
    count: named(call).length,
  }))

  farm.get('/api/granary/feedTotal', ({ world, farmId, query }) =>
    totalsOn(world, farmId, query.date ?? refuse('请选择日期')),
  )

  farm.post<{ id: number }[]>('/api/granary/refreshGranaryData', ({ world, body }) => {
    // Ids that match no silo are passed over, and sendRefresh skips a silo without a radar.
    for (const silo of silos(world)) if (body.some(({ id }) => id === silo.id)) sendRefresh(world, silo)
  })

  farm.get('/api/granary/information', (call) =>
    pageOfList(
      named(call).map((silo) => infoCard(call.world, silo)),
      call.query,
    ),
  )

  farm.get('/api/granary/detail', ({ world, query }) => {
    const silo = siloById(world, query.towerId)
    const deviceStatus = silo.deviceState === 1 ? '待机' : '测量中'
    // Spreading false adds nothing, so an offline silo's answer has neither of these two fields.
    return { ...siloRecord(world, silo), ...(silo.online && { network: signalOf(silo), deviceStatus }) }
  })

  // The density is the raw material's, whatever is sent with it.
  farm.post<SiloSettings>(
    '/api/granary/save',
    ({ world, farmId, body: { id, name, warning, feedTypeId } }) => {
      const silo = siloById(world, id)
      // The silo itself is left out of the comparison, so it can be saved under its present name.
      if (silosOf(world, farmId).some((other) => other !== silo && other.name === name))
        refuse('筒仓名称已存在')
      // An empty or zero raw material becomes null, meaning none is set.
      Object.assign(silo, { name, warning, feedTypeId: Number(feedTypeId) || null })
    },
  )

  // The silo is taken off the list first, but setOnline still works on the removed object: it ends
  // a run under way, with its timer, and announces the lost connection.
  farm.post('/api/granary/del', ({ world, body }) =>
    setOnline(world, removeById(silos(world), body.towerId), false),
  )

  farm.post('/api/granary/saveHotModule', ({ world, body }) => {
    siloById(world, body.towerId).hotModule = Number(body.hotModule)
  })

  farm.post('/api/granary/enterCurrentWeight', ({ world, body }) => {
    const silo = siloById(world, body.towerId)
    // A weight is taken by hand only before calibration; after that the radar's measurements
    // supply it.
    if (silo.initVolume) refuse('筒仓已校准，不能手动录入')
    silo.enteredWeight = Number(body.weight)
  })

  farm.get('/api/task/granary/times', ({ world, query }) => siloById(world, query.towerId).taskTimes)

  farm.post('/api/task/granary', ({ world, body }) => {
    const { taskTimes } = siloById(world, body.id)
    if (taskTimes.length >= 5) refuse('最多设置5个时间点')
    // The new time follows from how many there are: the first is 18:00, the third 20:00 and the
    // fifth, the last allowed, 22:00.
    taskTimes.push({ id: world.nextId(), triggerTime: `${18 + taskTimes.length}:00` })
  })

  farm.post(
    '/api/task/granary/delete',
    ({ world, body }) => void removeById(siloWithTime(world, body.id).taskTimes, body.id),
  )

  farm.get('/api/task/granary/updateTime', ({ world, query: { qrtzId, time } }) => {
    // The right side is worked out before the assignment, so a request without a time is refused
    // and the old one stays.
    byId(siloWithTime(world, qrtzId).taskTimes, qrtzId).triggerTime = time ?? refuse('请选择时间')
  })
})
