import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'tools/pages/tower-pro/radar-calibration/index',
    title: '雷达调参',
    page: () => import('./RadarParameter.vue'),
  },
])
