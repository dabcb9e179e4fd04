import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'feed-silo/pages/sort/index', title: '排序列表', page: () => import('./DeviceOrder.vue') },
])
