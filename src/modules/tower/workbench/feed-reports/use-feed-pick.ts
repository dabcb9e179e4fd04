import { navigateTo } from '@/runtime'
import { selectedFeedType } from '../../feed-types/events'
import type { Entry } from './report-entries'

/** Returns the function that opens the feed picker for one entry of the form. */
export function useFeedPick() {
  let picking: Entry | undefined
  selectedFeedType.on(({ id, name }) => picking && Object.assign(picking, { feedId: id, name }))
  return (entry: Entry) => {
    picking = entry
    return navigateTo('/tower/pages/feed-manager/feed-types')
  }
}
