/*
 * Maps the one report page, shared by every type, to its component.
 */
import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'pig-feed/pages/report-query/index', page: () => import('./ReportQuery.vue') },
])
