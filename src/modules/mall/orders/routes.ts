import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'mall/pages/goods/order_list/index',
    title: '我的订单',
    page: () => import('./list/OrderList.vue'),
  },
  {
    path: 'mall/pages/goods/order_details/index',
    title: '订单详情',
    page: () => import('./details/OrderDetails.vue'),
  },
  {
    path: 'mall/pages/goods/virtual_order_details/index',
    title: '订单详情',
    page: () => import('./details/VirtualOrderDetails.vue'),
  },
])
