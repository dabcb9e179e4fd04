import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'production/pages/workbench/transfer_pig/index',
    title: '转猪',
    page: () => import('./TransferMenu.vue'),
  },
  {
    path: 'production/pages/workbench/transfer_pig/record',
    title: '转猪记录',
    page: () => import('./TransferRecords.vue'),
  },
  {
    path: 'production/pages/workbench/transfer_pig/record-info',
    title: '转猪记录详情',
    page: () => import('./TransferDetail.vue'),
  },
  {
    path: 'production/pages/workbench/transfer_pig/transfer_house',
    title: '转栋舍',
    page: () => import('./ToHouseForm.vue'),
  },
  {
    path: 'production/pages/workbench/transfer_pig/select_transfer_pig',
    page: () => import('./TransferPigPicker.vue'),
  },
  {
    path: 'production/pages/workbench/transfer_pig/transfer_fence',
    title: '转限位栏',
    page: () => import('./ToStallsForm.vue'),
  },
  {
    path: 'production/pages/workbench/transfer_pig/select_transfer_col',
    page: () => import('./MultiPenPicker.vue'),
  },
])
