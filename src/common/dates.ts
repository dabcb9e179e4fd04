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

/** How old in days a pig was on an earlier day, given its age today. */
export const ageOn = <Age extends number | undefined>(day: string, ageToday: Age) =>
  ageToday && Math.max(0, ageToday - dayjs().diff(day, 'day'))
