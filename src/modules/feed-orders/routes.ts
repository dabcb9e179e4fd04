import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'feed-form/pages/home', title: '料单管理', page: () => import('./home/FeedOrderHome.vue') },
  {
    path: 'feed-form/pages/feed-form/index',
    title: '料单列表',
    page: () => import('./orders/OrderList.vue'),
  },
  { path: 'feed-form/pages/feed-form/add', title: '新增料单', page: () => import('./orders/OrderForm.vue') },
  {
    path: 'feed-form/pages/feed-form/detail',
    title: '料单详情',
    page: () => import('./orders/OrderDetail.vue'),
  },
  {
    path: 'feed-form/pages/feed-form/select-condition',
    title: '选择',
    page: () => import('./selection/SelectionPage.vue'),
  },
  {
    path: 'feed-form/pages/feed-form/switch-lock',
    title: '开关锁',
    page: () => import('./locks/SwitchLockPage.vue'),
  },
  {
    path: 'feed-form/pages/feed-form/lock-record',
    title: '开关锁记录',
    page: () => import('./locks/LockRecords.vue'),
  },
  {
    path: 'feed-form/pages/car-list/index',
    title: '车辆列表',
    page: () => import('./vehicles/VehicleList.vue'),
  },
  {
    path: 'feed-form/pages/car-list/edit',
    title: '编辑车辆',
    page: () => import('./vehicles/VehicleForm.vue'),
  },
])
