import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'feed-tower-pro/pages/feed-tower/feed-tower',
    title: '料塔pro列表',
    page: () => import('./TowerProList.vue'),
  },
  {
    path: 'feed-tower-pro/pages/info-card/info-card',
    title: '料塔pro信息卡',
    page: () => import('./InfoCards.vue'),
  },
  {
    path: 'feed-tower-pro/pages/stock-detail/stock-detail',
    title: '料塔pro余料详情',
    page: () => import('./StockDetail.vue'),
  },
])
