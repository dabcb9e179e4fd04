import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'tower/pages/add-feed-assistance/add-feed-assistant',
    title: '塔-工作台-加料助手',
    page: () => import('./DeliveryForm.vue'),
  },
  {
    path: 'tower/pages/add-feed-assistance/history',
    title: '料塔-工作台-加料助手-历史记录',
    page: () => import('./DeliveryHistory.vue'),
  },
  {
    path: 'tower/pages/add-feed-assistance/carplate-list',
    title: '料塔-工作台-加料助手-车牌列表',
    page: () => import('./CarList.vue'),
  },
  {
    path: 'tower/pages/add-feed-assistance/carplate-add',
    title: '料塔-工作台-加料助手-车牌列表-新增',
    page: () => import('./CarForm.vue'),
  },
])
