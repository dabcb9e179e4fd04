import type { Account } from '../accounts/directory'
import { defineState, type World } from '../core/world'

const recentFarms = defineState(() => new Map<number, number[]>())

/** The farms that the account has worked in lately, the latest first. */
export function recentFarmIds(world: World, { id, farmIds }: Account): number[] {
  return recentFarms(world).get(id) ?? farmIds.slice(0, 2)
}

export function setRecentFarms(world: World, account: Account, farmIds: number[]) {
  recentFarms(world).set(account.id, [...new Set(farmIds)])
}
