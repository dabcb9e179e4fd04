import { defineRoutes } from '@/runtime'
import { entries, siloWorkbench } from './silo-workbench'

const props = { workbenchOf: () => siloWorkbench }

export default defineRoutes([
  {
    path: 'feed-silo/pages/workbench/workbench',
    title: '筒仓-工作台',
    page: () => import('@/device-kit/workbench/MenuPage.vue'),
    props: { entries },
  },
  {
    path: 'feed-silo/pages/silo-overview/silo-overview',
    title: '筒仓总览',
    page: () => import('@/device-kit/workbench/OverviewPage.vue'),
    props,
  },
  {
    path: 'feed-silo/pages/error-alarm/error-alarm',
    title: '筒仓-故障预警',
    page: () => import('@/device-kit/workbench/FaultsPage.vue'),
    props,
  },
  {
    path: 'feed-silo/pages/check-alarm/check-alarm',
    title: '筒仓-测量异常',
    page: () => import('@/device-kit/workbench/ExceptionsPage.vue'),
    props,
  },
  {
    path: 'feed-silo/pages/after-sale/after-sale',
    title: '筒仓-售后申请',
    page: () => import('@/device-kit/workbench/AfterSalesPage.vue'),
    props,
  },
  {
    path: 'feed-silo/pages/timing-check/timing-check',
    title: '筒仓-定时测量',
    page: () => import('@/device-kit/workbench/time-points/TimePointsPage.vue'),
    props,
  },
  {
    path: 'feed-silo/pages/timing-check/add',
    title: '筒仓-定时测量-选筒仓',
    page: () => import('@/device-kit/workbench/time-points/TimePointForm.vue'),
    props,
  },
])
