import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'production/pages/workbench/semen_collection/index',
    title: '采精',
    page: () => import('./SemenRecords.vue'),
  },
  {
    path: 'production/pages/workbench/semen_collection/add',
    title: '新增采精',
    page: () => import('./SemenForm.vue'),
  },
])
