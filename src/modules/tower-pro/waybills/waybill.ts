import type { Id } from '@/common/values'
import type {
  WaybillAssignment,
  WaybillEntry,
  WaybillInfo,
} from '@/network/http/farm-api/tower-pro/waybills.types'

/** The lengths of a number's three runs of digits, which "_" joins. */
export const NUMBER_PARTS = [10, 5, 4]

export const isWaybillNumber = (text: string) => text.length === 21 && text.includes('_')

/** The waybill with its first material, the only one that is assigned, laid over it. */
export const mergeWaybill = ({
  entries,
  ...waybill
}: WaybillInfo): Omit<WaybillInfo, 'entries'> & WaybillEntry => ({
  ...waybill,
  ...entries?.[0],
})

/** Whatever else the platform sent with the waybill travels back. */
export function assignmentOf(waybill: WaybillInfo, ids: Id[]): WaybillAssignment {
  const { id, name, ...rest } = mergeWaybill(waybill)
  return {
    ...rest,
    feedType: name,
    feedTypeId: id,
    ids,
    lastUpdateTime: rest.lastUpTime,
    weighingTime: rest.createTime,
  }
}
