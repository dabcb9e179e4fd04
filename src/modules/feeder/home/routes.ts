/*
 * Maps the gestation and farrowing home paths to components that are imported when `page` is
 * called.
 */
import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'feeder/pages/home/feeder-breed-page',
    title: '配怀舍首页',
    page: () => import('./GestationHome.vue'),
  },
  {
    path: 'feeder/pages/home/feeder-brith-page',
    title: '分娩舍首页',
    page: () => import('./FarrowingHome.vue'),
  },
])
