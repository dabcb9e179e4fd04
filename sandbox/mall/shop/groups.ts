import dayjs from 'dayjs'
import { ProductMarketingTypeEnum } from '@/common/mall-codes'
import { defineState } from '../../core/world'
import { products } from './products'

export interface OpenGroup {
  /** The group-buy record's id. */
  id: number
  /** Its leader first. */
  members: string[]
  /** In milliseconds. */
  endsAt: number
}

export interface GroupActivity {
  id: number
  productId: number
  /** People in a full group. */
  buyCount: number
  /** Pieces in one order, and for one person in all. */
  oncQuota: number
  allQuota: number
  openGroups: OpenGroup[]
  fullGroups: OpenGroup[]
}

/** One activity for each of the group goods, numbered from 1. Activity 1 has the open groups 11 and 12, and so on. */
export const groupActivities = defineState((world) =>
  products(world)
    .filter(({ marketingType }) => marketingType === ProductMarketingTypeEnum.Groupbuying)
    .map(({ id: productId }, index): GroupActivity => {
      const id = index + 1
      const inHours = (hours: number) =>
        dayjs()
          .add(hours * 60 - 7 * id, 'minute')
          .valueOf()
      const openGroups = [
        { id: id * 10 + 1, members: ['卧龙老周', '丰源牧业'], endsAt: inHours(5) },
        { id: id * 10 + 2, members: ['唐河李姐'], endsAt: inHours(21) },
      ]
      return { id, productId, buyCount: 3, oncQuota: 5, allQuota: 10, openGroups, fullGroups: [] }
    }),
)
