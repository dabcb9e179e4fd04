import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'mall/pages/discover_index/index',
    title: '逛逛',
    tab: true,
    quit: true,
    page: () => import('./CommunityPage.vue'),
  },
])
