/*
 * Remembers which goods an account looked at and on what day, starting from samples that are
 * stored only once a visit is noted.
 */
import type { Account } from '../../accounts/directory'
import { daysAgo } from '../../core/helpers'
import { defineState, type World } from '../../core/world'

const KEPT = 100
const SEEN_BEFORE = [5, 13, 2, 9, 16, 21, 24, 11, 30, 18, 26, 8]

const histories = defineState(() => new Map<number, { productId: number; date: string }[]>())

/** What the account looked at, the newest first. */
export const historyOf = (world: World, { id }: Pick<Account, 'id'>) =>
  histories(world).get(id) ??
  SEEN_BEFORE.map((productId, index) => ({ productId, date: daysAgo(1 + 2 * Math.floor(index / 5)) }))

export function noteVisit(world: World, account: Account, productId: number) {
  // Dropping the earlier visit keeps each product in the list once, under its latest date.
  const others = historyOf(world, account).filter((visit) => visit.productId !== productId)
  histories(world).set(account.id, [{ productId, date: daysAgo(0) }, ...others].slice(0, KEPT))
}
