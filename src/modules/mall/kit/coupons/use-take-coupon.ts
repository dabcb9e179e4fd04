import { doReceiveCoupon, type Coupon } from '@/network/http/mall-api/coupons'
import { submit, useAction } from '@/page-kit'
import { showToast } from '@/runtime'
import { requireLogin } from '../toggles'

/** Takes a coupon of a list, and marks it there as held. */
export const useTakeCoupon = () =>
  useAction(async (coupon: Coupon) => {
    if (!requireLogin()) return
    if (!(await submit(() => doReceiveCoupon(coupon.id), '加载中...', '我的优惠券'))) return
    coupon.isUse = coupon.isUserReceive = true
    showToast('领取成功')
  })
