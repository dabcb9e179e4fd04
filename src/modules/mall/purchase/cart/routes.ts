import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'mall/pages/order_addcart/order_addcart',
    title: '购物车',
    tab: true,
    quit: true,
    page: () => import('./CartPage.vue'),
  },
])
