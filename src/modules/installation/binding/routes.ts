import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'connect_device/pages/connect-net', page: () => import('./ConnectNet.vue') },
  { path: 'connect_device/pages/bind-tower', page: () => import('./NameDevice.vue') },
  { path: 'connect_device/pages/bind-tower-success', page: () => import('./BindResult.vue') },
  { path: 'connect_device/pages/goto-bind', page: () => import('./BindInvitation.vue') },
])
