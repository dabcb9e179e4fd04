import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'production/pages/workbench/pig_entry/index',
    title: '种猪进场',
    page: () => import('./EntryRecords.vue'),
  },
  {
    path: 'production/pages/workbench/pig_entry/add',
    title: '新增种猪进场',
    page: () => import('./EntryForm.vue'),
  },
  {
    path: 'production/pages/workbench/pig_entry/add_multi',
    title: '种猪批量进场',
    page: () => import('./BatchEntry.vue'),
  },
  {
    path: 'production/pages/workbench/pig_entry/column_multi',
    title: '首选栏位',
    page: () => import('../pickers/PenPicker.vue'),
    props: { title: '首选栏位' },
  },
])
