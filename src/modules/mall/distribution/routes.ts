/*
 * Maps the addresses of the distribution pages to their titles and components, first for service
 * providers, then for promoters. Components are imported on demand, so a page's code is fetched
 * only when its route needs it. The poster and transfer pages serve both groups and learn from the
 * `family` prop which one they are for. Routes with `fromOutside` can fetch the values that their
 * page is otherwise handed on opening.
 */
import { defineRoutes } from '@/runtime'

const poster = () => import('./poster/PosterPage.vue')
const transfer = () => import('./transfer/TransferPage.vue')

export default defineRoutes([
  {
    path: 'mall/pages/users/services/index',
    title: '服务商',
    page: () => import('./provider/ProviderCentre.vue'),
  },
  {
    path: 'mall/pages/users/services/page_three',
    title: '我的服务商',
    page: () => import('./provider/OwnProvider.vue'),
  },
  {
    path: 'mall/pages/users/services/not_achieved',
    // `openAsProvider` passes the standing as `isServiceProviderInfo` when it comes here. This
    // function asks the mall for it and returns it under the same key, so the two must agree.
    fromOutside: async () => (await import('./from-outside')).providerStanding(),
    page: () => import('./provider/NotAchieved.vue'),
  },
  {
    path: 'mall/pages/users/services/customer_statistics',
    title: '客户统计',
    // `openAsProvider` leads users with a standing of type 1 here by this literal path.
    page: () => import('./provider/CustomerStatistics.vue'),
  },
  {
    path: 'mall/pages/users/services/commission_record',
    title: '佣金记录',
    fromOutside: async () => (await import('./from-outside')).providerCommission(),
    page: () => import('./provider/CommissionRecord.vue'),
  },
  {
    path: 'mall/pages/users/services/settlement_record',
    title: '结算记录',
    // A successful provider withdrawal offers to redirect to this path, which is written out there
    // too.
    page: () => import('./provider/SettlementRecord.vue'),
  },
  {
    path: 'mall/pages/users/services/withdrawal',
    title: '提现',
    page: () => import('./withdrawal/ProviderWithdrawal.vue'),
  },
  {
    path: 'mall/pages/users/services/to_transfer_into',
    title: '转入',
    page: transfer,
    props: { family: 'provider' },
  },
  {
    path: 'mall/pages/users/services/user_qrcode',
    title: '推广名片',
    page: poster,
    props: { family: 'provider' },
  },

  {
    path: 'mall/pages/users/user_spread_user/index',
    title: '我的推广',
    page: () => import('./promoter/MyPromotion.vue'),
  },
  {
    path: 'mall/pages/users/user_spread_money/index',
    title: '佣金记录',
    // Unlike the other two, this one needs the address: its `type` is passed through, and only the
    // amounts are fetched.
    fromOutside: async (address) => (await import('./from-outside')).promoterCommission(address),
    page: () => import('./promoter/PromoterRecords.vue'),
  },
  {
    path: 'mall/pages/users/promoter-list/index',
    title: '推广人列表',
    page: () => import('./promoter/TeamList.vue'),
  },
  {
    path: 'mall/pages/users/promoter-order/index',
    title: '推广人订单',
    page: () => import('./promoter/PromotedOrders.vue'),
  },
  {
    path: 'mall/pages/users/promoter_rank/index',
    title: '推广人排行',
    page: () => import('./promoter/PromoterRank.vue'),
  },
  {
    path: 'mall/pages/users/commission_rank/index',
    title: '佣金排行',
    page: () => import('./promoter/CommissionRank.vue'),
  },
  {
    path: 'mall/pages/users/user_transferOut/index',
    title: '提现',
    // This is the withdrawal to a bank or wallet. The similar `user_spread_brokerage_out` below
    // moves commission into the mall balance.
    page: () => import('./withdrawal/PromoterWithdrawal.vue'),
  },
  {
    path: 'mall/pages/users/user_spread_brokerage_out/index',
    title: '佣金转入',
    page: transfer,
    props: { family: 'promoter' },
  },
  {
    path: 'mall/pages/users/user_spread_code/index',
    title: '分销海报',
    page: poster,
    props: { family: 'promoter' },
  },
])
