import { defineSamples } from '../../crawl/samples'

const summary = {
  totalBalance: '13596.50',
  frozenAmount: '216.00',
  settledCommissionPrice: '12100.00',
  availableBalance: '1280.50',
}
const standing = { type: 0, total: 2, totalPig: 905, message: '再邀请3家企业注册，并导入1095头猪只' }

export default defineSamples({
  'mall/pages/users/services/commission_record': { query: { data: summary } },
  'mall/pages/users/services/not_achieved': { query: { isServiceProviderInfo: standing } },
  'mall/pages/users/user_spread_money/index': { query: { type: 1, extractCount: '2100.00' } },
  'mall/pages/users/user_spread_brokerage_out/index': { query: { brokeragePrice: 368.2 } },
})
