import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'mall/pages/goods/systemIframe/index', title: '系统表单', page: () => import('./SystemForm.vue') },
])
