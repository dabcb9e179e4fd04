import { defineRoutes } from '@/runtime'

const title = '历史记录'
const quality = { title, page: () => import('./QualityHistory.vue') }
const aging = { title, page: () => import('./AgingHistory.vue') }
const feeders = { title, page: () => import('./FeederHistory.vue') }

export default defineRoutes([
  { path: 'tools/pages/tower/quality-testing/record', ...quality, props: { name: 'tower' } },
  { path: 'tools/pages/feed-silo/quality-testing/record', ...quality, props: { name: 'silo' } },
  { path: 'tools/pages/tower-pro/quality-testing/record', ...quality, props: { name: 'towerPro' } },
  { path: 'tools/pages/tower/aging-detection/record', ...aging, props: { name: 'tower' } },
  { path: 'tools/pages/feed-silo/aging-detection/record', ...aging, props: { name: 'silo' } },
  { path: 'tools/pages/tower-pro/aging-detection/record', ...aging, props: { name: 'towerPro' } },
  { path: 'tools/pages/feeder/quality-testing/record', ...feeders, props: { name: 'quality' } },
  { path: 'tools/pages/feeder/aging-detection/record', ...feeders, props: { name: 'aging' } },
])
