import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'feed-silo/pages/check-report/check-report',
    title: '测量明细',
    page: () => import('./SiloReport.vue'),
  },
  {
    path: 'feed-silo/pages/check-report/custom-report',
    title: '测量明细-自定义查询',
    page: () => import('./CustomReport.vue'),
  },
])
