import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'feed-silo/pages/feed-residue-measure/feed-residue-measure',
    title: '库存测量',
    page: () => import('./SiloMeasurement.vue'),
  },
])
