import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'connect_device/pages/connect_net_choosemode_page', page: () => import('./TowerGeneration.vue') },
  { path: 'connect_device/pages/connect_net_newmode_page', page: () => import('./NetworkMode.vue') },
  { path: 'connect_device/pages/feeder-choose-mode', page: () => import('./FeederMode.vue') },
  { path: 'connect_device/pages/feeder-wifi-list', page: () => import('./FeederWifiChoice.vue') },
])
