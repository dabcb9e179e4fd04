import { defineRoutes } from '@/runtime'

const unbinding = { title: '强制解绑', page: () => import('./ForcedUnbinding.vue') }

export default defineRoutes([
  { path: 'tools/pages/tower/forced-unbinding/index', ...unbinding, props: { name: 'tower' } },
  { path: 'tools/pages/feed-silo/forced-unbinding/index', ...unbinding, props: { name: 'silo' } },
  { path: 'tools/pages/tower-pro/forced-unbinding/index', ...unbinding, props: { name: 'towerPro' } },
  { path: 'tools/pages/feeder/forced-unbinding/index', ...unbinding, props: { name: 'feeder' } },
])
