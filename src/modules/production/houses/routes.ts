import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'production/pages/workbench/house_manage/index',
    title: '栋舍管理',
    page: () => import('./HouseList.vue'),
  },
  {
    path: 'production/pages/workbench/house_manage/add',
    title: '栋舍新增',
    page: () => import('./NewHouseForm.vue'),
  },
  {
    path: 'production/pages/workbench/house_manage/detail',
    title: '栋舍编辑',
    page: () => import('./EditHouseForm.vue'),
  },
])
