import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'feed-silo/pages/basic-info/basic-info', title: '基础信息', page: () => import('./BasicInfo.vue') },
  {
    path: 'feed-silo/pages/basic-info/edit-info',
    title: '基础信息-编辑',
    page: () => import('./EditSilo.vue'),
  },
])
