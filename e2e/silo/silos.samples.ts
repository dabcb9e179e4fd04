import type { World } from '../../sandbox/core/world'
import { daysAgo } from '../../sandbox/core/helpers'
import { partnerRecord, partnerSilos } from '../../sandbox/silo/partner'
import { defineSamples } from '../crawl/samples'

const silo = { id: 2101, name: '玉米1号仓', deviceNo: 'TC26002101' }
const run = { towerId: silo.id, deviceNo: silo.deviceNo, towerDeviceNo: silo.deviceNo, network: '强' }

export default defineSamples({
  'feed-silo/pages/stock-detail/stock-detail': { query: { date: daysAgo(1) } },
  'feed-silo/pages/silo-detail/silo-detail': { query: silo },
  'feed-silo/pages/basic-info/basic-info': { query: silo },
  'feed-silo/pages/basic-info/edit-info': { query: silo },
  'feed-silo/pages/check-report/check-report': { query: silo },
  'feed-silo/pages/check-report/custom-report': { query: silo },
  'feed-silo/pages/feed-residue-measure/feed-residue-measure': { query: run },
  'feed-silo/pages/volume-check/volume-check': { query: run },
  'feed-silo/pages/unit-weight/edit': { query: { id: 51, name: '玉米', density: 720 } },
  'feed-silo/pages/sort/index': { query: { type: 'feedSilo' } },
  'feed-newSilo/pages/newSilo-detail/newSilo-detail': {
    query: (world: World) => ({ info: partnerRecord(world, partnerSilos(world)[0]!) }),
  },
  'feed-newSilo/pages/newBasic-info/newBasic-info': { query: { id: 1 } },
  'feed-newSilo/pages/newCheck-report/newCheck-report': { query: { tankId: 'TK801' } },
})
