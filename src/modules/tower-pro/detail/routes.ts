import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'feed-tower-pro/pages/tower-detail/tower-detail',
    title: '料塔pro详情',
    page: () => import('./TowerProDetail.vue'),
  },
])
