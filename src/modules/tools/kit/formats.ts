import { formatDate } from '@/common/dates'

const [MINUTE, HOUR, DAY] = [60, 3600, 86_400]

export const ALARM = { color: 'var(--color-danger)' }

export const shortTime = (moment?: string | null) => formatDate(moment, 'MM-DD HH:mm')

export const precisionOf = (rightPercent?: number | null) => `${(rightPercent ?? 0) / 100}%`

/** A duration in seconds, in nothing larger than minutes. */
export function formatMinutes(seconds?: number | null): string {
  if (!seconds) return '--'
  return seconds > MINUTE ? `${Math.floor(seconds / MINUTE)}min${seconds % MINUTE}s` : `${seconds}s`
}

/** A duration in seconds. A unit is used from just above one of it: an hour is still "60min0s". */
export function formatDuration(seconds?: number | null): string {
  if (!seconds || seconds <= HOUR) return formatMinutes(seconds)
  const [size, unit] = seconds > DAY ? [DAY, 'd'] : [HOUR, 'h']
  const rest = seconds % size
  return `${Math.floor(seconds / size)}${unit}${rest ? formatDuration(rest) : ''}`
}
