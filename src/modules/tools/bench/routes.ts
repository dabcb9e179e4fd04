import { defineRoutes } from '@/runtime'

const quality = () => import('./QualityList.vue')
const aging = () => import('./AgingList.vue')

export default defineRoutes([
  { path: 'tools/pages/tower/quality-testing/index', page: quality, props: { name: 'tower' } },
  { path: 'tools/pages/feed-silo/quality-testing/index', page: quality, props: { name: 'silo' } },
  { path: 'tools/pages/tower-pro/quality-testing/index', page: quality, props: { name: 'towerPro' } },
  { path: 'tools/pages/tower/aging-detection/index', page: aging, props: { name: 'tower' } },
  { path: 'tools/pages/feed-silo/aging-detection/index', page: aging, props: { name: 'silo' } },
  { path: 'tools/pages/tower-pro/aging-detection/index', page: aging, props: { name: 'towerPro' } },
])
