import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'connect_device/pages/connect_net_discover_page',
    fromOutside: false,
    page: () => import('./DiscoverDevices.vue'),
  },
  { path: 'connect_device/pages/connect_faq_page', page: () => import('./DiscoveryHelp.vue') },
])
