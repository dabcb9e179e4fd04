/*
 * Keeps what each fattening group ate on a given day. The record lists and the total read the
 * farm's stored intakes, while the list of groups still to be recorded starts from the current
 * stock and leaves out those with an intake on that day. Adding uses the same test, so both sides
 * have to agree on the stock id and on how a day is written.
 */
import type { PigFeedEntry, PigFeedRecord } from '@/network/http/farm-api/production/fattening.types'
import { defineHandlers, refuse, type Call } from '../../core/handlers'
import { contains, pageOfList } from '../../core/helpers'
import type { FarmCall } from '../farm-state'
import { herdOf } from '../herd/index'
import { newestFirst } from '../herd/young-leaves'
import { fatteningRecords, groupOfStock, intakeOf, rounded, stockRows } from './records'

const BASE = '/api/pig-feed-management'

/**
 * Works on stock rows as well as on intakes, since both carry the group's name and its house.
 */
const searched = <Row extends PigFeedRecord>(rows: Row[], { query }: Call) =>
  rows.filter(
    (row) => contains(row.groupName, query.pigGroupName) && contains(row.pigHouse, query.pigHouseName),
  )

/**
 * Days are compared as text, so a differently written date would not match. Without a day nothing
 * matches, and `not-add` then lists all the groups found.
 */
const isRecorded = (call: FarmCall, stockId: number, day?: string) =>
  fatteningRecords(call).intakes.some((row) => row.pigPorkStockId === stockId && row.feedTimeStr === day)

export default defineHandlers(({ farm }) => {
  farm.get(BASE, (call) =>
    pageOfList(
      newestFirst(searched(fatteningRecords(call).intakes, call), (row) => row.feedTimeStr),
      call.query,
    ),
  )

  farm.get(`${BASE}/total_consumption`, (call) =>
    rounded(
      searched(fatteningRecords(call).intakes, call).reduce((sum, row) => sum + row.actualFeedIntake, 0),
    ),
  )

  farm.get(`${BASE}/not-add`, (call) => {
    const groups = searched(stockRows(call), call)
      .filter(({ id }) => !isRecorded(call, id, call.query.feedTime))
      .map(({ id, groupName, pigHouse, porkNumber, dayAge, estimateTotalWeight }) => ({
        pigPorkStockId: id,
        groupName,
        pigHouse,
        porkNumber,
        dayAge,
        estimateTotalWeight,
      }))
    return pageOfList(groups, call.query)
  })

  farm.post<PigFeedEntry[]>(`${BASE}/add`, (call) => {
    const herd = herdOf(call)
    // The rows are all built before the push below, so one refused group means that nothing from
    // the request is stored.
    const rows = call.body.map(({ pigPorkStockId, feedTime, actualFeedIntake }) => {
      const group = groupOfStock(herd, pigPorkStockId)
      if (isRecorded(call, pigPorkStockId, feedTime)) refuse(`猪群${group.name}当天已有采食记录`)
      return intakeOf(herd, group, feedTime, Number(actualFeedIntake))
    })
    fatteningRecords(call).intakes.push(...rows)
  })
})
