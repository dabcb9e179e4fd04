/*
 * Declares the routes for the user's level, the level rules and the experience record, with
 * components loaded on demand.
 */
import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'mall/pages/goods/user_grade/index', title: '我的等级', page: () => import('./MyLevel.vue') },
  {
    path: 'mall/pages/goods/level_rule/index',
    title: '等级规则说明',
    page: () => import('./LevelRules.vue'),
  },
  {
    path: 'mall/pages/goods/exp_record/index',
    title: '经验值明细',
    page: () => import('./ExperienceRecord.vue'),
  },
])
