import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'feeder/pages/brith-host-status/host-status-detail',
    fromOutside: false,
    title: '主机状态-详情',
    page: () => import('./HostDetail.vue'),
  },
  { path: 'feeder/pages/brith-host-status/warn', page: () => import('./FeederAlerts.vue') },
  {
    path: 'feeder/pages/brith-host-status/strategy-switch',
    fromOutside: false,
    page: () => import('./StrategySwitch.vue'),
  },
  {
    path: 'feeder/pages/brith-host-status/unbind-pig',
    fromOutside: false,
    title: '解绑猪只',
    page: () => import('./UnbindPigs.vue'),
  },
  {
    path: 'feeder/pages/brith-host-status/clear-device',
    fromOutside: false,
    title: '清料',
    page: () => import('./ClearFeed.vue'),
  },
  {
    path: 'feeder/pages/brith-host-status/clear-device-history',
    title: '清料历史记录',
    page: () => import('./ClearingHistory.vue'),
  },
])
