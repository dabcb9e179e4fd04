import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'production/pages/productionpage', title: '生产管理', page: () => import('./ProductionHome.vue') },
])
