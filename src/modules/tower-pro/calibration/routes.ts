import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'feed-tower-pro/pages/volume-calibration/volume-calibration',
    title: '料塔pro容积校准',
    fromOutside: false,
    page: () => import('./VolumeCalibration.vue'),
  },
])
