import type { FeedCandidateGroup, FeedFilter } from '@/network/http/farm-api/production/fattening.types'
import { definePicker, type Card } from '@/page-kit'

/** Takes `feedTime`, and `selected`, whose entries may come back as they went. */
export const feedGroupPicker = definePicker<FeedCandidateGroup[]>(
  '/production/pages/workbench/feeding/selectPig',
  'selectedEarNum',
)

export const noFilter = (): FeedFilter => ({ pigGroupName: '', pigHouseName: '' })

export const groupCard = (group: FeedCandidateGroup): Card => ({
  title: ['猪群号', group.groupName],
  lines: [
    ['栋舍', group.pigHouse],
    ['数量', group.porkNumber],
    ['日龄', group.dayAge],
    ['总重(kg)', group.estimateTotalWeight || null],
  ],
})
