import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'connect_device/pages/connect_net_choosemode_page',
    fromOutside: false,
    page: () => import('./TowerGeneration.vue'),
  },
  {
    path: 'connect_device/pages/connect_net_newmode_page',
    fromOutside: false,
    page: () => import('./NetworkMode.vue'),
  },
  {
    path: 'connect_device/pages/feeder-choose-mode',
    fromOutside: false,
    page: () => import('./FeederMode.vue'),
  },
  {
    path: 'connect_device/pages/feeder-wifi-list',
    fromOutside: false,
    page: () => import('./FeederWifiChoice.vue'),
  },
])
