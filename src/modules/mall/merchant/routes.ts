import { defineRoutes } from '@/runtime'

const AfterSalesList = () => import('./after-sales/AfterSalesList.vue')

export default defineRoutes([
  { path: 'mall/pages/admin/work/index', title: '工作台', page: () => import('./home/WorkbenchHome.vue') },
  {
    path: 'mall/pages/admin/order/index',
    title: '订单管理',
    page: () => import('./orders/AdminOrderList.vue'),
  },
  { path: 'mall/pages/admin/order/detail', page: () => import('./orders/AdminOrder.vue') },
  {
    path: 'mall/pages/admin/refund/index',
    title: '立即退款',
    page: () => import('./orders/DirectRefund.vue'),
  },
  { path: 'mall/pages/admin/order/send', title: '发货', page: () => import('./shipping/ShippingPage.vue') },
  {
    path: 'mall/pages/admin/logistics/index',
    title: '物流信息',
    page: () => import('./shipping/SentParcels.vue'),
  },
  {
    path: 'mall/pages/admin/logistics/record',
    title: '发货记录',
    page: () => import('./shipping/SentParcel.vue'),
  },
  {
    path: 'mall/pages/admin/logistics/detail',
    title: '发货记录',
    page: () => import('./shipping/ParcelTracking.vue'),
  },
  { path: 'mall/pages/admin/after_sale/index', title: '售后订单', page: AfterSalesList },
  {
    path: 'mall/pages/admin/skipRefund/index',
    title: '售后订单',
    page: AfterSalesList,
    props: { ofOneOrder: true },
  },
  {
    path: 'mall/pages/admin/refundOrderDetail/index',
    page: () => import('./after-sales/AfterSalesDetails.vue'),
  },
  {
    path: 'mall/pages/admin/cancel/index',
    title: '订单核销',
    page: () => import('./write-off/CodeEntry.vue'),
  },
  {
    path: 'mall/pages/admin/cancel/list',
    title: '核销订单',
    page: () => import('./write-off/WriteOffOrder.vue'),
  },
  {
    path: 'mall/pages/admin/cancel/result',
    title: '核销结果',
    fromOutside: false,
    page: () => import('./write-off/WriteOffResult.vue'),
  },
  {
    path: 'mall/pages/admin/goods/index',
    title: '商品管理',
    page: () => import('./goods/GoodsManagement.vue'),
  },
  {
    path: 'mall/pages/admin/goods/specs',
    title: '修改价格/库存',
    page: () => import('./goods/SpecsPage.vue'),
  },
])
