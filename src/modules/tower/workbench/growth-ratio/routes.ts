import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'tower/pages/growth-ratio/growth-ratio',
    fromOutside: false,
    title: '料塔-工作台-生长料比',
    page: () => import('./GrowthCalculator.vue'),
  },
  { path: 'tower/pages/growth-ratio/history', page: () => import('./GrowthHistory.vue') },
])
