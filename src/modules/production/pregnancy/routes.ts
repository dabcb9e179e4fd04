import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'production/pages/workbench/pregnancy_check/index',
    title: '妊检',
    page: () => import('./PregnancyRecords.vue'),
  },
  {
    path: 'production/pages/workbench/pregnancy_check/check',
    title: '妊检新增',
    page: () => import('./PregnancyForm.vue'),
  },
  {
    path: 'production/pages/workbench/pregnancy_check/multi_check',
    title: '批量妊检',
    page: () => import('./BatchPregnancy.vue'),
  },
])
