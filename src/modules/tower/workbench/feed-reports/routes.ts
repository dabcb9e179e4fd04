import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'tower/pages/report-feed-assistant/report-feed-assistant',
    title: '料塔-工作台-报料助手',
    page: () => import('./FeedReports.vue'),
  },
  {
    path: 'tower/pages/report-feed-assistant/daliy-add',
    title: '料塔-工作台-报料助手-日常报料',
    page: () => import('./DailyReportForm.vue'),
  },
  {
    path: 'tower/pages/report-feed-assistant/sale-add',
    title: '料塔-工作台-报料助手-卖猪报料',
    page: () => import('./SaleReportForm.vue'),
  },
  {
    path: 'tower/pages/feed-manager/feed-types',
    title: '料塔-工作台-报料助手-饲料列表',
    page: () => import('./FeedPicker.vue'),
  },
])
