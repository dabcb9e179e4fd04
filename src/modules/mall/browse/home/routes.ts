import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'mall/pages/index/index',
    title: '首页',
    tab: true,
    quit: true,
    page: () => import('./MallHome.vue'),
  },
])
