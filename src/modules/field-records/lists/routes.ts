/*
 * Maps twelve list paths to one component, told apart by a `name` that matches a key of `LISTS`,
 * and a thirteenth path to the page that fetches weighing sheets. Both components load on demand.
 */
import { defineRoutes } from '@/runtime'

const page = () => import('./FieldRecords.vue')

/**
 * The homes refer to these paths with a leading slash, which is left out here. The last path is
 * the `fetchPage` of `contractWeighings`. A path that changes here has to change in those places
 * too.
 */
export default defineRoutes([
  { path: 'materials/pages/purchase_inventory/index', page, props: { name: 'purchases' } },
  { path: 'pig-feed/pages/died-record/index', page, props: { name: 'deaths' } },
  { path: 'pig-feed/pages/immune/index', page, props: { name: 'immuneItems' } },
  { path: 'pig-feed/pages/immune-plan/index', page, props: { name: 'immunePlans' } },
  { path: 'pig-feed/pages/immune-record/index', page, props: { name: 'immuneRecords' } },
  { path: 'pig-feed/pages/immune-review/index', page, props: { name: 'immuneReviews' } },
  { path: 'pig-feed/pages/change-management/weighing-sheet', page, props: { name: 'contractWeighings' } },
  {
    path: 'pig-feed/pages/change-management/weighing-sheet-review',
    page,
    props: { name: 'contractWeighingReviews' },
  },
  { path: 'biosecurity/pages/info-register/index', page, props: { name: 'vehicles' } },
  { path: 'biosecurity/pages/clean-certificate/index', page, props: { name: 'cleanings' } },
  { path: 'self-managed/pages/weighing-sheet/index', page, props: { name: 'ownWeighings' } },
  { path: 'self-managed/pages/weighing-sheet-review/index', page, props: { name: 'ownWeighingReviews' } },
  { path: 'pig-feed/pages/change-management/get-weighing-sheet', page: () => import('./FetchWeighings.vue') },
])
