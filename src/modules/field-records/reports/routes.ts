import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'pig-feed/pages/report-query/index', title: '报表查询', page: () => import('./ReportQuery.vue') },
])
