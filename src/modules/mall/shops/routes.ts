import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'mall/pages/merchant/home/index', title: '商户首页', page: () => import('./ShopHome.vue') },
  {
    path: 'mall/pages/merchant/merchant_street/index',
    title: '店铺街',
    page: () => import('./ShopStreet.vue'),
  },
  { path: 'mall/pages/merchant/detail/index', title: '商户详情', page: () => import('./ShopDetails.vue') },
  {
    path: 'mall/pages/merchant/classify_coupon/index',
    title: '商品分类',
    page: () => import('./ShopTabPage.vue'),
  },
])
