import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'feed-tower-pro/pages/feed-residue-measure/feed-residue-measure',
    title: '料塔pro余料测量-老版本',
    fromOutside: false,
    page: () => import('./StockMeasurement.vue'),
  },
  {
    path: 'feed-tower-pro/pages/stock-check/stock-check',
    title: '料塔pro余料测量',
    page: () => import('./MeasurementPreview.vue'),
  },
])
