/*
 * Registers the silo detail page, whose component is imported on demand.
 */
import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'feed-silo/pages/silo-detail/silo-detail',
    title: '筒仓详情',
    page: () => import('./SiloDetail.vue'),
  },
])
