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

/**
 * The one `chosen` may be missing, as the 31st is in June. It then stands in for the nearest, and comes back with the next
 * month: see `pickNumbers`.
 */
function numbers(from: number, to: number, unit: string, chosen?: Id): Option[] {
  const nearest = Math.min(to, Math.max(from, Number(chosen)))
  return Array.from({ length: to - from + 1 }, (_, index) => {
    const number = String(from + index).padStart(2, '0')
    return { value: from + index === nearest ? String(chosen) : number, label: number + unit }
  })
}

/** As `pickWheel`, for wheels of `numbers`. It answers those that the user sees. */
async function pickNumbers(options: WheelOptions): Promise<string[] | undefined> {
  const chosen = await pickWheel(options)
  const labelOf = (wheel: Option<Id>[], index: number) =>
    wheel.find(({ value }) => value === chosen?.[index])?.label ?? ''
  return chosen && options.columns(chosen).map((wheel, index) => labelOf(wheel, index).slice(0, -1))
}

const dayWheels = (firstYear: number, lastYear: number, [year, month, day]: readonly Id[]) => [
  numbers(firstYear, lastYear, '年'),
  numbers(1, 12, '月'),
  numbers(1, dayjs(`${year}-${month}-01`).daysInMonth(), '日', day),
]

/** For a day too far back to leaf to in a calendar. Answers "YYYY-MM-DD". */
export async function pickBirthday(value: string): Promise<string | undefined> {
  const thisYear = dayjs().year()
  const columns = (chosen: readonly Id[]) => dayWheels(thisYear - 100, thisYear, chosen)
  return (await pickNumbers({ title: '选择日期', columns, value: value.split('-') }))?.join('-')
}

/**
 * Answers "YYYY-MM". The wheels run from two years back to forty ahead, but a month still to come is refused with a
 * toast, and answers nothing.
 */
export async function pickMonth(value: string): Promise<string | undefined> {
  const now = dayjs()
  const [firstYear, lastYear, thisMonth] = [now.year() - 2, now.year() + 40, now.month() + 1]
  const columns = ([year, month]: readonly Id[]) => [
    numbers(firstYear, lastYear, '年'),
    numbers(
      Number(year) === firstYear ? thisMonth : 1,
      Number(year) === lastYear ? thisMonth : 12,
      '月',
      month,
    ),
  ]
  const month = (await pickNumbers({ title: '选择月份', columns, value: value.split('-') }))?.join('-')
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
  const parts = await pickNumbers({ title, columns, value: start })
  return parts && `${parts.slice(0, 3).join('-')} ${parts.slice(3).join(':')}`
}
