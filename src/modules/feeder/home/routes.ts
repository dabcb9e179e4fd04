import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'feeder/pages/home/feeder-breed-page', title: '饲喂器', page: () => import('./GestationHome.vue') },
  { path: 'feeder/pages/home/feeder-brith-page', title: '饲喂器', page: () => import('./FarrowingHome.vue') },
])
