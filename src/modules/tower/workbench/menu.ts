import type { WorkbenchEntry } from '@/device-kit/workbench/tools'

export const entries: WorkbenchEntry[] = [
  {
    tool: 'feedTypes',
    title: '饲料密度',
    permission: 'tower_feed_density',
    url: '/tower/pages/feed-manager/feed-manager',
  },
  {
    tool: 'overview',
    title: '料塔总览',
    permission: 'tower_overview',
    url: '/tower/pages/tower-overview/overview',
  },
  {
    tool: 'faults',
    title: '故障预警',
    permission: 'tower_device_exceptions',
    url: '/tower/pages/fault-warning/fault-warning',
  },
  {
    tool: 'exceptions',
    title: '测量异常',
    url: '/tower/pages/measure-abnormality/measure-abnormality',
  },
  {
    tool: 'afterSales',
    title: '售后申请',
    url: '/tower/pages/after-sales-service/after-sales-service',
  },
  {
    tool: 'timePoints',
    title: '定时测量',
    permission: 'tower_timing_measure',
    url: '/tower/pages/timed-measurement/timed-measurement',
  },
  {
    tool: 'delivery',
    title: '加料助手',
    permission: 'tower_feeding_assistant',
    url: '/tower/pages/add-feed-assistance/add-feed-assistant',
  },
  {
    tool: 'growthRatio',
    title: '生长料比',
    permission: 'tower_growth_material_ratio',
    url: '/tower/pages/add-feed-assistance/tower-list',
    query: { type: 'growth-ratio' },
  },
]
