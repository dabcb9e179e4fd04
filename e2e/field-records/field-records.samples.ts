import { defineSamples } from '../crawl/samples'

export default defineSamples({
  'materials/pages/purchase_inventory/ear_number_select': { query: { requestType: 'out' } },
  'pig-feed/pages/died-record/record_select': { query: { requestType: 'in', pigStatuses: 7, type: 2 } },
  'pig-feed/pages/report-query/index': { query: { type: 3 } },
})
