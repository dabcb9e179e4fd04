/*
 * Lists the fixed queries with which the crawl opens three promotion pages, without consulting the
 * world.
 */
import { defineSamples } from '../../crawl/samples'

export default defineSamples({
  'mall/pages/activity/mer-good-seckill/index': { query: { merId: 1 } },
  'mall/pages/activity/status/index': { query: { gt: 1, pt: 304, rd: 11 } },
  'mall/pages/activity/small_page/index': { query: { id: 3 } },
})
