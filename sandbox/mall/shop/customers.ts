/*
 * Keeps one record per account and creates it when first asked for. Callers get the stored object
 * itself and change it in place, so a coupon pushed or a shop followed in one request is seen by
 * the next.
 */
import type { Account } from '../../accounts/directory'
import { byId } from '../../core/helpers'
import { defineState, type World } from '../../core/world'
import { coupons, hold, type HeldCoupon } from './coupons'

/** What the mall keeps for an account. */
export interface Customer {
  /** In yuan. */
  balance: number
  /** Points. */
  integral: number
  isPaidMember: boolean
  coupons: HeldCoupon[]
  /**
   * Holds numbers, and a Set does not match '2' with 2, so ids from a path must be converted
   * first.
   */
  followedShopIds: Set<number>
  collectedProductIds: Set<number>
}

const customers = defineState(() => new Map<number, Customer>())

export function customerOf(world: World, { id }: Pick<Account, 'id'>): Customer {
  // The starting values are built only if the map has no record. Account 7 gets its two coupons
  // under the ids 710 and 711, which differ from those of other accounts.
  const customer = customers(world).get(id) ?? {
    balance: 5000,
    integral: 2600,
    isPaidMember: false,
    coupons: [10, 11].map((couponId) => hold(byId(coupons(world), couponId), id * 100 + couponId)),
    followedShopIds: new Set([2]),
    collectedProductIds: new Set([5, 13]),
  }
  customers(world).set(id, customer)
  return customer
}
