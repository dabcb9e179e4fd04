/*
 * Keeps a farm's back-fat measurements, where a record is one round: a day, an operator and the
 * pigs graded in it. The seeded list is shared by both routes, one filtering and sorting it, the
 * other appending to it. Grades arrive as codes and are stored as names, both in the record and on
 * the pig itself.
 */
import { lookUp } from '@/common/code-tables'
import type { BackfatForm, BackfatRecord } from '@/network/http/farm-api/production/transfers.types'
import { DICTIONARIES } from '../../common/dictionaries'
import { defineHandlers } from '../../core/handlers'
import { contains, cycle, daysAgo, isBetween, slicePage, times } from '../../core/helpers'
import { defineFarmState } from '../farm-state'
import { findPig } from '../herd/events'
import { herdOf } from '../herd/index'
import { SEX } from '../herd/model'
import { presentPigs } from '../herd/views'
import { newestFirst } from '../herd/young-leaves'

const gradeName = (value: unknown) => lookUp(DICTIONARIES.back_fat_value ?? {}, value)

const measurements = defineFarmState((herd): BackfatRecord[] => {
  const sows = presentPigs(herd).filter(({ type }) => type === SEX.sow)
  // Rounding down gives each round a full four sows, none of them twice: 11 sows make 2 rounds and
  // leave 3 out, fewer than 4 make none, and 20 or more make 5.
  return times(Math.min(5, Math.floor(sows.length / 4)), (round) => ({
    measureTime: daysAgo(3 + round * 7),
    count: 4,
    operatorName: herd.nameOf(cycle([3, 1], round)),
    backFatDetailList: sows.slice(round * 4, round * 4 + 4).map(({ earNumber }, index) => ({
      earNumber,
      valueName: gradeName(cycle([3, 2, 3, 4], index)),
      remark: index === 1 ? '每日加料0.3kg' : undefined,
    })),
  }))
})

export default defineHandlers(({ farm }) => {
  farm.get('/api/back_fat_record/page', (call) => {
    const { startTime, endTime, earNumber } = call.query
    // One matching pig is enough to keep a round, which is then returned with its whole list.
    const found = measurements(call).filter(
      ({ measureTime, backFatDetailList }) =>
        isBetween(measureTime, startTime, endTime) &&
        backFatDetailList?.some((pig) => contains(pig.earNumber, earNumber)),
    )
    return slicePage(
      newestFirst(found, ({ measureTime }) => measureTime),
      call.query,
    ).rows
  })

  farm.post<BackfatForm>('/api/back_fat_record/add', (call) => {
    const [herd, { body }] = [herdOf(call), call]
    const backFatDetailList = body.backFatDetailList.map(({ pigBreedingId, value, remark }) => {
      const pig = findPig(herd, pigBreedingId)
      // The pig carries the grade submitted last, whatever its `measureTime`; earlier grades
      // remain in the records.
      pig.backFatName = gradeName(value)
      return { earNumber: pig.earNumber, valueName: pig.backFatName, remark }
    })
    measurements(call).push({
      measureTime: body.measureTime,
      count: backFatDetailList.length,
      operatorName: herd.nameOf(body.operatorId),
      backFatDetailList,
    })
  })
})
