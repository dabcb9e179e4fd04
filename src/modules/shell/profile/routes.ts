import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'pages/mine/user_info/index', title: '个人信息', page: () => import('./ProfilePage.vue') },
])
