/*
 * Declares the routes for points, daily sign-in and its records. Links have to spell "user_sgin"
 * as the paths do.
 */
import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'mall/pages/merchant/user_integral/index',
    title: '积分详情',
    page: () => import('./PointsDetail.vue'),
  },
  { path: 'mall/pages/merchant/user_sgin/index', title: '签到', page: () => import('./DailySignIn.vue') },
  {
    path: 'mall/pages/merchant/user_sgin_list/index',
    title: '签到记录',
    page: () => import('./SignRecords.vue'),
  },
])
