import { mallRequest } from '../mall-client'
import type { MallPage, MallPaging } from './types'

export interface PointsFigures {
  /** The balance; then all that was gained, all that was spent, and what is frozen. */
  integral?: number
  settledIntegral?: number
  useIntegral?: number
  freezeIntegral?: number
}

export const POINTS_GAINED = 1

export interface PointsRecord {
  title: string
  updateTime?: string
  /** Anything but `POINTS_GAINED` was spent. */
  type: number
  integral: number
}

export interface SignInfo {
  signDateList?: string[] | null
  /** Days in a row. */
  signDayNum?: number
  /** What a day's sign-in brings. */
  integral?: number
  experience?: number
  /** HTML. */
  signRule?: string
  /** This very request signed the user in. */
  isTip?: boolean
}

export interface SignRecord {
  mark: string
  date: string
}

export const getPointsFigures = () => mallRequest.get<PointsFigures>('user/center/my/integral')
export const getPointsRecords = (paging: MallPaging) =>
  mallRequest.get<MallPage<PointsRecord>>('user/center/integral/list', paging)
/** Asking is what records the day's sign-in. The month is "YYYY-MM". */
export const getSignInfo = (month: string) => mallRequest.get<SignInfo>('sign/page/info', { month })
export const getSignRecords = (paging: MallPaging) =>
  mallRequest.get<MallPage<SignRecord>>('sign/record/list', paging)
