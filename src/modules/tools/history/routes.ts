import { defineRoutes } from '@/runtime'

const quality = () => import('./QualityHistory.vue')
const aging = () => import('./AgingHistory.vue')
const feeders = () => import('./FeederHistory.vue')

export default defineRoutes([
  { path: 'tools/pages/tower/quality-testing/record', page: quality, props: { name: 'tower' } },
  { path: 'tools/pages/feed-silo/quality-testing/record', page: quality, props: { name: 'silo' } },
  { path: 'tools/pages/tower-pro/quality-testing/record', page: quality, props: { name: 'towerPro' } },
  { path: 'tools/pages/tower/aging-detection/record', page: aging, props: { name: 'tower' } },
  { path: 'tools/pages/feed-silo/aging-detection/record', page: aging, props: { name: 'silo' } },
  { path: 'tools/pages/tower-pro/aging-detection/record', page: aging, props: { name: 'towerPro' } },
  { path: 'tools/pages/feeder/quality-testing/record', page: feeders, props: { name: 'quality' } },
  { path: 'tools/pages/feeder/aging-detection/record', page: feeders, props: { name: 'aging' } },
])
