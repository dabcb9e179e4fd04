import { defineSamples } from '../crawl/samples'

const tower = { deviceType: 'tower_new', deviceSource: 1, isListPage: 1 }
const found = { ...tower, netType: 1, deviceNumber: 'LT26009002' }

export default defineSamples({
  'connect_device/pages/connect_net_newmode_page': { query: tower },
  'connect_device/pages/feeder-choose-mode': { query: { deviceType: 'feeder' } },
  'connect_device/pages/feeder-wifi-list': { query: { deviceType: 'feeder' } },
  'connect_device/pages/connect_net_discover_page': { query: { ...tower, netType: 1 } },
  'connect_device/pages/connect-net': { query: found },
  'connect_device/pages/bind-tower': { query: found },
  'connect_device/pages/bind-tower-success': { query: { ...tower, towerName: '配怀一' } },
  'connect_device/pages/goto-bind': { query: { deviceId: 108, deviceSource: 1 } },
})
