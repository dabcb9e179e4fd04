import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'mall/pages/users/user_money/index', title: '我的账户', page: () => import('./MyAccount.vue') },
  {
    path: 'mall/pages/users/user_payment/index',
    title: '余额充值',
    page: () => import('./RechargePage.vue'),
  },
  { path: 'mall/pages/users/user_bill/index', title: '账单明细', page: () => import('./BalanceBill.vue') },
])
