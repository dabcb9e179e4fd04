/*
 * Declares the web page and sign-in rules routes; the former has no title.
 */
import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'mall/pages/users/web_page/index', page: () => import('./WebPage.vue') },
  { path: 'mall/pages/users/user_sgin_info/index', title: '签到说明', page: () => import('./SignRules.vue') },
])
