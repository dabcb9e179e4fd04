import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'feed-newSilo/pages/feed-newSilo/index',
    title: 'Dornsilo列表',
    page: () => import('./PartnerList.vue'),
  },
  {
    path: 'feed-newSilo/pages/new-sort/index',
    title: 'Dornsilo排序',
    page: () => import('./PartnerOrder.vue'),
  },
  {
    path: 'feed-newSilo/pages/newSilo-detail/newSilo-detail',
    title: 'Dornsilo详情',
    page: () => import('./PartnerDetail.vue'),
  },
  {
    path: 'feed-newSilo/pages/newBasic-info/newBasic-info',
    title: 'Dornsilo基础信息',
    page: () => import('./PartnerBasicInfo.vue'),
  },
  {
    path: 'feed-newSilo/pages/newCheck-report/newCheck-report',
    title: 'Dornsilo测量明细',
    page: () => import('./PartnerLog.vue'),
  },
])
