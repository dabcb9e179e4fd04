import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'production/components/raRurDatas/feedIntakeWarning',
    title: '采食差异预警',
    page: () => import('./FeedIntakeWarnings.vue'),
  },
  {
    path: 'production/pages/datas/hoghouse_count',
    title: '栋舍汇总',
    page: () => import('./HouseSummary.vue'),
  },
  {
    path: 'production/pages/datas/warning',
    title: '免疫、种猪淘汰预警',
    page: () => import('./WarningOverview.vue'),
  },
  {
    path: 'production/pages/datas/goodsWarning/index',
    title: '物资预警',
    page: () => import('./SuppliesOverview.vue'),
  },
  {
    path: 'production/pages/datas/goodsWarning/goodsWarningList',
    title: '物资预警列表',
    page: () => import('./CaughtGoods.vue'),
  },
  {
    path: 'production/pages/datas/breeding_culling/index',
    title: '种猪淘汰预警',
    page: () => import('./culling/FlaggedPigs.vue'),
  },
  { path: 'production/pages/datas/breeding_culling/add', page: () => import('./culling/CullForm.vue') },
  {
    path: 'production/pages/datas/immune_program_configuration/index',
    title: '免疫预警',
    page: () => import('./immunisation/DueImmunisations.vue'),
  },
  {
    path: 'production/pages/datas/immune_program_configuration/add',
    title: '去免疫',
    fromOutside: false,
    page: () => import('./immunisation/ImmuniseForm.vue'),
  },
])
