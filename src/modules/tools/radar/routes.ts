import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'tools/pages/tower-pro/radar-calibration/index', page: () => import('./RadarParameter.vue') },
])
