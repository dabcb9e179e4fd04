import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'pages/home/site-list/site-list', title: '场地切换', page: () => import('./FarmSwitcher.vue') },
])
