import { defineRoutes } from '@/runtime'
import { entries, siloWorkbench } from './silo-workbench'

const props = { workbenchOf: () => siloWorkbench }

export default defineRoutes([
  {
    path: 'feed-silo/pages/workbench/workbench',
    title: '工作台',
    page: () => import('@/device-kit/workbench/MenuPage.vue'),
    props: { entries },
  },
  {
    path: 'feed-silo/pages/silo-overview/silo-overview',
    title: '筒仓概览',
    page: () => import('@/device-kit/workbench/OverviewPage.vue'),
    props,
  },
  {
    path: 'feed-silo/pages/error-alarm/error-alarm',
    title: '故障预警',
    page: () => import('@/device-kit/workbench/FaultsPage.vue'),
    props,
  },
  {
    path: 'feed-silo/pages/check-alarm/check-alarm',
    title: '测量异常',
    page: () => import('@/device-kit/workbench/ExceptionsPage.vue'),
    props,
  },
  {
    path: 'feed-silo/pages/after-sale/after-sale',
    title: '售后申请',
    page: () => import('@/device-kit/workbench/AfterSalesPage.vue'),
    props,
  },
  {
    path: 'feed-silo/pages/timing-check/timing-check',
    title: '定时测量',
    page: () => import('@/device-kit/workbench/time-points/TimePointsPage.vue'),
    props,
  },
  {
    path: 'feed-silo/pages/timing-check/add',
    page: () => import('@/device-kit/workbench/time-points/TimePointForm.vue'),
    props,
  },
])
