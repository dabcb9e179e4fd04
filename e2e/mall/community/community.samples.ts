import { defineSamples } from '../../crawl/samples'

export default defineSamples({
  'mall/pages/discover/discover_details/index': { query: { noteId: 1 } },
  'mall/pages/discover/discover_user/index': { query: { id: 901 } },
  'mall/pages/discover/discover_follow/index': { query: { type: 'fans' } },
  'mall/pages/discover/discover_note_topic/index': { query: { topicId: 1 } },
  'mall/pages/discover/discover_video/appVideo/index': { query: { noteId: 6 } },
})
