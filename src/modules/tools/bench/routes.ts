import { defineRoutes } from '@/runtime'

const quality = { title: '质检', page: () => import('./QualityList.vue') }
const aging = { title: '老化检测', page: () => import('./AgingList.vue') }

export default defineRoutes([
  { path: 'tools/pages/tower/quality-testing/index', ...quality, props: { name: 'tower' } },
  { path: 'tools/pages/feed-silo/quality-testing/index', ...quality, props: { name: 'silo' } },
  { path: 'tools/pages/tower-pro/quality-testing/index', ...quality, props: { name: 'towerPro' } },
  { path: 'tools/pages/tower/aging-detection/index', ...aging, props: { name: 'tower' } },
  { path: 'tools/pages/feed-silo/aging-detection/index', ...aging, props: { name: 'silo' } },
  { path: 'tools/pages/tower-pro/aging-detection/index', ...aging, props: { name: 'towerPro' } },
])
