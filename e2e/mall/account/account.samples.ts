import { shopApplications } from '../../../sandbox/mall/account/shop-applications.handlers'
import { defineSamples } from '../../crawl/samples'

export default defineSamples({
  'mall/pages/goods/user_goods_collection/index': { reveal: '管理' },
  'mall/pages/users/user_bill/index': { query: { type: 'all' } },
  'mall/pages/users/web_page/index': {
    query: ({ origin }) => ({
      title: '商家客服',
      webUel: `${origin}/files/admin/login/index/business_id/1.html`,
    }),
  },
  'mall/pages/merchant/application_detail/index': {
    query: (world) => ({ key: 2, info: shopApplications(world)[1] }),
  },
})
