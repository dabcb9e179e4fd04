import dayjs, { type ConfigType } from 'dayjs'
import { hasValue } from './values'

export const DATE = 'YYYY-MM-DD'
export const DATE_TIME = 'YYYY-MM-DD HH:mm:ss'

/** A missing or unreadable date gives empty text: never today, never "Invalid Date". */
export function formatDate(moment: ConfigType, pattern = DATE): string {
  return hasValue(moment) && dayjs(moment).isValid() ? dayjs(moment).format(pattern) : ''
}

export const formatDateTime = (moment: ConfigType) => formatDate(moment, DATE_TIME)

export const today = () => dayjs().format(DATE)

/** The birthday of a pig that is so many days old today. Unlike its age, it still holds tomorrow. */
export const birthOf = (ageToday?: number) =>
  hasValue(ageToday) ? formatDate(dayjs().subtract(ageToday, 'day')) : undefined

/** How old in days a pig was on a day, given its birthday. */
export const ageOn = (day: string, birth?: string) =>
  birth ? Math.max(0, dayjs(day).diff(birth, 'day')) : undefined
