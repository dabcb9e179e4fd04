import type { FeedType } from '@/network/http/farm-api/tower/workbench.types'
import { defineEvent } from '@/runtime'

/** The answer of a feed type picker. */
export const selectedFeedType = defineEvent<FeedType>('selectedFeedType')
