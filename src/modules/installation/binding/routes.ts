import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'connect_device/pages/connect-net', title: '设备绑定', page: () => import('./ConnectNet.vue') },
  { path: 'connect_device/pages/bind-tower', title: '绑定料塔', page: () => import('./NameDevice.vue') },
  {
    path: 'connect_device/pages/bind-tower-success',
    title: '绑定成功',
    page: () => import('./BindResult.vue'),
  },
  { path: 'connect_device/pages/goto-bind', title: '去绑定', page: () => import('./BindInvitation.vue') },
])
