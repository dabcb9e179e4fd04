/*
 * Declares the routes for applying as a shop, listing past applications and reading one in detail,
 * with components loaded on demand.
 */
import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'mall/pages/users/settled/index', title: '商户入驻', page: () => import('./ApplicationPage.vue') },
  {
    path: 'mall/pages/merchant/application_record/index',
    title: '申请记录',
    page: () => import('./ApplicationRecords.vue'),
  },
  {
    path: 'mall/pages/merchant/application_detail/index',
    title: '申请详情',
    page: () => import('./ApplicationDetail.vue'),
  },
])
