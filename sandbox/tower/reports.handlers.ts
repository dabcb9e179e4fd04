/*
 * Reports what was added to and used from a tower over a period, as totals and as a paged list,
 * for two tower families. Both routes pick their measurements through the same function, so they
 * cover the same period; the list can then be narrowed to additions or use.
 */
import type { ReportQuery } from '@/network/http/farm-api/devices.types'
import { defineHandlers } from '../core/handlers'
import { isBetween, pageOfRows } from '../core/helpers'
import { proTowerById } from '../tower-pro/towers'
import { measuredIn, totalsOf, towerById, type Measurement, type StoredTower } from './towers'

/**
 * Only the "default" type uses endTime. A month cuts "2024-05-17" to "2024-05", and other types
 * match the given time as the beginning of the measurement's time.
 */
function measurementsFor(tower: StoredTower, { type, time, endTime }: ReportQuery) {
  if (type === 'default')
    return tower.history.filter((measurement) => isBetween(measurement.time, time, endTime))
  return measuredIn(tower, type === 'month' ? time.slice(0, 7) : time)
}

/** The row status that each `way` keeps; any other keeps all. */
const STATUS_OF_WAY: Record<string, number> = { 1: 1, 0: -1 }

/** Each family's rows name their measurement in their own way. */
const FAMILIES = [
  { key: 'tower', find: towerById, headOf: ({ time }: Measurement) => ({ dayStr: time }) },
  {
    key: 'towerPro',
    find: proTowerById,
    headOf: ({ id, time, ticket }: Measurement) => ({
      logId: id,
      time,
      bdWeightString: ticket?.toFixed(2) ?? null,
    }),
  },
]

export default defineHandlers(({ farm }) => {
  for (const { key, find, headOf } of FAMILIES) {
    farm.post<ReportQuery>(`/api/${key}/reportByTime`, ({ world, body }) => {
      const { added, used } = totalsOf(measurementsFor(find(world, body.towerId), body))
      return { addTotal: added.toFixed(2), useTotal: used.toFixed(2) }
    })

    farm.post<ReportQuery & { way: string }>(`/api/${key}/reportByTimeList`, ({ world, body }) => {
      // A change of -0.62 gives status -1, "0.00" added and "0.62" used; no change gives status 0.
      const rows = measurementsFor(find(world, body.towerId), body).map((measurement) => ({
        ...headOf(measurement),
        status: Math.sign(measurement.change),
        variationAddString: Math.max(0, measurement.change).toFixed(2),
        variationString: Math.max(0, -measurement.change).toFixed(2),
        surplusString: measurement.surplus.toFixed(2),
      }))
      // Without a known way each status is compared with itself, so rows with status 0 appear only
      // in the unfiltered list.
      return pageOfRows(
        rows.filter(({ status }) => status === (STATUS_OF_WAY[body.way] ?? status)),
        body,
      )
    })
  }
})
