import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'feed-tower-pro/pages/check-report/check-report',
    title: '料塔pro报表查询',
    page: () => import('./CalendarReport.vue'),
  },
  {
    path: 'feed-tower-pro/pages/check-report/custom-report',
    title: '料塔pro报表查询-自定义查询',
    page: () => import('./CustomReport.vue'),
  },
])
