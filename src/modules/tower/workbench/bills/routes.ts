import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'tower/pages/bill-lading/bill-lading',
    title: '料塔-工作台-提货单',
    page: () => import('./BillList.vue'),
  },
  {
    path: 'tower/pages/bill-lading/add',
    title: '料塔-工作台-提货单-添加',
    page: () => import('./BillForm.vue'),
  },
  {
    path: 'tower/pages/bill-lading/search',
    title: '料塔-工作台-提货单-搜索',
    page: () => import('./ReportSearch.vue'),
  },
])
