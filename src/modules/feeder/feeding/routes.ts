/*
 * Maps the paths of timed and manual feeding, with the feeder picker and the history, to
 * components that are imported when `page` is called.
 */
import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'feeder/pages/brith-timer-feeding/brith-timer-feeding',
    title: '定时下料',
    page: () => import('./TimedFeeding.vue'),
  },
  {
    path: 'feeder/pages/brith-manual-feeding/brith-manual-feeding',
    title: '手动下料',
    page: () => import('./ManualFeeding.vue'),
  },
  {
    path: 'feeder/pages/brith-manual-feeding/choose-field',
    title: '手动下料-选择栏位',
    // `feederPicker` opens this page by its path, so the two must be changed together.
    page: () => import('./FeederPicker.vue'),
  },
  {
    path: 'feeder/pages/brith-manual-feeding/history',
    title: '手动下料-历史记录',
    page: () => import('./FeedingHistory.vue'),
  },
  {
    path: 'feeder/pages/brith-manual-feeding/history-detail',
    title: '手动下料-历史记录-详情',
    page: () => import('./FeedingResults.vue'),
  },
])
