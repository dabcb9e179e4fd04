import { defineSamples } from '../../crawl/samples'

export default defineSamples({
  'mall/pages/goods/goods_details/index': { query: { id: 1, mt: 0 } },
  'mall/pages/goods/agreement_info/index': { query: { from: 'useraccountcancelnoticeinfo' } },
})
