import type { Coupon } from '@/network/http/mall-api/coupons'
import { useAction } from '@/page-kit'
import { showToast } from '@/runtime'
import { takeCoupon } from './take-coupon'
import { requireLogin } from '../toggles'

/** Takes a coupon of a list, and marks it there as held. */
export const useTakeCoupon = () =>
  useAction(async (coupon: Coupon) => {
    if (!requireLogin()) return
    if (!(await takeCoupon(coupon.id))) return
    coupon.isUse = coupon.isUserReceive = true
    showToast('领取成功')
  })
