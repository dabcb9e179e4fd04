import { defineSamples } from '../crawl/samples'

const tower = { towerId: 1101, deviceNo: 'LP26001101', network: '强' }
const byId = { query: { id: 1101, name: '东区妊娠1号塔' } }
const waybill = {
  orderNumber: '4500220001_00010_0001',
  shipper: '南阳青禾饲料厂',
  entries: [{ id: '3001027', name: '妊娠母猪料', netWeight: 12_480, netWeightUnit: 'kg' }],
}

export default defineSamples({
  'feed-tower-pro/pages/tower-detail/tower-detail': byId,
  'feed-tower-pro/pages/basic-info/basic-info': byId,
  'feed-tower-pro/pages/basic-info/edit-info': byId,
  'feed-tower-pro/pages/check-report/check-report': byId,
  'feed-tower-pro/pages/check-report/custom-report': byId,
  'feed-tower-pro/pages/feed-residue-measure/feed-residue-measure': { query: tower },
  'feed-tower-pro/pages/volume-calibration/volume-calibration': {
    query: { ...tower, towerDeviceNo: tower.deviceNo },
  },
  'feed-tower-pro/pages/switch-cover/switch-cover': { query: tower },
  'feed-tower-pro/pages/switch-cover/switch-cover-copy': {
    query: { towerId: 1105, deviceNo: 'LP26001105', coverStatus: 4 },
  },
  'feed-tower-pro/pages/switch-cover/switch-history': { query: tower },
  'feed-tower-pro/pages/switch-cover/fast-cover': { query: { type: 1 } },
  'feed-tower-pro/pages/switch-cover/go-there': {
    query: { longitude: 112.3368, latitude: 32.9012, distance: 200 },
  },
  'feed-tower-pro/pages/order-info/order-info': {
    query: { data: { data: waybill } },
  },
  'feed-tower-pro/pages/order-detail/order-detail': { query: { orderNumber: '4500218640_00010_0001' } },
})
