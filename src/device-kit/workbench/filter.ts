import { openPopup } from '@/runtime'
import FilterSheet from './FilterSheet.vue'

/** What the sheet holds. What was not chosen is empty. */
export interface Filter {
  startDate: string
  endDate: string
  inputValue: string
}

export interface Period {
  startTime: string
  endTime: string
}

export interface FilterOptions {
  /** What the fields hold when the sheet opens. */
  initial?: Partial<Filter>
  /** Adds a text field under this title. */
  inputSearchTitle?: string
  inputSearchPlaceholder?: string
  maxlength?: number
  /** The left button is "重置" and answers a filter without fields. Otherwise it cancels. */
  cancelIsReset?: boolean
  /** Refuses the end date until there is a start. Without it, each date limits the other. */
  startFirstText?: string
  /** A tap outside does not close the sheet. */
  persistent?: boolean
}

/** Resolves with nothing when the sheet is cancelled or dismissed. */
export const askFilter = (options: FilterOptions) => openPopup<Partial<Filter>>(FilterSheet, { options })

/** A filter's dates as a query sends them: one that was not chosen is left out. */
export function periodOf(
  { startDate, endDate }: Partial<Filter>,
  { withTimes = false } = {},
): Partial<Period> {
  return {
    ...(startDate && { startTime: withTimes ? `${startDate} 00:00:00` : startDate }),
    ...(endDate && { endTime: withTimes ? `${endDate} 23:59:59` : endDate }),
  }
}
