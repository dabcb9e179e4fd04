import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'tower/pages/volume-calibration/volume-calibration',
    title: '料塔-容积校准',
    page: () => import('./TowerCalibration.vue'),
  },
])
