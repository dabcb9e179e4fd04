import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'production/pages/workbench/pig_leave/index',
    title: '种猪离场',
    page: () => import('./LeaveRecords.vue'),
  },
  { path: 'production/pages/workbench/pig_leave/detail', page: () => import('./LeaveDetail.vue') },
  {
    path: 'production/pages/workbench/pig_leave/add',
    title: '新增种猪离场',
    page: () => import('./LeaveForm.vue'),
  },
  { path: 'production/pages/workbench/pig_leave/multi_leave', page: () => import('./BatchLeave.vue') },
  {
    path: 'production/pages/workbench/pig_leave/ear_number_select',
    page: () => import('./LeavePigPicker.vue'),
  },
])
