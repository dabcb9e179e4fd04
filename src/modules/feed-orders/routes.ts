/*
 * Maps the paths of the feed-order pages to their components, each behind a dynamic `import()`
 * that runs when its `page` function is called.
 */
import { defineRoutes } from '@/runtime'

/**
 * Paths are written without a leading slash here, while callers put one in front:
 * `selectionPicker` opens `/feed-form/pages/feed-form/select-condition`.
 */
export default defineRoutes([
  { path: 'feed-form/pages/home', page: () => import('./home/FeedOrderHome.vue') },
  { path: 'feed-form/pages/feed-form/index', page: () => import('./orders/OrderList.vue') },
  { path: 'feed-form/pages/feed-form/add', page: () => import('./orders/OrderForm.vue') },
  { path: 'feed-form/pages/feed-form/detail', page: () => import('./orders/OrderDetail.vue') },
  { path: 'feed-form/pages/feed-form/select-condition', page: () => import('./selection/SelectionPage.vue') },
  { path: 'feed-form/pages/feed-form/switch-lock', page: () => import('./locks/SwitchLockPage.vue') },
  { path: 'feed-form/pages/feed-form/lock-record', page: () => import('./locks/LockRecords.vue') },
  { path: 'feed-form/pages/car-list/index', page: () => import('./vehicles/VehicleList.vue') },
  { path: 'feed-form/pages/car-list/edit', page: () => import('./vehicles/VehicleForm.vue') },
])
