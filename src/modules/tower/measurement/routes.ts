import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'tower/pages/feed-residue-measure/feed-residue-measure',
    title: '料塔-余料测量',
    fromOutside: false,
    page: () => import('./TowerMeasurement.vue'),
  },
])
