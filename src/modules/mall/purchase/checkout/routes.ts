import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'mall/pages/goods/order_confirm/index',
    title: '提交订单',
    page: () => import('./ConfirmOrderPage.vue'),
  },
])
