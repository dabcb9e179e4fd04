import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'mall/pages/goods/order_payment/index',
    title: '支付订单',
    page: () => import('./PaymentPage.vue'),
  },
  {
    path: 'mall/pages/goods/order_pay_status/index',
    title: '支付结果',
    page: () => import('./PayResultPage.vue'),
  },
  { path: 'mall/pages/goods/alipay_return/alipay_return', page: () => import('./AlipayResultPage.vue') },
  { path: 'mall/pages/goods/alipay_invoke/index', page: () => import('./AlipayInvokePage.vue') },
  {
    path: 'mall/pages/goods/transferAccount/index',
    title: '对公转账',
    page: () => import('./TransferPage.vue'),
  },
  {
    path: 'mall/pages/goods/transferAccount/detail',
    title: '对公转账详情',
    page: () => import('./TransferReceiptPage.vue'),
  },
])
