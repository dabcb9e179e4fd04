import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'mall/pages/goods/agreement_info/index', page: () => import('./AgreementPage.vue') },
  {
    path: 'mall/pages/goods/agreement_rules/index',
    title: '隐私协议',
    page: () => import('./AgreementMenu.vue'),
  },
])
