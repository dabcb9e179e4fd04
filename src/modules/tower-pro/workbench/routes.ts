import type { WorkbenchEntry } from '@/device-kit/workbench/tools'
import { defineRoutes } from '@/runtime'

/** With this the towers' workbench pages work on lidded towers. */
const query = { scene: 10 }

const entries: WorkbenchEntry[] = [
  {
    tool: 'feedTypes',
    title: '饲料密度',
    permission: 'sk_tower_feed_density',
    url: '/tower/pages/feed-manager/feed-manager',
    query: { type: 'towerPro' },
  },
  {
    tool: 'overview',
    title: '料塔总览',
    permission: 'sk_tower_overview',
    url: '/tower/pages/tower-overview/overview',
    query,
  },
  {
    tool: 'faults',
    title: '故障预警',
    permission: 'sk_tower_device_exceptions',
    url: '/tower/pages/fault-warning/fault-warning',
    query,
  },
  {
    tool: 'exceptions',
    title: '测量异常',
    url: '/tower/pages/measure-abnormality/measure-abnormality',
    query,
  },
  {
    tool: 'afterSales',
    title: '售后申请',
    url: '/tower/pages/after-sales-service/after-sales-service',
    query,
  },
  {
    tool: 'timePoints',
    title: '定时测量',
    permission: 'sk_tower_timing_measure',
    url: '/tower/pages/timed-measurement/timed-measurement',
    query,
  },
  {
    tool: 'growthRatio',
    title: '生长料比',
    permission: 'sk_tower_growth_material_ratio',
    url: '/tower/pages/add-feed-assistance/tower-list',
    query: { ...query, type: 'growth-ratio' },
  },
]

export default defineRoutes([
  {
    path: 'feed-tower-pro/pages/workbench/workbench',
    title: '料塔pro工作台',
    page: () => import('@/device-kit/workbench/MenuPage.vue'),
    props: { entries },
  },
])
