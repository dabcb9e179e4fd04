/*
 * Registers the silo measurement page, imported on demand and marked `fromOutside: false`.
 */
import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'feed-silo/pages/feed-residue-measure/feed-residue-measure',
    title: '余料测量-老版本',
    fromOutside: false,
    page: () => import('./SiloMeasurement.vue'),
  },
])
