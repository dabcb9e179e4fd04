import { defineSamples } from '../../crawl/samples'

export default defineSamples({
  'mall/pages/merchant/home/index': { query: { merId: 1 } },
  'mall/pages/merchant/detail/index': { query: { merId: 1 } },
  'mall/pages/merchant/classify_coupon/index': { query: { id: 1, tabActive: 2 } },
})
