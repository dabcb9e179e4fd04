import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'tower/pages/tower-detail/detail', title: '料塔详情', page: () => import('./TowerDetail.vue') },
])
