import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'mall/pages/goods/evaluation_list/index',
    title: '评价列表',
    page: () => import('./UnreviewedList.vue'),
  },
  {
    path: 'mall/pages/goods/goods_comment_con/index',
    title: '商品评价',
    fromOutside: false,
    page: () => import('./ReviewForm.vue'),
  },
  {
    path: 'mall/pages/goods/goods_comment_list/index',
    title: '商品评分',
    page: () => import('./ReviewList.vue'),
  },
])
