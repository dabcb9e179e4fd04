/*
 * Declares the user centre's route, flagged as both tab and quit.
 */
import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'mall/pages/user/index',
    title: '个人中心',
    tab: true,
    quit: true,
    page: () => import('./UserCentre.vue'),
  },
])
