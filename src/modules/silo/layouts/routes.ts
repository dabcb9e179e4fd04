import { defineRoutes } from '@/runtime'

// Layouts that no page links to. They read nothing and send nothing.
export default defineRoutes([
  {
    path: 'feed-silo/pages/stock-check/stock-check',
    title: '库存测量',
    page: () => import('./StockCheck.vue'),
  },
  { path: 'feed-silo/pages/risk-alarm/risk-alarm', title: '预警消息', page: () => import('./RiskAlarm.vue') },
  {
    path: 'feed-silo/pages/add-device/bind-device',
    title: '新增设备-绑定筒仓',
    page: () => import('./BindDevice.vue'),
  },
  {
    path: 'feed-silo/pages/add-device/bind-result',
    title: '新增设备-绑定结果',
    page: () => import('./BindResult.vue'),
  },
])
