import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'tower/pages/report-query/report-query',
    title: '料塔-报表查询',
    page: () => import('./TowerReport.vue'),
  },
  {
    path: 'tower/pages/report-query/report-customquery',
    title: '料塔-报表查询-自定义查询',
    page: () => import('./TowerCustomReport.vue'),
  },
])
