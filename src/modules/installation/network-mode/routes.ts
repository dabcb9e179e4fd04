import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'connect_device/pages/connect_net_choosemode_page',
    title: '联网选择',
    page: () => import('./TowerGeneration.vue'),
  },
  {
    path: 'connect_device/pages/connect_net_newmode_page',
    title: '联网模式',
    page: () => import('./NetworkMode.vue'),
  },
  {
    path: 'connect_device/pages/feeder-choose-mode',
    title: '联网模式',
    page: () => import('./FeederMode.vue'),
  },
  {
    path: 'connect_device/pages/feeder-wifi-list',
    title: 'wifi 列表',
    page: () => import('./FeederWifiChoice.vue'),
  },
])
