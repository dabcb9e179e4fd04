import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'tools/pages/home', title: '工具类', page: () => import('./ToolsHome.vue') },
])
