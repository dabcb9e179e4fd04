import type { CentreCoupon } from '@/network/http/mall-api/coupons'
import type { Money } from '@/network/http/mall-api/types'

export const isUsedUp = ({ isLimited, lastTotal }: CentreCoupon) => !!isLimited && lastTotal === 0

/** From 100 on there is no room for trailing zeros. */
export const parsePrice = (amount: Money) => (Number(amount) >= 100 ? Number(amount) : amount)
