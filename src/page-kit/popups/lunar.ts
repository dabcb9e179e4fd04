import { SolarDay } from 'tyme4ts'

/** The lunar day as a calendar prints it: the first of a month is the month's name. */
export function lunarText(year: number, month: number, day: number): string {
  const lunar = SolarDay.fromYmd(year, month, day).getLunarDay()
  return lunar.getDay() === 1 ? lunar.getLunarMonth().getName() : lunar.getName()
}
