import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'production/pages/workbench/breeding_pig/ear_number_select',
    page: () => import('./PigPicker.vue'),
  },
  {
    path: 'production/pages/workbench/pregnancy_check/ear_number_select',
    title: '猪只选择',
    page: () => import('./PigPicker.vue'),
    props: { byStatus: true },
  },
  {
    path: 'production/pages/workbench/breeding_pig/multi_select_pig',
    title: '选猪',
    page: () => import('./MultiPigPicker.vue'),
  },
  {
    path: 'production/pages/workbench/breeding_pig/column',
    title: '栏位',
    page: () => import('./PenPicker.vue'),
  },
])
