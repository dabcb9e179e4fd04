import { defineRoutes } from '@/runtime'

const page = () => import('./FieldRecords.vue')

export default defineRoutes([
  { path: 'materials/pages/purchase_inventory/index', title: '采购入库', page, props: { name: 'purchases' } },
  { path: 'pig-feed/pages/died-record/index', title: '猪只死亡记录', page, props: { name: 'deaths' } },
  { path: 'pig-feed/pages/immune/index', title: '免疫项目', page, props: { name: 'immuneItems' } },
  { path: 'pig-feed/pages/immune-plan/index', title: '免疫计划(代养)', page, props: { name: 'immunePlans' } },
  {
    path: 'pig-feed/pages/immune-record/index',
    title: '免疫记录(代养)',
    page,
    props: { name: 'immuneRecords' },
  },
  {
    path: 'pig-feed/pages/immune-review/index',
    title: '免疫记录审核',
    page,
    props: { name: 'immuneReviews' },
  },
  {
    path: 'pig-feed/pages/change-management/weighing-sheet',
    title: '称重单',
    page,
    props: { name: 'contractWeighings' },
  },
  {
    path: 'pig-feed/pages/change-management/weighing-sheet-review',
    title: '称重单审核',
    page,
    props: { name: 'contractWeighingReviews' },
  },
  { path: 'biosecurity/pages/info-register/index', title: '车辆信息维护', page, props: { name: 'vehicles' } },
  {
    path: 'biosecurity/pages/clean-certificate/index',
    title: '清洗合格证开具单',
    page,
    props: { name: 'cleanings' },
  },
  { path: 'self-managed/pages/weighing-sheet/index', title: '称重单', page, props: { name: 'ownWeighings' } },
  {
    path: 'self-managed/pages/weighing-sheet-review/index',
    title: '称重单审核',
    page,
    props: { name: 'ownWeighingReviews' },
  },
  {
    path: 'pig-feed/pages/change-management/get-weighing-sheet',
    title: '获取称重单数据',
    page: () => import('./FetchWeighings.vue'),
  },
])
