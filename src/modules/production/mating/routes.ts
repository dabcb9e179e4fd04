import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'production/pages/workbench/pig_mating/index',
    title: '配种',
    page: () => import('./MatingRecords.vue'),
  },
  {
    path: 'production/pages/workbench/breeding_pig/breeding_page',
    title: '配种',
    page: () => import('./MatingForm.vue'),
  },
  {
    path: 'production/pages/workbench/pig_mating/multi_mating',
    title: '批量配种',
    page: () => import('./BatchMating.vue'),
  },
])
