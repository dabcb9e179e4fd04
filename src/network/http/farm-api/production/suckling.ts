import type { Id } from '@/common/values'
import { get, getAt, post } from '../operations'
import type { Page, PageAndSize, Paging, Period } from '../types'
import type { HeadCount } from './herd.types'
import type {
  Fostering,
  FosteringForm,
  FosteringQuery,
  PigletLeave,
  PigletLeaveForm,
  PigPiggy,
} from './suckling.types'

export default {
  /** Page of sows with suckling piglets. */
  getPiggyList: get<Page<PigPiggy>, PageAndSize & { earNumber?: string }>('/api/pig-piggy'),
  /** The piglets of that list. */
  getPagePigPiggySum: get<HeadCount, { earNumber?: string }>('/api/pig-piggy/pagePigPiggySum'),
  /** Page of fostering records (piglets moved between sows). */
  getPiggyTransferList: get<Page<Fostering>, FosteringQuery>('/api/pig-piggy/transfer-new'),
  doAddPiggyTransfer: post<unknown, FosteringForm>('/api/pig-piggy/transfer-new'),
  /** Page of piglet leave records. */
  getPiggyLeaveList: get<Page<PigletLeave>, Paging & Period & { earNumber?: string; leaveType?: Id }>(
    '/api/pig-piggy-leave/event-refactor',
  ),
  doAddPiggyLeave: post<unknown, PigletLeaveForm>('/api/pig-piggy-leave/leave-refactor'),
  /** One piglet leave record with photos. */
  getPiggyLeaveDetail: getAt<PigletLeave>('/api/pig-piggy-leave/detail/'),
}
