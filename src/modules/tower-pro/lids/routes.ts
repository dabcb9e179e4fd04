import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'feed-tower-pro/pages/switch-cover/switch-cover-copy',
    fromOutside: false,
    page: () => import('./LidPage.vue'),
    props: { variant: 'ordinary' },
  },
  {
    path: 'feed-tower-pro/pages/switch-cover/switch-cover',
    title: '料塔pro开关盖',
    fromOutside: false,
    page: () => import('./LidPage.vue'),
    props: { variant: 'handedOver' },
  },
  {
    path: 'feed-tower-pro/pages/switch-cover/fast-cover',
    title: '料塔pro批量开关盖',
    page: () => import('./BatchLids.vue'),
  },
  {
    path: 'feed-tower-pro/pages/switch-cover/switch-history',
    title: '料塔pro开关盖记录',
    page: () => import('./LidHistory.vue'),
  },
  {
    path: 'feed-tower-pro/pages/switch-cover/go-there',
    title: '料塔pro开关盖-导航',
    fromOutside: false,
    page: () => import('./WayToFarm.vue'),
  },
])
