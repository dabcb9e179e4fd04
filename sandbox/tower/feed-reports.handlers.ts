// Feed reports, and the bills of lading that are booked against them.
import { sameId, type Id } from '@/common/values'
import type {
  FeedReport,
  NewFeedReport,
  NewPickBill,
  OpenReport,
  PickBill,
} from '@/network/http/farm-api/tower/workbench.types'
import { FARM } from '../accounts/directory'
import { defineHandlers, refuse, type Call } from '../core/handlers'
import { byId, contains, cycle, daysAgo, is, isBetween, pageOfRows, removeById, times } from '../core/helpers'
import { defineState, type World } from '../core/world'
import { feedTypes, tonnes } from './towers'

type StoredReport = FeedReport & { farmId: number }
/**
 * The baseId is the report's id. The details must stand in the order of the report's feeds,
 * because picked weights are matched by place and not by name.
 */
type StoredBill = NewPickBill & { id: number; farmId: number }

/**
 * Joins prefix, date without dashes and the last three digits of the id: BL, 2024-03-05 and 1027
 * give BL20240305027.
 */
const numbered = (prefix: string, date: string, id: Id) =>
  `${prefix}${date.replaceAll('-', '')}${String(id).slice(-3)}`
/**
 * Brings both kinds of report to one list, so that a place means the same everywhere. A fat
 * report's single feed has place 0, and a report with neither gives an empty list.
 */
const feedsOf = ({ fat, breedingList }: NewFeedReport) => (fat ? [fat] : (breedingList ?? []))

/**
 * Seeds and posted reports both pass through here. The id is drawn first because the number is
 * made from it.
 */
function filed(world: World, farmId: number, report: NewFeedReport): StoredReport {
  const id = world.nextId()
  return { ...report, id, farmId, number: numbered('BL', report.reportDate, id) }
}

/** Newest first, as are the bills. */
const reports = defineState((world) =>
  Object.values(FARM).flatMap((farmId) =>
    times(18, (index) => {
      const feed = (offset: number) => {
        const { id, name } = cycle(feedTypes(world), index + offset)
        return { feedId: id, name, weight: cycle([12, 8.5, 15, 6], index + offset) }
      }
      const reportDate = daysAgo(1 + index * 2)
      const fat = { ...feed(2), handTotal: 860 - index * 10, predictSellDay: 10, appetite: 2.8 }
      // Rows go round in threes: two breeding feeds, then one, then a fat report, whose total
      // weight is that of its only feed.
      return filed(
        world,
        farmId,
        index % 3 === 2
          ? { reportType: 1, reportDate, fat, weight: fat.weight }
          : { reportType: 0, reportDate, breedingList: times(2 - (index % 3), feed) },
      )
    }),
  ),
)

/**
 * Reports date from 1, 3, 5… days ago, so each farm's newest gets no bill and stays open in full.
 * The others have half of each feed picked up: 12 tonnes give a pickWeight of "6".
 */
const bills = defineState((world) =>
  reports(world)
    .filter(({ reportDate }) => reportDate < daysAgo(2))
    .map((report): StoredBill => ({
      id: world.nextId(),
      farmId: report.farmId,
      baseId: report.id,
      reportType: report.reportType,
      pickDate: report.reportDate,
      details: feedsOf(report).map(({ name, weight }) => ({
        name,
        weightInput: weight,
        mayWeight: weight,
        pickWeight: String(weight / 2),
      })),
    })),
)

/**
 * The id may come from a stored report or, as text, from the URL, hence sameId.
 */
const billsOf = (world: World, reportId: unknown) =>
  bills(world).filter(({ baseId }) => sameId(baseId, reportId))

/** The tonnes picked up of a report's feed, by the feed's place in the report. */
const picked = (world: World, report: FeedReport, place: number) =>
  tonnes(
    billsOf(world, report.id).reduce((sum, { details }) => sum + Number(details[place]?.pickWeight ?? 0), 0),
  )

/**
 * Used weights are summed from the bills at each request and never written back to the report. The
 * outer usedWeight covers place 0 alone. Selling 840 head in 10 days gives 84 a day.
 */
const reportRow = (world: World, report: FeedReport): FeedReport => ({
  ...report,
  usedWeight: picked(world, report, 0),
  breedingList: report.breedingList?.map((feed, place) => ({
    ...feed,
    usedWeight: picked(world, report, place),
  })),
  fat: report.fat && {
    ...report.fat,
    predictSellHandDay: Math.round(report.fat.handTotal / report.fat.predictSellDay),
  },
})

/**
 * What is left of each feed: 12 tonnes with 6 picked up leave a mayWeight of 6. The rows keep the
 * report's order, on which the check of a new bill relies.
 */
const openFeeds = (world: World, report: FeedReport) =>
  feedsOf(report).map(({ name, weight }, place) => ({
    name,
    weightInput: weight,
    mayWeight: tonnes(weight - picked(world, report, place)),
  }))

const matches = ({ query }: Call, number: string, date: string) =>
  contains(number, query.number) && isBetween(date, query.startTime, query.endTime)

const reportsFor = (call: Call) =>
  reports(call.world).filter(
    ({ farmId, reportType, number, reportDate }) =>
      farmId === call.farmId && is(reportType, call.query.reportType) && matches(call, number, reportDate),
  )

export default defineHandlers(({ farm }) => {
  farm.get('/api/feedBase/list', (call) =>
    pageOfRows(
      reportsFor(call).map((report) => reportRow(call.world, report)),
      call.query,
    ),
  )

  // The void keeps the list's new length, which unshift returns, out of the reply.
  farm.post<NewFeedReport>(
    '/api/feedBase',
    ({ world, farmId, body }) => void reports(world).unshift(filed(world, farmId, body)),
  )

  farm.delete('/api/feedBase/:id', ({ world, params }) => {
    // Bills hold only the report's id and places in it, so a report must outlive its bills.
    if (billsOf(world, params.id).length) refuse('该报料单已有提货记录，不能删除')
    removeById(reports(world), params.id)
  })

  farm.get('/api/pickBase/reportList', (call) => {
    // Reports with nothing left in any feed drop out before paging, so the pages are cut from open
    // reports alone.
    const open = reportsFor(call)
      .map(
        (report) =>
          ({
            id: report.id,
            number: report.number,
            reportType: report.reportType,
            details: openFeeds(call.world, report),
          }) satisfies OpenReport,
      )
      .filter(({ details }) => details.some(({ mayWeight }) => mayWeight > 0))
    return pageOfRows(open, call.query)
  })

  farm.get('/api/pickBase/list', (call) => {
    // A bill's number isn't stored, so it is made before the search can match it. The baseId in
    // this reply is the bill's own id, the one the delete route takes, not that of the report.
    const found = bills(call.world)
      .filter(({ farmId }) => farmId === call.farmId)
      .map(({ id, pickDate, details }): PickBill => ({
        baseId: id,
        number: numbered('TH', pickDate, id),
        pickDate,
        details,
      }))
      .filter(({ number, pickDate }) => matches(call, number, pickDate))
    return pageOfRows(found, call.query)
  })

  farm.post<NewPickBill>('/api/pickBase/', ({ world, farmId, body }) => {
    const open = openFeeds(world, byId(reports(world), body.baseId, '报料单不存在'))
    // Picking up exactly what is left is allowed: with 6 tonnes open, 6 passes and 6.1 is refused.
    // A feed missing from the body gives NaN, which is never greater, and picked later counts it
    // as 0.
    if (open.some(({ mayWeight }, place) => Number(body.details[place]?.pickWeight) > mayWeight))
      refuse('提货重量不能大于可提量')
    bills(world).unshift({ ...body, id: world.nextId(), farmId })
  })

  // The bill's weight is available again at once, since open amounts are summed from the remaining
  // bills.
  farm.delete('/api/pickBase/:id', ({ world, params }) => void removeById(bills(world), params.id))
})
