import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'pages/index/index', title: '首页', quit: true, page: () => import('./HomeShell.vue') },
])
