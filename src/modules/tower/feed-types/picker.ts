import type { FeedType } from '@/network/http/farm-api/tower/workbench.types'
import { definePicker } from '@/page-kit'

/** The feed type manager, which picks when it is given `enableSelect`. It ticks `feedTypeId`. */
export const feedTypePicker = definePicker<FeedType>(
  '/tower/pages/feed-manager/feed-manager',
  'selectedFeedType',
)
