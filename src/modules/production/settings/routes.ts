import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'production/pages/workbench/params_set/index',
    title: '参数设定',
    page: () => import('./SettingsIndex.vue'),
  },
  {
    path: 'production/pages/workbench/params_set/productionWarning',
    title: '生产预警',
    page: () => import('./parameters/WarningThresholds.vue'),
  },
  {
    path: 'production/pages/workbench/params_set/productionConfig',
    title: '生产配置',
    page: () => import('./parameters/ProductionConfig.vue'),
  },
  {
    path: 'production/pages/workbench/params_set/immuneWarning',
    title: '免疫预警',
    page: () => import('./rules/ImmuneRules.vue'),
  },
  {
    path: 'production/pages/workbench/params_set/immuneWarningAddEdit',
    page: () => import('./rules/ImmuneRuleForm.vue'),
  },
  {
    path: 'production/pages/workbench/params_set/pigBreedingElimination',
    title: '种猪淘汰预警',
    page: () => import('./rules/CullingRules.vue'),
  },
  {
    path: 'production/pages/workbench/params_set/pigBreedingEliminationAddEdit',
    page: () => import('./rules/CullingRuleForm.vue'),
  },
  {
    path: 'production/pages/workbench/params_set/goodsWarning/index',
    title: '物资预警配置',
    page: () => import('./rules/SuppliesRules.vue'),
  },
  {
    path: 'production/pages/workbench/params_set/goodsWarning/add',
    title: '添加预警',
    page: () => import('./rules/SuppliesRuleForm.vue'),
  },
  {
    path: 'production/pages/workbench/params_set/goodsWarning/selectGoods',
    title: '选择预警物品',
    page: () => import('./rules/StockedItemPicker.vue'),
  },
])
