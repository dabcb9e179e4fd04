// The farm's income and expenditure.
import { Settlement } from '@/common/farm-codes'
import type { Id } from '@/common/values'
import type { FinanceForm } from '@/network/http/farm-api/production/finance.types'
import { cycle, daysAgo, times } from '../../core/helpers'
import { defineFarmState } from '../farm-state'
import { subjectNamed } from './subjects'

/**
 * What the form holds, together with what the farm adds when the entry is booked.
 */
export interface Booking extends FinanceForm {
  id: number
  createBy: Id
  createTime: string
  /**
   * Set when the booking came from another record; the delete handler refuses such entries.
   */
  sourceId: number | null
}

const MONTHS_BOOKED = 14

/** What recurs each month: subject, quantity, unit price and product. */
const ROUTINE: [string, number, number, string?][] = [
  ['肥猪销售', 5200, 15.6],
  ['母猪料', 6, 3700, '哺乳母猪料'],
  ['水电费', 1, 4300],
  ['仔猪销售', 620, 31],
  ['育肥料', 11, 3250, '育肥前期料'],
  ['疫苗', 60, 38, '口蹄疫灭活疫苗'],
  ['人工工资', 1, 18000],
  ['粪肥销售', 1, 0],
]

/**
 * A farm without houses starts with an empty ledger. Otherwise the 8 routine items over 14 months
 * give 112 bookings.
 */
export const ledger = defineFarmState((herd): Booking[] =>
  times(herd.houses.length ? MONTHS_BOOKED : 0, (month) =>
    ROUTINE.map(([name, quantity, unitPrice, productName], index): Booking => {
      const { id, type, dataType } = subjectNamed(name)
      // The factor varies by month and item: 5200 at 15.6 makes 81120 in the latest month, and
      // 4160 makes 64896 in the one before. A quantity of 1 rounds back to 1 under all five
      // factors, so wages stay at 18000.
      const numberWeight = Math.round(quantity * cycle([1, 0.8, 1.15, 0.7, 1.05], month + index * 2))
      const amount = Math.round(numberWeight * unitPrice)
      // A month counts as 30 days here. The eight items fall 1 to 22 days back within it, so none
      // is dated today.
      const occurTime = daysAgo(month * 30 + index * 3 + 1)
      // Only in the latest month are some items still being settled: those at index 1, 4 and 7.
      // Sales of fattened pigs get a source id, which marks them as made from another record.
      return {
        id: herd.nextId(),
        occurTime,
        createTime: `${occurTime} 16:${10 + index * 6}:00`,
        createBy: cycle([1, 2], index),
        sourceId: name === '肥猪销售' ? herd.nextId() : null,
        incomeExpenditureType: dataType,
        incomeExpenditureTypeStatus: month || index % 3 !== 1 ? Settlement.Settled : Settlement.Settling,
        financialBaseConfigId: id,
        dataType: type,
        ...{ productName, numberWeight, unitPrice },
        totalPrices: amount,
        realTransactionAmount: amount,
      }
    }),
  ).flat(),
)
