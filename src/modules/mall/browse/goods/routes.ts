import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'mall/pages/goods/goods_details/index', title: '商品详情', page: () => import('./GoodsPage.vue') },
])
