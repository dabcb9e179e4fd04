import { defineSamples } from '../crawl/samples'

export default defineSamples({
  'feeder/pages/connect_device/wifi-list': { query: { deviceType: 'feeder' } },
  'feeder/pages/connect_device/bind-feeder': {
    query: { deviceNumber: 'FH26009031', setNetModeResultData: 'SN26009031' },
  },
})
