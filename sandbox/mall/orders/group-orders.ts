import dayjs from 'dayjs'
import type { PreOrderLine } from '@/network/http/mall-api/checkout'
import { directory } from '../../accounts/directory'
import { refuse } from '../../core/handlers'
import { byId } from '../../core/helpers'
import type { World } from '../../core/world'
import { groupActivities, type GroupActivity, type OpenGroup } from '../shop/groups'
import type { ShopOrder } from './order-record'
import type { Basket } from './pricing'

/** The group that buying these goods opens or joins; none for goods that are not sold in groups. */
export function groupFor(world: World, line: Extract<PreOrderLine, { productId: number }>): Basket['group'] {
  const activity = groupActivities(world).find(({ productId }) => productId === line.productId)
  if (activity && line.productNum > activity.oncQuota) refuse('超出限购数量')
  return activity && { activityId: activity.id, recordId: Number(line.groupBuyRecordId) || 0 }
}

export const isGroupGone = (world: World, { activityId, recordId }: NonNullable<Basket['group']>) =>
  !!recordId && !byId(groupActivities(world), activityId).openGroups.some(({ id }) => id === recordId)

/** Puts the buyer of a paid group order into the group, or at the head of a new one. */
export function enterGroup(world: World, order: ShopOrder, allOrders: ShopOrder[]) {
  const record = order.groupBuyActivityRecord
  if (!record) return
  const activity = byId(groupActivities(world), record.groupActivityId)
  const { openGroups } = activity
  const joined = openGroups.find(({ id }) => id === record.groupRecordId)
  const group = joined ?? { id: world.nextId(), members: [], endsAt: dayjs().add(1, 'day').valueOf() }
  if (!joined) openGroups.push(group)
  record.groupRecordId = group.id
  addMember(activity, group, byId(directory(world).accounts, order.accountId).nickName, allOrders)
}

/** A full group closes, and its orders succeed. */
export function addMember(activity: GroupActivity, group: OpenGroup, name: string, allOrders: ShopOrder[]) {
  const { buyCount, openGroups, fullGroups } = activity
  if (group.members.push(name) < buyCount) return
  fullGroups.push(group)
  openGroups.splice(openGroups.indexOf(group), 1)
  for (const member of allOrders)
    if (member.paid && member.groupBuyActivityRecord?.groupRecordId === group.id)
      member.groupBuyRecordStatus = 10
}
