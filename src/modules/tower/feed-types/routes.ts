import { defineRoutes } from '@/runtime'
import { towerFeedTypes as catalogue } from './catalogue'

export default defineRoutes([
  {
    path: 'tower/pages/feed-manager/feed-manager',
    title: '料塔-饲料管理',
    page: () => import('@/device-kit/workbench/feed-types/FeedTypesPage.vue'),
    props: { catalogue },
  },
  {
    path: 'tower/pages/feed-manager/feed-edit',
    title: '料塔饲料编辑',
    fromOutside: false,
    page: () => import('@/device-kit/workbench/feed-types/FeedTypeForm.vue'),
    props: { catalogue },
  },
])
