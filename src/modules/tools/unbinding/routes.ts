import { defineRoutes } from '@/runtime'

const unbinding = () => import('./ForcedUnbinding.vue')

export default defineRoutes([
  { path: 'tools/pages/tower/forced-unbinding/index', page: unbinding, props: { name: 'tower' } },
  { path: 'tools/pages/feed-silo/forced-unbinding/index', page: unbinding, props: { name: 'silo' } },
  { path: 'tools/pages/tower-pro/forced-unbinding/index', page: unbinding, props: { name: 'towerPro' } },
  { path: 'tools/pages/feeder/forced-unbinding/index', page: unbinding, props: { name: 'feeder' } },
])
