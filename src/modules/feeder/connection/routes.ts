/*
 * Maps the paths for connecting and binding a feeder to components that are imported when `page`
 * is called.
 */
import { defineRoutes } from '@/runtime'

/**
 * Three entries set `fromOutside: false`; `bind-success` leaves it to the default of
 * `defineRoutes`.
 */
export default defineRoutes([
  {
    path: 'feeder/pages/connect_device/choose-mode',
    fromOutside: false,
    title: '选择模式',
    page: () => import('./ChooseMode.vue'),
  },
  {
    path: 'feeder/pages/connect_device/wifi-list',
    fromOutside: false,
    title: 'wifi 列表',
    page: () => import('./ChooseWifi.vue'),
  },
  {
    path: 'feeder/pages/connect_device/bind-feeder',
    fromOutside: false,
    title: '绑定饲喂器',
    page: () => import('./BindHost.vue'),
  },
  {
    path: 'feeder/pages/connect_device/bind-success',
    title: '绑定成功',
    page: () => import('./HostBound.vue'),
  },
])
