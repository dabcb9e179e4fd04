import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'lab/design', page: () => import('./DesignPage.vue') },
  { path: 'lab/poster', page: () => import('./PosterPage.vue') },
])
