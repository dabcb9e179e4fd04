import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'mine/pages/user-center/passwd', title: '修改密码', page: () => import('./ChangePassword.vue') },
  { path: 'mine/pages/user-center/phone', title: '修改手机号', page: () => import('./ChangePhone.vue') },
  {
    path: 'mine/pages/user-center/account-bind',
    title: '第三方账号绑定',
    page: () => import('./AccountBindings.vue'),
  },
  {
    path: 'mine/pages/user-center/customer-service',
    title: '客服中心',
    page: () => import('./CustomerService.vue'),
  },
  {
    path: 'mine/pages/user-center/info-order',
    title: '消息订阅',
    page: () => import('./PushSubscriptions.vue'),
  },
  { path: 'mine/pages/user-center/share-app', title: '分享app', page: () => import('./ShareApp.vue') },
  { path: 'mine/pages/user-center/user-guide', title: '使用说明', page: () => import('./UserGuide.vue') },
  { path: 'mine/pages/user-center/cancel-account', page: () => import('./CancelAccount.vue') },
])
