export interface TimeLeft {
  days: number
  /** Hours, minutes and seconds, each of at least two digits. */
  clock: string[]
}

/** Without `splitDays` the hours run past 24. */
export function timeLeft(seconds: number, splitDays: boolean): TimeLeft {
  const days = splitDays ? Math.floor(seconds / 86_400) : 0
  const parts = [seconds / 3600 - 24 * days, (seconds / 60) % 60, seconds % 60]
  return { days, clock: parts.map((part) => String(Math.floor(part)).padStart(2, '0')) }
}
