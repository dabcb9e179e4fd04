import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'feed-tower-pro/pages/order-input/order-input',
    title: '料塔pro扫码识别运单',
    page: () => import('./OrderInput.vue'),
  },
  {
    path: 'feed-tower-pro/pages/order-info/order-info',
    title: '料塔pro运单信息',
    page: () => import('./OrderInfo.vue'),
  },
  {
    path: 'feed-tower-pro/pages/order-record/order-record',
    title: '料塔pro运单记录',
    page: () => import('./OrderRecords.vue'),
  },
  {
    path: 'feed-tower-pro/pages/order-detail/order-detail',
    title: '料塔pro运单详情',
    page: () => import('./OrderDetail.vue'),
  },
])
