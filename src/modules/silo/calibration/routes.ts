/*
 * Registers the silo calibration page, imported on demand and marked `fromOutside: false`.
 */
import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'feed-silo/pages/volume-check/volume-check',
    title: '容积校准',
    fromOutside: false,
    page: () => import('./SiloCalibration.vue'),
  },
])
