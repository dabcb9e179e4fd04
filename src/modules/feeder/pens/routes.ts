import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'feeder/pages/brith-host-status/field-list',
    fromOutside: false,
    title: '主机状态-详情-栏位选择',
    page: () => import('./FreePens.vue'),
  },
  {
    path: 'feeder/pages/brith-host-status/field-bind',
    fromOutside: false,
    title: '主机状态-详情-栏位选择-绑定',
    page: () => import('./PenGrid.vue'),
  },
  {
    path: 'feeder/pages/brith-host-status/qz_host_status_field_detail',
    fromOutside: false,
    title: 'Ostrel账户-主机状态-栏位详情',
    page: () => import('./FieldDetail.vue'),
  },
  {
    path: 'feeder/pages/brith-host-status/ear-number-list',
    title: '个体号选择',
    page: () => import('./SowPicker.vue'),
  },
])
