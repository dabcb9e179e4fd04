import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'production/pages/workbench/feeding/index',
    title: '采食管理',
    page: () => import('./FeedRecords.vue'),
  },
  {
    path: 'production/pages/workbench/feeding/add',
    title: '新增采食管理',
    page: () => import('./FeedForm.vue'),
  },
  { path: 'production/pages/workbench/feeding/selectPig', page: () => import('./FeedGroupPicker.vue') },
  {
    path: 'production/pages/workbench/feeding/detail',
    title: '采食管理详情',
    page: () => import('./FeedDetail.vue'),
  },
])
