import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'production/pages/workbench/backfat_measurement/index',
    title: '背膘测量',
    page: () => import('./BackfatRecords.vue'),
  },
  {
    path: 'production/pages/workbench/backfat_measurement/add',
    title: '新增背膘测量',
    page: () => import('./BackfatForm.vue'),
  },
])
