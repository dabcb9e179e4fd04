import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'production/pages/workbench/nursery_pig/index',
    title: '保育档案',
    page: () => import('./NurseryArchive.vue'),
  },
  {
    path: 'production/pages/workbench/pig_child_turn_group/index',
    title: '保育转群',
    page: () => import('./GroupTransferRecords.vue'),
  },
  {
    path: 'production/pages/workbench/pig_child_turn_group/add',
    title: '新增保育转群',
    page: () => import('./GroupTransferForm.vue'),
  },
  {
    path: 'production/pages/workbench/pig_child_turn_house/index',
    title: '保育转舍',
    page: () => import('./HouseTransferRecords.vue'),
  },
  {
    path: 'production/pages/workbench/pig_child_turn_house/add',
    title: '新增保育转舍',
    page: () => import('./HouseTransferForm.vue'),
  },
  {
    path: 'production/pages/workbench/pig_child_entry/index',
    title: '保育仔猪进场',
    page: () => import('./NurseryEntryRecords.vue'),
  },
  {
    path: 'production/pages/workbench/pig_child_entry/add',
    title: '新增保育仔猪进场',
    page: () => import('./NurseryEntryForm.vue'),
  },
  {
    path: 'production/pages/workbench/pig_child_to_fat/index',
    title: '保育转育肥',
    page: () => import('./ToFatteningRecords.vue'),
  },
  {
    path: 'production/pages/workbench/pig_child_to_fat/add',
    title: '新增保育转育肥',
    page: () => import('./ToFatteningForm.vue'),
  },
  {
    path: 'production/pages/workbench/pig_child_to_fat/group_number_select',
    page: () => import('../groups/FatteningGroupPicker.vue'),
  },
  {
    path: 'production/pages/workbench/pig_child_leave/index',
    title: '保育仔猪离场',
    page: () => import('./NurseryLeaveRecords.vue'),
  },
  {
    path: 'production/pages/workbench/pig_child_leave/add',
    title: '新增保育仔猪离场',
    page: () => import('./NurseryLeaveForm.vue'),
  },
  {
    path: 'production/pages/workbench/pig_child_leave/detail',
    title: '保育仔猪离场详情',
    page: () => import('./NurseryLeaveDetail.vue'),
  },
])
