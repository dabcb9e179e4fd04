/*
 * Maps four pages of binding a device to components loaded on demand, each with `fromOutside:
 * false`. `useConnectNet` redirects to connect-net and bind-tower-success by path.
 */
import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'connect_device/pages/connect-net', fromOutside: false, page: () => import('./ConnectNet.vue') },
  { path: 'connect_device/pages/bind-tower', fromOutside: false, page: () => import('./NameDevice.vue') },
  {
    path: 'connect_device/pages/bind-tower-success',
    fromOutside: false,
    page: () => import('./BindResult.vue'),
  },
  { path: 'connect_device/pages/goto-bind', fromOutside: false, page: () => import('./BindInvitation.vue') },
])
