import dayjs from 'dayjs'
import type { MaybeRefOrGetter } from 'vue'
import type { Option } from '@/common/code-tables'
import { formatDateTime } from '@/common/dates'
import type { Id } from '@/common/values'
import { openPopup, showToast, type About } from '@/runtime'
import PopupWheel from './PopupWheel.vue'

export interface WheelOptions {
  /** The wheels, given what is now chosen, so that one can depend on another. */
  columns: (values: readonly Id[]) => Option<Id>[][]
  /** Where they stand at first. A ref or getter lets that wait for entries that arrive late. */
  value?: MaybeRefOrGetter<readonly Id[] | undefined>
  title?: string
  /** Shown where there is nothing to choose. @default "暂无数据" */
  emptyText?: string
  /** The record that is changed by the choice. */
  about?: About
  /** @default "确定" */
  confirmText?: string
  /** Adds a button that closes it without an answer. */
  cancelText?: string
  /** Only its own buttons close it. */
  persistent?: boolean
  /** Told where the wheels stand whenever they have turned. */
  onTurn?(values: readonly Id[]): void
}

/** Wheels side by side. It answers the value of each wheel that has any. */
export const pickWheel = (options: WheelOptions) => openPopup(PopupWheel, options)

const numbers = (from: number, to: number, unit: string): Option[] =>
  Array.from({ length: to - from + 1 }, (_, index) => {
    const value = String(from + index).padStart(2, '0')
    return { value, label: value + unit }
  })

const lastDayOf = (year?: Id, month?: Id) => dayjs(`${year}-${month}-01`).daysInMonth()

function dayWheels(firstYear: number, lastYear: number, [year, month, day]: readonly Id[]) {
  const days = numbers(1, lastDayOf(year, month), '日')
  // In a month without it, the 31st stands at the end, and comes back with the next month. It would become the 1st.
  if (Number(day) > days.length) days.push({ ...days.pop()!, value: String(day) })
  return [numbers(firstYear, lastYear, '年'), numbers(1, 12, '月'), days]
}

/** The day that such wheels show. */
const shownDay = ([year, month, day]: readonly Id[]) =>
  [year, month, Math.min(Number(day), lastDayOf(year, month)).toString().padStart(2, '0')].join('-')

/** For a day too far back to leaf to in a calendar. Answers "YYYY-MM-DD". */
export async function pickBirthday(value: string): Promise<string | undefined> {
  const thisYear = dayjs().year()
  const columns = (chosen: readonly Id[]) => dayWheels(thisYear - 100, thisYear, chosen)
  const parts = await pickWheel({ title: '选择日期', columns, value: value.split('-') })
  return parts && shownDay(parts)
}

/**
 * Answers "YYYY-MM". The wheels run from two years back to forty ahead, but a month still to come is refused with a
 * toast, and answers nothing.
 */
export async function pickMonth(value: string): Promise<string | undefined> {
  const now = dayjs()
  const [firstYear, lastYear, thisMonth] = [now.year() - 2, now.year() + 40, now.month() + 1]
  const columns = ([year]: readonly Id[]) => [
    numbers(firstYear, lastYear, '年'),
    numbers(Number(year) === firstYear ? thisMonth : 1, Number(year) === lastYear ? thisMonth : 12, '月'),
  ]
  const month = (await pickWheel({ title: '选择月份', columns, value: value.split('-') }))?.join('-')
  if (!month || month <= now.format('YYYY-MM')) return month
  showToast('选择日期不能大于当前月份')
}

/** Answers "YYYY". The wheel runs so many years `back` and `ahead`; a year to come is refused as in `pickMonth`. */
export async function pickYear(
  value: string,
  { back, ahead }: { back: number; ahead: number },
): Promise<string | undefined> {
  const thisYear = dayjs().year()
  const columns = () => [numbers(thisYear - back, thisYear + ahead, '年')]
  const year = (await pickWheel({ title: '选择年份', columns, value: [value] }))?.join()
  if (!year || Number(year) <= thisYear) return year
  showToast('选择年份不能大于当前年份', { position: 'top' })
}

/** Answers "HH:mm". */
export async function pickTime(
  value?: string | null,
  title = '选择时间',
  about?: About,
): Promise<string | undefined> {
  const columns = () => [numbers(0, 23, '时'), numbers(0, 59, '分')]
  const start = (value || dayjs().format('HH:mm')).split(':').slice(0, 2)
  return (await pickWheel({ title, about, columns, value: start }))?.join(':')
}

/** Answers "YYYY-MM-DD HH:mm", or with `seconds` "YYYY-MM-DD HH:mm:ss". */
export async function pickDateTime(
  value?: string | null,
  { title = '选择时间', seconds = false } = {},
): Promise<string | undefined> {
  const count = seconds ? 6 : 5
  const thisYear = dayjs().year()
  const columns = (chosen: readonly Id[]) =>
    [
      ...dayWheels(thisYear - 10, thisYear + 10, chosen),
      numbers(0, 23, '时'),
      numbers(0, 59, '分'),
      numbers(0, 59, '秒'),
    ].slice(0, count)
  const start = (formatDateTime(value) || formatDateTime(Date.now())).split(/\D/).slice(0, count)
  const parts = await pickWheel({ title, columns, value: start })
  return parts && `${shownDay(parts)} ${parts.slice(3).join(':')}`
}
