import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'tower/pages/tower-detail/basic-info',
    title: '料塔-基础信息',
    page: () => import('./BasicInfo.vue'),
  },
  {
    path: 'tower/pages/tower-detail/edit-info',
    title: '料塔-基础信息-编辑',
    page: () => import('./EditTower.vue'),
  },
  {
    path: 'tower/pages/pig-buildings/pig-buildings',
    title: '料塔-栋舍列表',
    fromOutside: false,
    page: () => import('./HousePicker.vue'),
  },
])
