import { defineRoutes } from '@/runtime'
import { entries } from './menu'
import { sceneOf } from './scenes'

const props = { workbenchOf: sceneOf }

export default defineRoutes([
  {
    path: 'tower/pages/workbench/workbench',
    title: '料塔-工作台',
    page: () => import('@/device-kit/workbench/MenuPage.vue'),
    props: { entries },
  },
  {
    path: 'tower/pages/tower-overview/overview',
    title: '料塔-工作台-总览',
    page: () => import('@/device-kit/workbench/OverviewPage.vue'),
    props,
  },
  {
    path: 'tower/pages/fault-warning/fault-warning',
    title: '料塔-工作台-故障预警',
    page: () => import('@/device-kit/workbench/FaultsPage.vue'),
    props,
  },
  {
    path: 'tower/pages/measure-abnormality/measure-abnormality',
    title: '料塔-工作台-测量异常',
    page: () => import('@/device-kit/workbench/ExceptionsPage.vue'),
    props,
  },
  {
    path: 'tower/pages/after-sales-service/after-sales-service',
    title: '料塔-工作台-售后申请',
    page: () => import('@/device-kit/workbench/AfterSalesPage.vue'),
    props,
  },
  {
    path: 'tower/pages/timed-measurement/timed-measurement',
    title: '料塔-工作台-定时测量',
    page: () => import('@/device-kit/workbench/time-points/TimePointsPage.vue'),
    props,
  },
  {
    path: 'tower/pages/timed-measurement/add',
    page: () => import('@/device-kit/workbench/time-points/TimePointForm.vue'),
    props,
  },
  {
    path: 'tower/pages/add-feed-assistance/tower-list',
    title: '料塔-工作台-加料助手-选择料塔',
    page: () => import('./TowerPicker.vue'),
  },
])
