import { byId } from '../../sandbox/core/helpers'
import { orders } from '../../sandbox/feed-orders/orders'
import { defineSamples } from '../crawl/samples'

export default defineSamples({
  'feed-form/pages/home': { as: 'driver' },
  'feed-form/pages/feed-form/add': { as: 'feedclerk' },
  'feed-form/pages/feed-form/detail': {
    as: 'feedclerk',
    query: (world) => ({ type: 'process', order: byId(orders(world), 4) }),
  },
  'feed-form/pages/feed-form/select-condition': { query: { type: 0, pigFarmId: 2 } },
  'feed-form/pages/feed-form/switch-lock': { query: { lockMac: 'C8:47:8C:10:2A:02' } },
  'feed-form/pages/feed-form/lock-record': { query: { id: 3 } },
  'feed-form/pages/car-list/index': { as: 'driver' },
})
