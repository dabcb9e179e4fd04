import { defineRoutes } from '@/runtime'

export default defineRoutes([{ path: 'lab/poster', page: () => import('./PosterPage.vue') }])
