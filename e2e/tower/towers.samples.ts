import { towerById, towerRecord } from '../../sandbox/tower/towers'
import type { World } from '../../sandbox/core/world'
import { defineSamples } from '../crawl/samples'

const tower = { towerId: 101, deviceNo: 'LT26000101', network: '强' }
const whole = (world: World) => ({ data: towerRecord(world, towerById(world, 101)) })

export default defineSamples({
  'tower/pages/tower-detail/detail': { query: whole },
  'tower/pages/tower-detail/edit-info': { query: { id: 101 } },
  'tower/pages/tower-detail/basic-info': { query: tower },
  'tower/pages/pig-buildings/pig-buildings': { query: { from: 'tower', id: 107 } },
  'tower/pages/feed-residue-measure/feed-residue-measure': { query: tower },
  'tower/pages/volume-calibration/volume-calibration': { query: { ...tower, towerDeviceNo: tower.deviceNo } },
  'tower/pages/report-query/report-query': { query: tower },
  'tower/pages/report-query/report-customquery': { query: tower },
})
