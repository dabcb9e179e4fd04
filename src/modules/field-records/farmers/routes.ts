/*
 * Maps the farmer page's path to a component loaded on demand.
 */
import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'pig-feed/pages/farm-manage/index', page: () => import('./ContractFarmers.vue') },
])
