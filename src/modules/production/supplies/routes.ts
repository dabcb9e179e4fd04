import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'production/pages/workbench/supplies_add/index',
    title: '物资入库',
    page: () => import('./ReceiptRecords.vue'),
  },
  {
    path: 'production/pages/workbench/supplies_add/add',
    title: '新增物资入库',
    page: () => import('./ReceiptForm.vue'),
  },
  {
    path: 'production/pages/workbench/supplies_add/detail',
    title: '物资入库详情',
    page: () => import('./ReceiptDetail.vue'),
  },
  {
    path: 'production/pages/workbench/supplies_add/supplies_listed',
    page: () => import('./ReceiptPicker.vue'),
  },
  {
    path: 'production/pages/workbench/supplies_output/index',
    title: '物资出库',
    page: () => import('./IssueRecords.vue'),
  },
  {
    path: 'production/pages/workbench/supplies_output/add',
    title: '新增物资出库',
    page: () => import('./IssueForm.vue'),
  },
  {
    path: 'production/pages/workbench/supplies_output/detail',
    title: '物资出库详情',
    page: () => import('./IssueDetail.vue'),
  },
])
