import { decimal, type Amount } from '@/common/money'
import type { Prices } from '@/network/http/mall-api/goods'
import type { GlobalData } from '@/store/mall'

type Membership = Pick<GlobalData, 'userIsPaidMember' | 'paidMemberPriceDisplay'>

/** An amount that is there, readable and not 0. */
export const isAmount = (amount: Amount) => !decimal(amount).eq(0)

/** The price that this user pays, and what to say of the members' price: that it is theirs, or what it would be. */
export function shownPrice(goods: Prices, user: Membership): { figure: Amount; note?: 'badge' | 'hint' } {
  if (isAmount(goods.groupPrice)) return { figure: goods.groupPrice }
  if (goods.isPaidMember && user.userIsPaidMember) return { figure: goods.vipPrice, note: 'badge' }
  if (goods.isPaidMember && user.paidMemberPriceDisplay === 'all')
    return { figure: goods.price, note: 'hint' }
  return { figure: goods.price }
}
