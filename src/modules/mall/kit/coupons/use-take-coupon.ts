import { doReceiveCoupon, type Coupon } from '@/network/http/mall-api/coupons'
import { useAction } from '@/page-kit'
import { showError, showToast, withWaiting } from '@/runtime'
import { requireLogin } from '../toggles'

/** Takes a coupon of a list, and marks it there as held. */
export const useTakeCoupon = () =>
  useAction(async (coupon: Coupon) => {
    if (!requireLogin()) return
    if (!(await withWaiting('加载中...', doReceiveCoupon(coupon.id)).catch(showError))) return
    coupon.isUse = coupon.isUserReceive = true
    showToast('领取成功')
  })
