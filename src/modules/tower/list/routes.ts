import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'tower/pages/tower/tower', title: '料塔首页', page: () => import('./TowerList.vue') },
  {
    path: 'tower/pages/tower/feed-residue-detail',
    title: '余料详情',
    page: () => import('./FeedResidueDetail.vue'),
  },
  { path: 'tower/pages/tower/infocard', title: '料塔信息卡', page: () => import('./InfoCards.vue') },
  {
    path: 'tower/pages/tower/measure-result',
    title: '测量结果',
    page: () => import('./MeasureAllResults.vue'),
  },
])
