import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'production/pages/workbench/disinfection/index',
    title: '生物安全',
    page: () => import('./DisinfectionRecords.vue'),
  },
  {
    path: 'production/pages/workbench/disinfection/add',
    title: '新增生物安全',
    page: () => import('./DisinfectionForm.vue'),
  },
  {
    path: 'production/pages/workbench/disinfection/detail',
    title: '生物安全详情',
    page: () => import('./DisinfectionDetail.vue'),
  },
])
