import { defineRoutes } from '@/runtime'
import { siloMaterials as catalogue } from './catalogue'

export default defineRoutes([
  {
    path: 'feed-silo/pages/unit-weight/list',
    title: '原料品类管理',
    page: () => import('@/device-kit/workbench/feed-types/FeedTypesPage.vue'),
    props: { catalogue },
  },
  {
    path: 'feed-silo/pages/unit-weight/edit',
    title: '原料编辑',
    page: () => import('@/device-kit/workbench/feed-types/FeedTypeForm.vue'),
    props: { catalogue },
  },
])
