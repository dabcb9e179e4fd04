import { defineRoutes } from '@/runtime'

export default defineRoutes([{ path: 'tools/pages/home', page: () => import('./ToolsHome.vue') }])
