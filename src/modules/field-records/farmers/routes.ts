import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'pig-feed/pages/farm-manage/index',
    title: '养户管理',
    page: () => import('./ContractFarmers.vue'),
  },
])
