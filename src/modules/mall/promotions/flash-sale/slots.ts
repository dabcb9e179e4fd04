import { SaleStatus } from '@/common/mall-codes'
import type { SeckillSlot } from '@/network/http/mall-api/promotions'

/** The index of the slot to open with: the one under way or next, else one further off, else the last. */
export function firstSlot(slots: readonly Pick<SeckillSlot, 'status'>[]): number {
  const near = slots.findIndex(({ status }) => status === SaleStatus.Running || status === SaleStatus.Coming)
  const later = slots.findIndex(({ status }) => status === SaleStatus.Later)
  return [near, later].find((index) => index >= 0) ?? slots.length - 1
}

/** The slot as it stands now: one that has begun or ended since it was read says so. */
export function slotAt(now: number, slot: SeckillSlot): SeckillSlot {
  if (slot.status === SaleStatus.Ended || now < slot.startTimeStamp) return slot
  return { ...slot, status: now < slot.endTimeStamp ? SaleStatus.Running : SaleStatus.Ended }
}

/** What a slot counts down to, in Unix seconds. One that has ended has no countdown. */
export function countdownOf({ status, startTimeStamp, endTimeStamp }: SeckillSlot) {
  if (status === SaleStatus.Ended) return
  return status === SaleStatus.Running
    ? { desc: '距本场结束', datatime: endTimeStamp / 1000 }
    : { desc: '距本场开始', datatime: startTimeStamp / 1000 }
}
