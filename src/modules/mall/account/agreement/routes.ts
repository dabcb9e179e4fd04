import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'mall/pages/goods/agreement_info/index', page: () => import('./AgreementPage.vue') },
])
