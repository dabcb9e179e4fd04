/*
 * Declares the routes for collected goods, collected shops and browsing history. Their components
 * sit behind dynamic imports, so none loads before its page function is called.
 */
import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'mall/pages/goods/user_goods_collection/index',
    title: '收藏商品',
    page: () => import('./GoodsFavourites.vue'),
  },
  {
    path: 'mall/pages/goods/user_merchant_collection/index',
    title: '收藏店铺',
    page: () => import('./ShopFavourites.vue'),
  },
  {
    path: 'mall/pages/goods/browsing_history/index',
    title: '浏览记录',
    page: () => import('./BrowsingHistory.vue'),
  },
])
