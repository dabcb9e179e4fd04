import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'feed-tower-pro/pages/basic-info/basic-info',
    title: '料塔pro基础信息',
    page: () => import('./BasicInfo.vue'),
  },
  {
    path: 'feed-tower-pro/pages/basic-info/edit-info',
    page: () => import('./EditTowerPro.vue'),
  },
  { path: 'feed-tower-pro/pages/basic-info/select-tower', page: () => import('./TransferTowerPicker.vue') },
])
