import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'pages/login/login', title: 'Halvessa', quit: true, page: () => import('./SignInPage.vue') },
  {
    path: 'pages/login/completeInfo',
    title: '完善信息',
    quit: true,
    page: () => import('./CompleteAccount.vue'),
  },
  { path: 'pages/login/forgetpsw', title: '重置密码', page: () => import('./ResetPassword.vue') },
])
