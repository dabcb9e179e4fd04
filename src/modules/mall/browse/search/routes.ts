import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'mall/pages/goods/goods_search/index', title: '搜索商品', page: () => import('./GoodsSearch.vue') },
  { path: 'mall/pages/goods/goods_list/index', title: '商品列表', page: () => import('./GoodsList.vue') },
  {
    path: 'mall/pages/goods/coupon_goods_list/index',
    title: '商品列表',
    page: () => import('./CouponGoods.vue'),
  },
])
