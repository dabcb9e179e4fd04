/*
 * Declares the coupon page's route, whose component loads on demand.
 */
import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'mall/pages/users/user_coupon/index', title: '我的优惠券', page: () => import('./MyCoupons.vue') },
])
