/*
 * Declares the routes for personal information and the profile, with components loaded on demand.
 */
import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'mall/pages/users/user_setting/index',
    title: '个人信息',
    page: () => import('./PersonalInfo.vue'),
  },
  { path: 'mall/pages/users/user_info/index', title: '个人资料', page: () => import('./ProfilePage.vue') },
])
