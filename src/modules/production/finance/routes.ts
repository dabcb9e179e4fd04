import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'production/pages/workbench/general_financial_data/index',
    title: '财务数据',
    page: () => import('./FinanceRecords.vue'),
  },
  {
    path: 'production/pages/workbench/general_financial_data/add',
    title: '新增财务',
    page: () => import('./FinanceForm.vue'),
  },
  {
    path: 'production/pages/workbench/general_financial_data/statistics',
    title: '利润分析',
    page: () => import('./ProfitAnalysis.vue'),
  },
])
