import { defineSamples } from '../crawl/samples'

const host = { query: { id: 'FH26008001' } }
const history = { query: { hostDeviceNo: 'FH26008001' } }

export default defineSamples({
  'tools/pages/feeder/host/index': { query: { type: 4 } },
  'tools/pages/feeder/number-input/index': host,
  'tools/pages/feeder/check-weight/index': host,
  'tools/pages/feeder/check-weight/feeder-list': host,
  'tools/pages/feeder/remove-peel/index': host,
  'tools/pages/feeder/remove-peel/feeder-list': host,
  'tools/pages/feeder/quality-testing/index': host,
  'tools/pages/feeder/quality-testing/record': history,
  'tools/pages/feeder/aging-detection/index': host,
  'tools/pages/feeder/aging-detection/record': history,
})
