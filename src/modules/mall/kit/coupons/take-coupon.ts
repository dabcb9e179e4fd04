import type { Id } from '@/common/values'
import { doReceiveCoupon } from '@/network/http/mall-api/coupons'
import { submit } from '@/page-kit'

/** Takes a coupon on offer. Resolves only once it is held. */
export const takeCoupon = (id: Id) =>
  submit(() => doReceiveCoupon(id), '加载中...', { what: '领取优惠券', to: id, checkIn: '我的优惠券' })
