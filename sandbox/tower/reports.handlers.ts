import type { ReportQuery, ReportRow } from '@/network/http/farm-api/tower/towers.types'
import { defineHandlers } from '../core/handlers'
import { isBetween, pageOfRows } from '../core/helpers'
import type { World } from '../core/world'
import { measuredIn, totalsOf, towerById } from './towers'

function measurementsFor(world: World, { towerId, type, time, endTime }: ReportQuery) {
  const tower = towerById(world, towerId)
  if (type === 'default')
    return tower.history.filter((measurement) => isBetween(measurement.time, time, endTime))
  return measuredIn(tower, type === 'month' ? time.slice(0, 7) : time)
}

/** The row status that each `way` keeps; any other keeps all. */
const STATUS_OF_WAY: Record<string, number> = { 1: 1, 0: -1 }

export default defineHandlers(({ farm }) => {
  farm.post<ReportQuery>('/api/tower/reportByTime', ({ world, body }) => {
    const { added, used } = totalsOf(measurementsFor(world, body))
    return { addTotal: added.toFixed(2), useTotal: used.toFixed(2) }
  })

  farm.post<ReportQuery & { way: string }>('/api/tower/reportByTimeList', ({ world, body }) => {
    const rows = measurementsFor(world, body).map(({ time, change, surplus }): ReportRow => ({
      dayStr: time,
      status: Math.sign(change),
      variationAddString: Math.max(0, change).toFixed(2),
      variationString: Math.max(0, -change).toFixed(2),
      surplusString: surplus.toFixed(2),
    }))
    return pageOfRows(
      rows.filter(({ status }) => status === (STATUS_OF_WAY[body.way] ?? status)),
      body,
    )
  })
})
