import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'mall/pages/goods/after_sales_type/index',
    title: '售后类型',
    fromOutside: async (address) => (await import('./from-outside')).namedLine(address),
    page: () => import('./AfterSalesKinds.vue'),
  },
  {
    path: 'mall/pages/goods/goods_return/index',
    title: '售后退款',
    fromOutside: async (address) => (await import('./from-outside')).namedRefund(address),
    page: () => import('./RefundForm.vue'),
  },
  {
    path: 'mall/pages/goods/user_return_list/index',
    title: '售后列表',
    page: () => import('./AfterSalesList.vue'),
  },
  {
    path: 'mall/pages/goods/refund_details/index',
    title: '售后详情',
    page: () => import('./RefundDetails.vue'),
  },
  {
    path: 'mall/pages/goods/returns_and_refunds/index',
    title: '退货退款',
    fromOutside: false,
    page: () => import('./ReturnForm.vue'),
  },
])
