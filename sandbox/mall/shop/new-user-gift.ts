import type { GiftCoupon } from '@/network/http/mall-api/coupons'
import type { Account } from '../../accounts/directory'
import { byId } from '../../core/helpers'
import { defineState, type World } from '../../core/world'
import { coupons, hold } from './coupons'
import { customerOf } from './customers'

/** The accounts that have yet to sign in to the mall for the first time. */
const strangers = defineState(() => new Set(['newadmin']))

/** Gives a new user their coupons, once: the mall's usual ones, at a better amount. */
export function grantNewUserGift(world: World, account: Account): GiftCoupon[] {
  if (!strangers(world).delete(account.loginName)) return []
  const gift = [1, 3, 4].map((id) => {
    const usual = byId(coupons(world), id)
    return hold({ ...usual, id: 100 + id, name: '新人专享券', money: 2 * usual.money }, world.nextId())
  })
  customerOf(world, account).coupons.push(...gift)
  return gift.map((coupon) => ({ ...coupon, useStartTime: coupon.startTime, useEndTime: coupon.endTime }))
}
