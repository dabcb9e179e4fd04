// Entries by week, and the sums of a month or a year.
import dayjs from 'dayjs'
import { formatDate, today } from '@/common/dates'
import { IncomeExpenditureType } from '@/common/farm-codes'
import { sameId } from '@/common/values'
import type {
  Composition,
  FinanceEntry,
  FinanceForm,
  MonthProfit,
  YearProfit,
} from '@/network/http/farm-api/production/finance.types'
import { defineHandlers, refuse, type Call } from '../../core/handlers'
import {
  byId,
  is,
  isBetween,
  newestFirst,
  now,
  pageOfRows,
  removeOwn,
  times,
  toCents,
} from '../../core/helpers'
import type { FarmCall } from '../farm-state'
import { sumOf } from '../statements/tally'
import { ledger, type Booking } from './ledger'
import { SUBJECT_TREE, subjectOf } from './subjects'

const { Income, Expenditure } = IncomeExpenditureType
/**
 * The position in the list is the status code, so the order must not change.
 */
const STATUS_NAMES = ['未结算', '已结算', '结算中']

/**
 * Sunday is day 0, so it goes back (0 + 6) % 7 = 6 days to its Monday, while Monday itself goes
 * back 0.
 */
const mondayOf = (day: string) => dayjs(day).subtract((dayjs(day).day() + 6) % 7, 'day')
const weekOf = ({ occurTime }: Booking) => formatDate(mondayOf(occurTime))

/** A week counts in the year of its Thursday. */
function weekNumber(monday: string) {
  // A year's first Thursday falls on one of its first seven days. On the 7th, 6 days have passed
  // since the start, which gives week 1; on the 8th, 7 days give week 2.
  const thursday = dayjs(monday).add(3, 'day')
  return Math.floor(thursday.diff(thursday.startOf('year'), 'day') / 7) + 1
}

const ofType = (bookings: Booking[], type: number) =>
  bookings.filter(({ incomeExpenditureType }) => sameId(incomeExpenditureType, type))
/**
 * Prices are turned into numbers first, so that any held as text are added and not joined.
 */
const moneyOf = (bookings: Booking[]) => toCents(sumOf(bookings, ({ totalPrices }) => Number(totalPrices)))

/**
 * Both query strings and request bodies come through here, so `isZero` is compared as text: false
 * and 'false' both hide bookings with a total of 0. If it is left out, they stay.
 */
const found = (call: FarmCall, filter: Record<string, unknown>) =>
  newestFirst(ledger(call), ({ occurTime }) => occurTime).filter(
    (booking) =>
      isBetween(booking.occurTime, filter.startTime, filter.endTime) &&
      is(booking.incomeExpenditureType, filter.incomeExpenditureType) &&
      is(booking.incomeExpenditureTypeStatus, filter.incomeExpenditureTypeStatus) &&
      (String(filter.isZero) !== 'false' || Number(booking.totalPrices) > 0),
  )

const describe = (booking: Booking): FinanceEntry => ({
  ...booking,
  type: booking.dataType,
  incomeExpenditureTypeName: sameId(booking.incomeExpenditureType, Income) ? '收入' : '支出',
  incomeExpenditureTypeStatusStr: STATUS_NAMES[Number(booking.incomeExpenditureTypeStatus)] ?? '',
  financialBaseConfigName: subjectOf(booking.financialBaseConfigId).path,
  realTransactionTotalAmount: booking.realTransactionAmount,
})

/**
 * The period is a year or a month and serves as both start and end, so `isBetween` has to take it
 * as covering all of its days. The status filter from the query applies even when another month is
 * passed in.
 */
const during = (call: Call, period = call.query.date) =>
  found(call, { startTime: period, endTime: period, incomeExpenditureTypeStatus: call.query.status })

/**
 * Adds up the bookings by subject name, the largest sum first. Subjects that share a name fall
 * into one part, and a period without bookings gives null in place of an empty list.
 */
function composition(call: Call, type: number): Composition {
  const bookings = ofType(during(call), type)
  const nameOf = (booking: Booking) => subjectOf(booking.financialBaseConfigId).dataName
  const parts = [...new Set(bookings.map(nameOf))].map((typeName) => ({
    typeName,
    money: moneyOf(bookings.filter((booking) => nameOf(booking) === typeName)),
  }))
  return {
    total: moneyOf(bookings),
    monthDataVOList: parts.length ? parts.sort((a, b) => b.money - a.money) : null,
  }
}

/**
 * The ratio is profit to expenditure: an income of 150 against 100 spent gives a profit of 50 and
 * a ratio of 0.5. With nothing spent it is 0, which avoids dividing by zero.
 */
function balance(bookings: Booking[]) {
  const spent = moneyOf(ofType(bookings, Expenditure))
  const profit = toCents(moneyOf(ofType(bookings, Income)) - spent)
  return { profit, ratio: spent ? Number((profit / spent).toFixed(4)) : 0 }
}

export default defineHandlers(({ farm }) => {
  farm.get('/api/financial_base_config/select_list', () => SUBJECT_TREE)

  farm.get('/api/general_financial_data/page-out', (call) => {
    const bookings = found(call, call.query)
    // The bookings arrive newest first and a set keeps the order of first appearance, so the
    // latest week leads.
    const weeks = [...new Set(bookings.map(weekOf))].map((weekStart) => {
      const ofWeek = bookings.filter((booking) => weekOf(booking) === weekStart)
      const [expenditureNum, incomeNum] = [Expenditure, Income].map((type) => ofType(ofWeek, type).length)
      return { weekStart, week: weekNumber(weekStart), total: ofWeek.length, expenditureNum, incomeNum }
    })
    return pageOfRows(weeks, call.query)
  })

  farm.post('/api/general_financial_data/page-in', (call) => {
    // `weekStart` comes from the weekly list and is compared as text, so both sides depend on the
    // format that `weekOf` gives.
    const bookings = found(call, call.body).filter((booking) => weekOf(booking) === call.body.weekStart)
    return pageOfRows(bookings.map(describe), call.body)
  })

  farm.post<FinanceForm>('/api/general_financial_data/add', (call) => {
    const { body, world, account } = call
    // A subject belongs to either income or expenditure; a mismatch would count the money on the
    // wrong side of the balance.
    if (!sameId(subjectOf(body.financialBaseConfigId).dataType, body.incomeExpenditureType))
      refuse('科目与收支类型不符')
    // The fields set here come after the body and so replace any values sent under the same names.
    // Having no source is what lets the entry be deleted later.
    ledger(call).push({
      ...body,
      id: world.nextId(),
      createBy: account.id,
      createTime: now(),
      sourceId: null,
    })
  })

  farm.delete('/api/general_financial_data/delete/:id', (call) => {
    // A booking with a source was made from another record, so it is refused before the removal is
    // tried.
    if (byId(ledger(call), call.params.id).sourceId) refuse('由其他记录生成的数据不能删除')
    removeOwn(ledger(call), call.params.id, call.account.id)
  })

  for (const [name, type] of [
    ['income', Income],
    ['expenditure', Expenditure],
  ] as const) {
    farm.get(`/api/general_financial_data/statistics/year/${name}`, (call) => composition(call, type))
    farm.get(`/api/general_financial_data/statistics/month/${name}`, (call): Composition => ({
      ...composition(call, type),
      nearly6MonthVOS: times(6, (index) => {
        // Runs from five months back up to the chosen month, so the oldest comes first: July gives
        // February to July.
        const month = formatDate(dayjs(call.query.date).subtract(5 - index, 'month'), 'YYYY-MM')
        return { month, moneyByMonth: moneyOf(ofType(during(call, month), type)) }
      }),
    }))
  }

  farm.get('/api/general_financial_data/statistics/month/profits', (call): MonthProfit => {
    const figures = balance(during(call))
    // Null means that the result is exactly even; otherwise the flag tells gain from loss.
    return { ...figures, flag: figures.profit ? figures.profit > 0 : null }
  })

  farm.get('/api/general_financial_data/statistics/year/profits', (call): YearProfit => {
    const bookings = during(call)
    // Months are compared with today's date as text. The current month is the beginning of that
    // date and so sorts before it and stays, while later months drop out.
    const months = times(12, (index) => `${call.query.date}-${String(index + 1).padStart(2, '0')}`)
      .filter((month) => month <= today())
      .map((month) => ({ month, ...balance(during(call, month)) }))
    return { total: balance(bookings).profit, statisticsMonthTotalVOList: bookings.length ? months : null }
  })
})
