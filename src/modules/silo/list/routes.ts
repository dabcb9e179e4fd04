/*
 * Registers the silo list, the stock detail and the info cards, each page being imported on
 * demand.
 */
import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'feed-silo/pages/feed-silo/feed-silo', title: '筒仓列表', page: () => import('./SiloList.vue') },
  {
    path: 'feed-silo/pages/stock-detail/stock-detail',
    title: '库存详情',
    page: () => import('./StockDetail.vue'),
  },
  { path: 'feed-silo/pages/info-card/info-card', title: '信息卡', page: () => import('./InfoCards.vue') },
])
