// The herd statistics: a row for each month of the range, then one for all of it.
import dayjs from 'dayjs'
import { formatDate, today } from '@/common/dates'
import type * as Rows from '@/network/http/farm-api/production/statistics.types'
import { defineHandlers, refuse, type Call } from '../../core/handlers'
import { times } from '../../core/helpers'
import { stockOf } from '../dashboard/dashboard.handlers'
import type { FarmCall } from '../farm-state'
import { herdOf } from '../herd/index'
import { DUE, SEX, STATUS, type Herd, type HerdEvent } from '../herd/model'
import { LEAVE } from '../herd/stock-movements'
import { presentPigs } from '../herd/views'
import { daysBetween, percent, ratio, sumOf, tally, type Days, type Stage, type Tally } from './tally'

/** These endpoints take the farm from the body. */
const farmOf = ({ world, body, account }: Call<Rows.StatisticsQuery>): FarmCall => ({
  world,
  farmId: account.farmIds.find((id) => id === Number(body.farmIds[0])) ?? refuse('请选择猪场'),
})

/**
 * The first and last months are cut to the range: 10 January to 5 March gives 10 to 31 January,
 * all of February, and 1 to 5 March. Counting from the start of the first month matters, since
 * only one full month lies between 10 January and 5 March and the row for March would be lost.
 */
function monthsOf({ startTime, endTime }: Days) {
  const first = dayjs(startTime).startOf('month')
  return times(dayjs(endTime).diff(first, 'month') + 1, (index) => {
    const month = first.add(index, 'month')
    // Dates are compared as text, which works because the format puts the year first, then the
    // month.
    const last = formatDate(month.endOf('month'))
    return { startTime: index ? formatDate(month) : startTime, endTime: last < endTime ? last : endTime }
  })
}

const sows = (herd: Herd) => presentPigs(herd).filter(({ type }) => type === SEX.sow)

/**
 * The herd's size on a day is its sow entries less its leavings up to and including that day. The
 * average is the mean of the two ends, so 40 sows at the start and 44 at the end give 42; changes
 * in between do not show.
 */
function averageSows({ herd, days }: Tally) {
  const on = (day: string) => {
    const until = herd.events.filter(({ pig, date }) => pig.type === SEX.sow && date <= day)
    return sumOf(until, ({ kind }) => (kind === 'entry' ? 1 : kind === 'leave' ? -1 : 0))
  }
  return (on(days.startTime) + on(days.endTime)) / 2
}

/** What became of a sow after this event: her events from there until her next mating, that one included. */
function sequel(herd: Herd, event: HerdEvent): HerdEvent[] {
  // This needs `herd.events` in order of time, and the very event object from that list: a copy
  // would not be found, and the search would then start from the first event.
  const later = herd.events.slice(herd.events.indexOf(event) + 1).filter(({ pig }) => pig === event.pig)
  // The next mating is kept so that the time from weaning to mating can be measured. What follows
  // it belongs to that mating, and would otherwise be counted twice.
  const nextMating = later.findIndex(({ kind }) => kind === 'mating')
  return nextMating < 0 ? later : later.slice(0, nextMating + 1)
}

/** Counts those of the events whose sequel holds one that passes the test. */
const countFollowed =
  (herd: Herd, events: HerdEvent[]) => (test: (later: HerdEvent, days: number) => boolean) =>
    events.filter((event) =>
      sequel(herd, event).some((later) => test(later, daysBetween(event.date, later.date))),
    ).length

const leftBy = (type: number) => (event: HerdEvent) => event.kind === 'leave' && event.type === type
/**
 * The status is read from after the check, so it is the outcome of the check that counts.
 */
const found = (status: number) => (event: HerdEvent) =>
  event.kind === 'check' && event.after.pigStatus === status
/**
 * Sales are put under `otherNum`, as the result has no field for them.
 */
const sowsLeft = (count: ReturnType<typeof countFollowed>) => ({
  deathNum: count(leftBy(LEAVE.death)),
  eliminateNum: count(leftBy(LEAVE.cull)),
  otherNum: count(leftBy(LEAVE.other)) + count(leftBy(LEAVE.sale)),
})
/**
 * The status before an event began at `before.statusTime`, so this gives the nursing days for
 * weanings, and the wait since weaning for matings of weaned sows.
 */
const daysInState = (events: HerdEvent[]) =>
  sumOf(events, ({ before, date }) => daysBetween(before.statusTime, date))

/**
 * `dfm` is what remains: 20 matings with 15 `fm`, 2 `fq` and 1 `sw` leave 2. One mating can count
 * under two outcomes, as when a sow is found returned and then culled, so the remainder is kept
 * from going below 0.
 */
function outcomes(herd: Herd, matings: HerdEvent[]): Record<Rows.MatingOutcome, number> {
  const count = countFollowed(herd, matings)
  const ended = {
    fm: count(({ kind }) => kind === 'farrowing'),
    fq: count(found(STATUS.returned)),
    kh: count(found(STATUS.empty)),
    lc: count(found(STATUS.aborted)),
    sw: count(leftBy(LEAVE.death)),
    tt: count(leftBy(LEAVE.cull)),
  }
  return {
    pz: matings.length,
    ...ended,
    dfm: Math.max(0, matings.length - sumOf(Object.values(ended), Number)),
  }
}

/**
 * Growth is what came less what went on and what left for any reason in `LEAVE`: 100 came, 90 went
 * on and 4 left gives 6. What goes on from one stage is part of what comes into the next.
 */
function flow(stage: Stage, { born, weaned, entered, toFattening, toReserve, left }: Tally) {
  const [came, wentOn] = (
    {
      suckling: [born.hz, weaned],
      nursery: [weaned + entered('nursery'), toFattening],
      fattening: [entered('fattening'), toReserve],
    } as const
  )[stage]
  return { came, wentOn, growth: came - wentOn - sumOf(Object.values(LEAVE), (type) => left(stage, type)) }
}

/** The stock is worked back from today's. */
function survival(stage: Stage, counted: Tally, call: FarmCall) {
  const { piggy, child, hog } = stockOf(counted.herd)
  // This tally runs to today even when the period ended earlier, because the stock that is known
  // is today's.
  const since = tally(call, { startTime: counted.days.startTime, endTime: today() })
  // With 120 animals now and a growth of 30 since the period began, the period started with 90.
  // Should the events not account for the stock, the figure stops at 0.
  const startNum = Math.max(
    0,
    { suckling: piggy, nursery: child, fattening: hog }[stage] - flow(stage, since).growth,
  )
  const { came, wentOn, growth } = flow(stage, counted)
  const [deathNumber, eliminateNumber] = [counted.left(stage, LEAVE.death), counted.left(stage, LEAVE.cull)]
  // The closing stock adds the period's own growth to the opening one. The live rate takes off
  // deaths and culls but not sales or animals that went on: 90 at the start, 30 come and 6 dead is
  // 114 out of 120.
  return {
    came,
    wentOn,
    startNum,
    salesNumber: counted.left(stage, LEAVE.sale),
    deathNumber,
    eliminateNumber,
    // The fattening table has no line of its own for the pigs that went on.
    otherNumber: counted.left(stage, LEAVE.other) + (stage === 'fattening' ? wentOn : 0),
    endNum: Math.max(0, startNum + growth),
    liveRate: percent(Math.max(0, startNum + came - deathNumber - eliminateNumber), startNum + came),
  }
}

export default defineHandlers(({ farm }) => {
  // These tables show the herd as it stands, so the period in the body is not used. A farm without
  // sows gets no row, which also keeps the shares from being taken of 0.
  const ofSowsNow = <Row>(path: string, record: (states: { parity: number; pigStatus: number }[]) => Row) =>
    farm.post<Rows.StatisticsQuery>(`/api/analysis/${path}`, (call) => {
      const states = sows(herdOf(farmOf(call))).map(({ state }) => state)
      return states.length ? [record(states)] : []
    })

  // `figures` is run afresh for each period, so it must depend on the tally it is given and not on
  // an earlier row.
  const byMonth = <Row>(
    path: string,
    figures: (counted: Tally, call: FarmCall) => Row,
    totalLabel = '合计',
  ) =>
    farm.post<Rows.StatisticsQuery>(`/api/analysis/${path}`, (call) => {
      const [farmCall, { startTime, endTime }] = [farmOf(call), call.body]
      const row = (month: string, days: Days) => ({ month, ...figures(tally(farmCall, days), farmCall) })
      // A farm that has no houses gets an empty table instead of rows of zeros.
      if (!herdOf(farmCall).houses.length) return []
      // The last row is tallied over the whole range and not added up from the months, since
      // averages and rates cannot be summed.
      return [
        ...monthsOf(call.body).map((days) => row(days.startTime.slice(0, 7), days)),
        row(totalLabel, { startTime, endTime }),
      ]
    })
  const inBlocks = <Row>(path: string, figures: (counted: Tally, call: FarmCall) => Row) =>
    byMonth(path, figures, '小计')

  ofSowsNow<Rows.ParityRecord>('parity-distribution', (states) => {
    // Parities 0 to 7 have fields of their own, and the ninth takes the rest: a sow at parity 11
    // is cut to 8 and counted in `numOver7`.
    const fields = times(9, (parity) => {
      const name = parity > 7 ? 'Over7' : parity
      const count = states.filter((state) => Math.min(state.parity, 8) === parity).length
      return [
        [`num${name}`, count],
        [`percentage${name}`, percent(count, states.length)],
      ]
    })
    return Object.fromEntries(fields.flat())
  })

  // Reserve sows have no column, so they are taken off the total as well.
  ofSowsNow<Rows.CurrentStockRecord>('curHand', (states) => {
    const count = (status: number) => states.filter(({ pigStatus }) => pigStatus === status).length
    return {
      hybridization: count(STATUS.mated),
      empty: count(STATUS.empty),
      reLove: count(STATUS.returned),
      abortion: count(STATUS.aborted),
      gestation: count(STATUS.pregnant),
      lactation: count(STATUS.nursing),
      weaning: count(STATUS.weaned),
      total: states.length - count(STATUS.reserve),
    }
  })

  byMonth<Rows.AverageStockRow>('averageHand', (counted) => ({ averageHand: averageSows(counted) }))

  byMonth<Rows.DeathsAndCullsRow>('death-eliminate-analysis', (counted) => {
    const [deathNum, eliminateNum] = [counted.left('sow', LEAVE.death), counted.left('sow', LEAVE.cull)]
    // The share is of the average number of sows in the period, not of those present at its end,
    // and is sent as text with its sign.
    const share = (count: number) => `${percent(count, averageSows(counted))}%`
    return {
      deathNum,
      eliminateNum,
      deathPercentage: share(deathNum),
      eliminatePercentage: share(eliminateNum),
    }
  })

  byMonth<Rows.MatingAnalysisRow>('hybridization', ({ events }) => {
    const from = (status: number) =>
      events('mating').filter(({ before }) => before.pigStatus === status).length
    const [afterReserve, afterWeaning, sum] = [
      from(STATUS.reserve),
      from(STATUS.weaned),
      events('mating').length,
    ]
    // Matings after return are the remainder, so they take in each status other than reserve and
    // weaned: 30 matings with 5 and 20 of those leave 5.
    return { afterReserve, afterReturnEstrus: sum - afterReserve - afterWeaning, afterWeaning, sum }
  })

  byMonth<Rows.GestationRow>('gravidity', ({ events }) => {
    const litters = events('farrowing')
    // A litter without a mating date counts with the standard length, so the average still divides
    // by all litters.
    const days = sumOf(litters, ({ before, date }) =>
      before.matingDate ? daysBetween(before.matingDate, date) : DUE.farrowing,
    )
    return {
      laborNum: litters.length,
      totalDaysOfLaborNum: days,
      avgPregnancyDays: ratio(days, litters.length),
    }
  })

  // `hb` takes matings of sows at parity 0 and `jc` the others, so together they make up `xj`.
  // Each outcome is joined to its column, as in `fm_hb`. The rate is taken over all matings.
  inBlocks<Rows.FarrowingRateRow>('breedingBirthsRate', ({ herd, events }) => {
    const matings = events('mating')
    const all = outcomes(herd, matings)
    const columns = {
      hb: outcomes(
        herd,
        matings.filter(({ before }) => !before.parity),
      ),
      jc: outcomes(
        herd,
        matings.filter(({ before }) => before.parity),
      ),
      xj: all,
    }
    const fields = Object.entries(columns).flatMap(([column, counts]) =>
      Object.entries(counts).map(([outcome, count]) => [`${outcome}_${column}`, count]),
    )
    return { ...Object.fromEntries(fields), fml: percent(all.fm, all.pz) }
  })

  inBlocks<Rows.FarrowingStatisticsRow>('birthStatistics', ({ events, born }) => {
    // `jz` is taken out because its total goes under another name, `jzjzs`. It stays in `born`, so
    // it still gets its figure for each litter, as `wjzjz`.
    const [ws, { jz, ...others }] = [events('farrowing').length, born]
    const perLitter = Object.entries(born).map(([kind, count]) => [`wjz${kind}`, ratio(count, ws)])
    return { ws, jzjzs: jz, jzjzb: percent(jz, born.zcz), ...others, ...Object.fromEntries(perLitter) }
  })

  inBlocks<Rows.OestrusRateRow>('estrus-rate', ({ herd, events }) => {
    const [weanedNum, count] = [events('weaning').length, countFollowed(herd, events('weaning'))]
    // The windows of 0 to 7, 8 to 15 and 16 or more days do not overlap, and a sequel holds one
    // mating at most, so a weaning falls into no more than one of them.
    const matedWithin = (from: number, to: number) =>
      count(({ kind }, days) => kind === 'mating' && days >= from && days <= to)
    return {
      weanedNum,
      mating7days: matedWithin(0, 7),
      mating7to15days: matedWithin(8, 15),
      mating15days: matedWithin(16, Infinity),
      ...sowsLeft(count),
      mating7daysRate: percent(matedWithin(0, 7), weanedNum),
    }
  })

  byMonth<Rows.MatingIntervalRow>('numberOfDaysBetweenWeaningAndLove', ({ events }) => {
    // Sows mated from another status are left out, since their time in that status is not a wait
    // after weaning.
    const matings = events('mating').filter(({ before }) => before.pigStatus === STATUS.weaned)
    const totalDays = daysInState(matings)
    return { totalDays, number: matings.length, avgDays: ratio(totalDays, matings.length) }
  })

  inBlocks<Rows.PregnancyRateRow>('pregnancy-rate', ({ herd, events }) => {
    const [matingNumber, count] = [events('mating').length, countFollowed(herd, events('mating'))]
    // A mating with a pregnant check by day 35 counts here, even if a later check says the same.
    // Subtracting this from all matings found pregnant leaves those first found so after day 35.
    const inTime = count((later, days) => found(STATUS.pregnant)(later) && days <= 35)
    return {
      matingNumber,
      pregnancyIn35days: inTime,
      pregnancyOut35days: count(found(STATUS.pregnant)) - inTime,
      returnNum: count(found(STATUS.returned)),
      empty: count(found(STATUS.empty)),
      abortion: count(found(STATUS.aborted)),
      ...sowsLeft(count),
      pregnancyOut35daysRate: percent(inTime, matingNumber),
    }
  })

  inBlocks<Rows.WeaningAnalysisRow>('weaned-analysis', ({ events, weaned }) => {
    const litters = events('weaning')
    // The averages use the unrounded weight; `toFixed` shapes just the column that shows it. The
    // weaning age is averaged over litters, so a large litter weighs no more than a small one.
    const weight = sumOf(litters, ({ weanedWeight }) => weanedWeight)
    return {
      weanedWS: litters.length,
      weanedNumber: weaned,
      weanedWeight: weight.toFixed(1),
      wjWeanedNumber: ratio(weaned, litters.length),
      wjWeanedWeight: ratio(weight, litters.length),
      singleWeight: ratio(weight, weaned),
      avgWeanedAge: ratio(daysInState(litters), litters.length),
    }
  })

  // The names differ because each table calls the animals that came and went on by its own fields.
  // The fattening entry has no fourth name.
  for (const [path, stage, cameField, wentOnField] of [
    ['survivalRateBeforeWeaning', 'suckling', 'birthNum', 'tobyNum'],
    ['conservationSurvivalRate', 'nursery', 'inNum', 'toFatNum'],
    ['pork-live-rate', 'fattening', 'inNum'],
  ] as const)
    inBlocks<Rows.SurvivalRow>(path, (counted, call) => {
      const { came, wentOn, ...row } = survival(stage, counted, call)
      // Spreading an undefined `wentOnField` adds nothing, so no stray field appears for
      // fattening; its figure is already within `otherNumber`.
      return { ...row, [cameField]: came, ...(wentOnField && { [wentOnField]: wentOn }) }
    })

  byMonth<Rows.LactationRow>('suckling-period', ({ events }) => {
    const [weanedNumber, lactationDays] = [events('weaning').length, daysInState(events('weaning'))]
    return { weanedNumber, lactationDays, avgLactationDays: ratio(lactationDays, weanedNumber) }
  })

  byMonth<Rows.ProductivityRow>('sowProductivity', (counted) => {
    const { days, events, weaned, left } = counted
    // Both end days count, hence the added 1. An average of 100 sows over 73 days is 20 sow-years,
    // which puts periods of any length on a yearly footing.
    const sowYears = (averageSows(counted) * (daysBetween(days.startTime, days.endTime) + 1)) / 365
    const lsy = ratio(events('farrowing').length, sowYears)
    // Each litter in a year is taken to fill `DUE.farrowing` plus `DUE.weaning` days, and the rest
    // of the 365 are `npd`. Without sows the result is 0 and not a full year; many litters cannot
    // push it below 0.
    return {
      npd: sowYears && Math.max(0, Math.round(365 - lsy * (DUE.farrowing + DUE.weaning))),
      lsy,
      psy: ratio(weaned, sowYears),
      msy: ratio(left('fattening', LEAVE.sale), sowYears),
    }
  })
})
