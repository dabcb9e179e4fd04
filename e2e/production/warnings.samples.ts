import { defineSamples } from '../crawl/samples'

export default defineSamples({
  'production/pages/datas/warning': { query: { title: '免疫预警' } },
})
