import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'production/pages/workbench/pig_immune/index',
    title: '防治管理',
    page: () => import('./HealthRecords.vue'),
  },
  {
    path: 'production/pages/workbench/pig_immune/detail_immune',
    title: '免疫详情',
    page: () => import('./HealthDetail.vue'),
    props: { family: 'immunisation' },
  },
  {
    path: 'production/pages/workbench/pig_immune/detail_prevention',
    title: '防治详情',
    page: () => import('./HealthDetail.vue'),
    props: { family: 'treatment' },
  },
  {
    path: 'production/pages/workbench/pig_immune/add_immue',
    title: '新增免疫',
    page: () => import('./HealthForm.vue'),
    props: { family: 'immunisation' },
  },
  {
    path: 'production/pages/workbench/pig_immune/add_prevention',
    title: '新增防治',
    page: () => import('./HealthForm.vue'),
    props: { family: 'treatment' },
  },
  { path: 'production/pages/workbench/pig_immune/select_value', page: () => import('./ObjectPicker.vue') },
  {
    path: 'production/pages/workbench/pig_immune/selectGoods',
    title: '选择防治物品',
    page: () => import('../settings/rules/StockedItemPicker.vue'),
  },
  {
    path: 'production/pages/workbench/immune_record/index',
    title: '免疫记录',
    page: () => import('./ProgrammeRecords.vue'),
  },
])
