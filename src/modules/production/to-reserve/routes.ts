import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'production/pages/workbench/fat_pig_to_reserve/index',
    title: '育肥转后备',
    page: () => import('./ReserveRecords.vue'),
  },
  {
    path: 'production/pages/workbench/fat_pig_to_reserve/add',
    title: '新增育肥转后备',
    page: () => import('./ReserveForm.vue'),
  },
  {
    path: 'production/pages/workbench/fat_pig_to_reserve/detail',
    title: '育肥转后备详情',
    page: () => import('./ReserveDetail.vue'),
  },
  {
    path: 'production/pages/workbench/fat_pig_to_reserve/group_number_select',
    page: () => import('./StockPicker.vue'),
  },
])
