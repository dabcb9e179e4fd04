import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'feeder/pages/brith-host-status/host-status-detail',
    title: '主机详情',
    page: () => import('./HostDetail.vue'),
  },
  { path: 'feeder/pages/brith-host-status/warn', title: '预警', page: () => import('./FeederAlerts.vue') },
  {
    path: 'feeder/pages/brith-host-status/strategy-switch',
    title: '策略切换',
    page: () => import('./StrategySwitch.vue'),
  },
  {
    path: 'feeder/pages/brith-host-status/unbind-pig',
    title: '解绑猪只',
    page: () => import('./UnbindPigs.vue'),
  },
  {
    path: 'feeder/pages/brith-host-status/clear-device',
    title: '栏位选择',
    page: () => import('./ClearFeed.vue'),
  },
  {
    path: 'feeder/pages/brith-host-status/clear-device-history',
    title: '清料历史记录',
    page: () => import('./ClearingHistory.vue'),
  },
])
