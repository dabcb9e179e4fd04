import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'tower/pages/volume-calibration/volume-calibration',
    title: '料塔-容积校准',
    fromOutside: false,
    page: () => import('./TowerCalibration.vue'),
  },
])
