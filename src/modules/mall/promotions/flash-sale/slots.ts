import type { SeckillSlot } from '@/network/http/mall-api/promotions'

export const SlotStatus = { Ended: 0, Running: 1, Coming: 2, Later: 3 } as const

/** The index of the slot to open with: the one under way or next, else one further off, else the last. */
export function firstSlot(slots: readonly Pick<SeckillSlot, 'status'>[]): number {
  const near = slots.findIndex(({ status }) => status === SlotStatus.Running || status === SlotStatus.Coming)
  const later = slots.findIndex(({ status }) => status === SlotStatus.Later)
  return [near, later].find((index) => index >= 0) ?? slots.length - 1
}

/** What a slot counts down to, in Unix seconds. One that has ended has no countdown. */
export function countdownOf({ status, startTimeStamp, endTimeStamp }: SeckillSlot) {
  if (status === SlotStatus.Ended) return
  return status === SlotStatus.Running
    ? { desc: '距本场结束', datatime: endTimeStamp / 1000 }
    : { desc: '距本场开始', datatime: startTimeStamp / 1000 }
}
