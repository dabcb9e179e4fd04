import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'mall/pages/goods/news_list/index', title: '资讯', page: () => import('./ArticleList.vue') },
  { path: 'mall/pages/goods/news_details/index', title: '资讯详情', page: () => import('./ArticlePage.vue') },
])
