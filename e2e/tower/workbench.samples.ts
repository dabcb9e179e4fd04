import { feedTypes } from '../../sandbox/tower/towers'
import { defineSamples } from '../crawl/samples'

export default defineSamples({
  'tower/pages/feed-manager/feed-manager': { query: { enableSelect: true, feedTypeId: 2 } },
  'tower/pages/feed-manager/feed-edit': { query: (world) => ({ data: feedTypes(world)[0] }) },
  'tower/pages/timed-measurement/add': { query: { scene: 10, text: '时间点4' } },
  'tower/pages/growth-ratio/growth-ratio': { query: { towerId: 101 } },
  'tower/pages/growth-ratio/history': { query: { towerId: 101 } },
})
