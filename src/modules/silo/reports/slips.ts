import { formatDate } from '@/common/dates'
import { orDash } from '@/common/values'
import type { SiloReportRow } from '@/network/http/farm-api/silo/silos.types'

/** What happened in a silo between two measurements. */
export interface PeriodStatus {
  name: string
  haveOut: boolean
  /** Feed went in, so there is a slip with a weight. */
  weighed: boolean
}

export const IN_AND_OUT: PeriodStatus = { name: '边入边出', haveOut: true, weighed: true }

const STATUSES: PeriodStatus[] = [
  { name: '单次入库', haveOut: false, weighed: true },
  IN_AND_OUT,
  { name: '无变化', haveOut: false, weighed: false },
  { name: '单次出库', haveOut: true, weighed: false },
]

/** The platform says whether the interval can have passed with nothing taken out. */
export const offeredStatuses = (mayHaveNoOut: boolean) =>
  STATUSES.filter(({ haveOut }) => haveOut || mayHaveNoOut)

const moment = (time?: string | null) => orDash(formatDate(time, 'MM-DD HH:mm:ss'))

export const intervalText = ({ preDayStr, dayStr }: SiloReportRow, endOnly = false) =>
  endOnly ? moment(dayStr) : `${moment(preDayStr)}~${moment(dayStr)}`
