import { defineRoutes } from '@/runtime'

export default defineRoutes([{ path: 'lab/note', page: () => import('./NotePage.vue') }])
