import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'production/pages/workbench/weaning/index',
    title: '断奶',
    page: () => import('./WeaningRecords.vue'),
  },
  {
    path: 'production/pages/workbench/weaning/weaning_page',
    title: '断奶新增',
    page: () => import('./WeaningForm.vue'),
  },
  {
    path: 'production/pages/workbench/weaning/multi_weaning',
    title: '批量新增断奶',
    page: () => import('./BatchWeaning.vue'),
  },
  {
    path: 'production/pages/workbench/weaning/ear_number_select',
    page: () => import('./NursingSowPicker.vue'),
  },
  {
    path: 'production/pages/workbench/weaning/multi_select_pig',
    page: () => import('./NursingSowPicker.vue'),
    props: { several: true },
  },
  { path: 'production/pages/workbench/weaning/group_number_select', page: () => import('./GroupPicker.vue') },
])
