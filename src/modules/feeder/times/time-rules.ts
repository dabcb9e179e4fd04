// The feeding times of one day. They read "HH:mm", and are never compared around midnight.
import type { Amount } from '@/network/http/farm-api/feeder/hosts.types'
import type { Problem } from '@/page-kit'

const MINUTES_BETWEEN_STARTS = 40

export interface Span {
  start?: string
  end?: string
}

function minutesOf(time: string) {
  const [hours, minutes] = time.split(':')
  return Number(hours) * 60 + Number(minutes)
}

/** Only starts are compared, so windows may overlap. Rows without a start yet do not count. */
export const spacingProblem = (start: string, otherStarts: readonly string[]): Problem =>
  otherStarts.some(
    (other) => !!other && Math.abs(minutesOf(other) - minutesOf(start)) < MINUTES_BETWEEN_STARTS,
  ) && '饲喂时间之间最少间隔40分钟'

/** What speaks against a window whose `picked` side has just been set. It must last more than `longerThan` minutes. */
export function spanProblem({ start, end }: Span, picked: keyof Span, longerThan = 0): Problem {
  if (!start || !end) return
  const length = minutesOf(end) - minutesOf(start)
  if (length <= 0) return picked === 'start' ? '开始时间不能大于等于结束时间' : '结束时间不能小于等于开始时间'
  return length <= longerThan && `时间段间隔不能小于${longerThan}分钟`
}

export const isWholeShare = (text: string) => /^\d+$/.test(text) && Number(text) >= 1 && Number(text) <= 100

/** The sum is rounded, since 33.4 + 33.3 + 33.3 misses 100 in binary. */
export const makeWholeDay = (shares: readonly Amount[]) =>
  Number(shares.reduce<number>((sum, share) => sum + Number(share), 0).toFixed(6)) === 100

export const sharesProblem = (shares: readonly Amount[]): Problem =>
  !makeWholeDay(shares) && '累计饲喂比例不等于100%，请重新设置饲喂比例'
