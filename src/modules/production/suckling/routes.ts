import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'production/pages/workbench/lactation_archives/index',
    title: '哺乳档案',
    page: () => import('./SucklingArchive.vue'),
  },
  {
    path: 'production/pages/workbench/piglet_boarding/index',
    title: '哺乳仔猪寄养',
    page: () => import('./FosteringRecords.vue'),
  },
  {
    path: 'production/pages/workbench/piglet_boarding/add',
    title: '新增哺乳仔猪寄养',
    page: () => import('./FosteringForm.vue'),
  },
  {
    path: 'production/pages/workbench/piglet_boarding/ear_number_select',
    page: () => import('./SucklingSowPicker.vue'),
  },
  {
    path: 'production/pages/workbench/piglet_leave/index',
    title: '哺乳仔猪离场',
    page: () => import('./PigletLeaveRecords.vue'),
  },
  {
    path: 'production/pages/workbench/piglet_leave/add',
    title: '新增哺乳仔猪离场',
    page: () => import('./PigletLeaveForm.vue'),
  },
  {
    path: 'production/pages/workbench/piglet_leave/detail',
    title: '哺乳仔猪离场详情',
    page: () => import('./PigletLeaveDetail.vue'),
  },
])
