import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'feeder/pages/brith-host-status/field-list',
    title: '栏位列表',
    page: () => import('./FreePens.vue'),
  },
  {
    path: 'feeder/pages/brith-host-status/field-bind',
    title: '栏位选择',
    page: () => import('./PenGrid.vue'),
  },
  {
    path: 'feeder/pages/brith-host-status/qz_host_status_field_detail',
    title: '栏位详情',
    page: () => import('./FieldDetail.vue'),
  },
  {
    path: 'feeder/pages/brith-host-status/ear-number-list',
    title: '个体号选择',
    page: () => import('./SowPicker.vue'),
  },
])
