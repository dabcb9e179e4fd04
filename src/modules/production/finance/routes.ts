import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'production/pages/workbench/general_financial_data/index',
    title: '财务数据',
    page: () => import('./FinanceRecords.vue'),
  },
  {
    path: 'production/pages/workbench/general_financial_data/add',
    title: '新增财务数据',
    page: () => import('./FinanceForm.vue'),
  },
  {
    path: 'production/pages/workbench/general_financial_data/statistics',
    page: () => import('./ProfitAnalysis.vue'),
  },
])
