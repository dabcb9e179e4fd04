import { defineSamples } from '../../crawl/samples'

export default defineSamples({
  'mall/pages/goods/coupon_goods_list/index': {
    query: { type: 1, userCouponId: 3, money: 20, minPrice: 300, isUserReceive: false },
  },
  'mall/pages/goods/news_details/index': { query: { id: 1 } },
  'mall/pages/goods/systemIframe/index': { query: { id: 2 } },
})
