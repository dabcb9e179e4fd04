import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'production/pages/workbench/memorandum/index',
    title: '备忘录',
    page: () => import('./MemoList.vue'),
  },
  {
    path: 'production/pages/workbench/memorandum/add',
    title: '新增备忘录',
    page: () => import('./MemoForm.vue'),
  },
])
