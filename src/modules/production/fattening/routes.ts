import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'production/pages/workbench/pig_pork_stock/index',
    title: '肥猪档案',
    page: () => import('./FatteningArchive.vue'),
  },
  {
    path: 'production/pages/workbench/pig_pork_entry/index',
    title: '肥猪进场',
    page: () => import('./FatteningEntryRecords.vue'),
  },
  {
    path: 'production/pages/workbench/pig_pork_entry/add',
    title: '新增肥猪进场',
    page: () => import('./FatteningEntryForm.vue'),
  },
  {
    path: 'production/pages/workbench/pig_pork_turn_house/index',
    title: '肥猪转舍',
    page: () => import('./HouseTransferRecords.vue'),
  },
  {
    path: 'production/pages/workbench/pig_pork_turn_house/add',
    title: '新增肥猪转舍',
    page: () => import('./HouseTransferForm.vue'),
  },
  {
    path: 'production/pages/workbench/pig_pork_turn_group/index',
    title: '肥猪转群',
    page: () => import('./GroupTransferRecords.vue'),
  },
  {
    path: 'production/pages/workbench/pig_pork_turn_group/add',
    title: '新增肥猪转群',
    page: () => import('./GroupTransferForm.vue'),
  },
  {
    path: 'production/pages/workbench/pig_pork_turn_group/group_number_select',
    page: () => import('../groups/FatteningGroupPicker.vue'),
    props: { forTransfer: true },
  },
  {
    path: 'production/pages/workbench/pig_pork_leave/index',
    title: '肥猪离场',
    page: () => import('./FatteningLeaveRecords.vue'),
  },
  {
    path: 'production/pages/workbench/pig_pork_leave/add',
    title: '新增肥猪离场',
    page: () => import('./FatteningLeaveForm.vue'),
  },
  {
    path: 'production/pages/workbench/pig_pork_leave/detail',
    title: '肥猪离场详情',
    page: () => import('./FatteningLeaveDetail.vue'),
  },
  {
    path: 'production/pages/workbench/pig_pork_leave/pig_pork_stock_wantgoout',
    title: '肥猪待出栏',
    page: () => import('./AwaitingSale.vue'),
  },
])
