import { FARM } from '../../sandbox/accounts/directory'
import type { World } from '../../sandbox/core/world'
import { penRowsOf } from '../../sandbox/feeder/gestation'
import { defineSamples } from '../crawl/samples'

const firstRow = (world: World) => penRowsOf({ world, farmId: FARM.breeding })[0]

const prenatal = {
  id: 1,
  name: '按体况饲喂',
  strategyMode: 1,
  enable: true,
  detail: [1, 2, 3, 4, 5].map((backFat) => ({ backFat, feedWeight: 3000, ratio: 1.5 })),
  timers: [{ id: 11, timers: '07:00', timersEnd: '08:00', feedPercentage: 100, enable: true, type: 1 }],
}

export default defineSamples({
  'feeder/pages/brith-feed-tactics/prenatal-strategy-add': { query: { data: prenatal } },
  'feeder/pages/brith-feed-tactics/free-eat-detail': {
    query: { id: 3, name: '哺乳期自由采食', enable: true },
  },
  'feeder/pages/brith-feed-tactics/free-eat-config': { query: { freedomFeedId: 1, isAdd: false } },
  'feeder/pages/brith-feed-tactics/age-eat-add': {
    query: { id: 6, startParity: 2, endParity: 2, parityType: 0 },
  },
  'feeder/pages/brith-manual-feeding/history-detail': { query: { item: { id: 12 } } },
  'feeder/pages/host-status/host-status-detail-page': { query: { clientId: 101 } },
  'feeder/pages/host-status/host-status-add-page': {
    query: (world) => ({ houseId: firstRow(world)?.houseId }),
  },
  'feeder/pages/manual-feeding/manual-feeding-choose-field-col-page': {
    query(world) {
      const { pens = [], ...row } = firstRow(world) ?? {}
      return { item: { ...row, columnIds: pens.slice(2, 5).map(({ id }) => id) } }
    },
  },
  'feeder/pages/manual-feeding/manual-feeding-history-detail-page': {
    query: { item: { batch: 'B900', subVos: [{ viewCode: '妊娠一舍-A' }] } },
  },
})
