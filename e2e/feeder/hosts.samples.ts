import { FARM } from '../../sandbox/accounts/directory'
import type { World } from '../../sandbox/core/world'
import { hostByNo } from '../../sandbox/feeder/hosts'
import { defineSamples } from '../crawl/samples'

const hostDeviceNo = 'FH26000101'

function ofHost(world: World) {
  const { pigHouseId, hostDeviceAlias } = hostByNo({ world, farmId: FARM.breeding }, hostDeviceNo)
  return { hostDeviceNo, pigHouseId, title: hostDeviceAlias, pigHouseName: '分娩一舍', status: 1 }
}
const ofFreeFeeder = (world: World) => ({ ...ofHost(world), deviceId: 1105, row: '分娩一舍-B' })

export default defineSamples({
  'feeder/pages/home/feeder-breed-page': { as: 'partner' },
  'feeder/pages/brith-host-status/qz-host-status-page': { as: 'partner' },
  'feeder/pages/brith-host-status/host-status-detail': { query: ofHost },
  'feeder/pages/brith-host-status/field-list': { query: ofFreeFeeder },
  'feeder/pages/brith-host-status/field-bind': { query: ofFreeFeeder },
  'feeder/pages/brith-host-status/qz_host_status_field_detail': {
    query: (world) => ({ ...ofHost(world), deviceId: 1101, title: 'A-1' }),
  },
  'feeder/pages/brith-host-status/warn': { query: { hostDeviceNo } },
  'feeder/pages/brith-host-status/strategy-switch': { query: { hostDeviceNo } },
  'feeder/pages/brith-host-status/unbind-pig': { query: { hostDeviceNo } },
  'feeder/pages/brith-host-status/clear-device': { query: { hostDeviceNo } },
  'feeder/pages/brith-host-status/clear-device-history': { query: { hostDeviceNo } },
})
