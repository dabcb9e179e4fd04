import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'mall/pages/goods/order_logistics/index',
    title: '发货记录',
    page: () => import('./ParcelsPage.vue'),
  },
  { path: 'mall/pages/goods/send_record/index', title: '发货记录', page: () => import('./ParcelPage.vue') },
  {
    path: 'mall/pages/goods/goods_logistics/index',
    title: '物流信息',
    page: () => import('./TrackingPage.vue'),
  },
])
