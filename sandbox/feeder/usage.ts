import type { HostDataSum } from '@/network/http/farm-api/feeder/hosts.types'
import { cycle, daysAgo, times } from '../core/helpers'
import type { StoredFeeder } from './hosts'

/** A sow's day, in kg. */
const RATION = { feed: 6, water: 24 }

export const rounded = (amount: number) => Number(amount.toFixed(4))

/** Today and the last week of some feeders together, in kg. */
export function usageOf(feeders: readonly StoredFeeder[]) {
  const busy = feeders.filter(({ sowId }) => sowId)
  const target = (kind: keyof typeof RATION) =>
    rounded(busy.reduce((sum, feeder) => sum + (feeder.target ?? RATION)[kind], 0))
  const today = (kind: keyof typeof RATION) => rounded(feeders.reduce((sum, feeder) => sum + feeder[kind], 0))
  const week = (kind: keyof typeof RATION) =>
    times(7, (day) => ({
      time: daysAgo(6 - day),
      value:
        day === 6
          ? today(kind)
          : rounded(busy.length * RATION[kind] * cycle([0.78, 0.85, 0.82, 0.94, 0.9, 0.97], day)),
    }))
  return {
    targetFeed: target('feed'),
    targetWater: target('water'),
    todayActualFeed: today('feed'),
    todayActualWater: today('water'),
    weekUsageFeed: week('feed'),
    weekUsageWater: week('water'),
  } satisfies HostDataSum
}
