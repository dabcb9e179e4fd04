import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'production/pages/workbench/transferFarm/index',
    title: '种猪转场',
    page: () => import('./FarmTransferRecords.vue'),
  },
  {
    path: 'production/pages/workbench/transferFarm/detail',
    title: '种猪转场详情',
    page: () => import('./FarmTransferDetail.vue'),
  },
  {
    path: 'production/pages/workbench/transferFarm/add',
    title: '新增种猪转场',
    page: () => import('./FarmTransferForm.vue'),
  },
  {
    path: 'production/pages/workbench/transferFarm/ear_number_select',
    title: '种猪转场选择猪只',
    page: () => import('../leave/LeavePigPicker.vue'),
    props: { emptyText: '请选择猪只' },
  },
  {
    path: 'production/pages/workbench/transferFarm/columnSelect',
    title: '栏位选择',
    page: () => import('../pickers/PenPicker.vue'),
  },
])
