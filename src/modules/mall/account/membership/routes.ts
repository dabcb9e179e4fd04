/*
 * Declares the routes for the paid membership, its benefits and its purchase records. Importing
 * this table does not load their components.
 */
import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'mall/pages/activity/vip_paid/index',
    title: 'SVIP会员',
    page: () => import('./MembershipPage.vue'),
  },
  {
    path: 'mall/pages/activity/vip_paid_benefits/index',
    title: '会员权益',
    page: () => import('./BenefitsPage.vue'),
  },
  {
    path: 'mall/pages/activity/vip_order_record/index',
    title: '会员购买记录',
    page: () => import('./PurchaseRecords.vue'),
  },
])
