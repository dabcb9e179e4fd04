import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'pages/home/module-list/module-list', title: '模块配置', page: () => import('./ModuleList.vue') },
  { path: 'pages/home/sort/sort', title: '模块排序', page: () => import('./ModuleOrder.vue') },
])
