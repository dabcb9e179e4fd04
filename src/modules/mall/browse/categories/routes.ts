import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'mall/pages/goods_cate/index',
    title: '商品分类',
    tab: true,
    quit: true,
    page: () => import('./CategoriesPage.vue'),
  },
])
