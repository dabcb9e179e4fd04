/*
 * Maps the paths of the feed-line, host, feeding and settings pages to components, each imported
 * when its `page` function is called. Titles do not identify a page: “定时下料” and “手动下料” also stand
 * in the routes under `brith-timer-feeding` and `brith-manual-feeding`. `gestationMenu` opens
 * seven of these pages by path, so a path changed here has to be changed there too.
 */
import { defineRoutes } from '@/runtime'

/**
 * `fromOutside: false` is set for the feed-line form and the host form. The forms for tasks and
 * strategies leave it to the default of `defineRoutes`.
 */
export default defineRoutes([
  {
    path: 'feeder/pages/materia-line/materia-line',
    title: '料线',
    page: () => import('./lines/FeedLines.vue'),
  },
  {
    path: 'feeder/pages/materia-line/materia-edit-line-page',
    fromOutside: false,
    title: '料线-编辑',
    page: () => import('./lines/FeedLineForm.vue'),
  },
  {
    path: 'feeder/pages/host-status/host-status-page',
    title: '主机状态',
    page: () => import('./gateways/GatewayList.vue'),
  },
  {
    path: 'feeder/pages/host-status/host-status-detail-page',
    title: '主机状态详情',
    page: () => import('./gateways/GatewayDetail.vue'),
  },
  {
    path: 'feeder/pages/host-status/host-status-add-page',
    fromOutside: false,
    title: '主机状态-新增',
    page: () => import('./gateways/GatewayForm.vue'),
  },
  {
    path: 'feeder/pages/regular-feeding/regular-feeding-page',
    title: '定时下料',
    page: () => import('./tasks/FeedingTasks.vue'),
  },
  {
    path: 'feeder/pages/regular-feeding/regular-feeding-add-page',
    title: '定时下料-新增',
    page: () => import('./tasks/TaskForm.vue'),
  },
  {
    path: 'feeder/pages/manual-feeding/manual-feeding',
    title: '手动下料',
    page: () => import('./manual/FeedPens.vue'),
  },
  {
    path: 'feeder/pages/manual-feeding/manual-feeding-choose-field-page',
    title: '手动下料-栏位选择',
    page: () => import('./manual/PenRows.vue'),
  },
  {
    path: 'feeder/pages/manual-feeding/manual-feeding-choose-field-col-page',
    title: '手动下料-栏位选择-col、row选择',
    // `openRow` comes here with one `PenRow` as the parameter `item`, and its path must match this
    // one.
    page: () => import('./manual/PenChoice.vue'),
  },
  {
    path: 'feeder/pages/manual-feeding/manual-feeding-history-page',
    title: '手动下料-历史记录',
    page: () => import('./manual/RunHistory.vue'),
  },
  {
    path: 'feeder/pages/manual-feeding/manual-feeding-history-detail-page',
    title: '手动下料-历史记录-详情',
    page: () => import('./manual/RunDetail.vue'),
  },
  {
    path: 'feeder/pages/default-feed-count/default-feed-count-page',
    title: '默认饲喂量',
    page: () => import('./settings/DefaultAmount.vue'),
  },
  {
    path: 'feeder/pages/assembly-testing/assembly-testing-page',
    title: '装配检测',
    page: () => import('./settings/AssemblyTest.vue'),
  },
  {
    path: 'feeder/pages/feed-tactics/feed-tactics-page',
    title: '饲喂策略',
    page: () => import('./settings/FeedStrategies.vue'),
  },
  {
    path: 'feeder/pages/feed-tactics/feed-tactics-add-page',
    title: '饲喂策略-新增',
    page: () => import('./settings/FeedStrategyForm.vue'),
  },
])
