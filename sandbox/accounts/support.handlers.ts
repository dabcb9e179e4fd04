/*
 * Serves the support phone number and each account's choice of push messages. The choices are
 * created when first asked for and then kept per account, so both push routes work on the same
 * list.
 */
import type { PushSubscription } from '@/network/http/farm-api/shell/account'
import { defineHandlers } from '../core/handlers'
import { byId } from '../core/helpers'
import { defineState, type World } from '../core/world'
import type { Account } from './directory'

/**
 * The order fixes the ids, counted from 1, so "feederErrorWarning" is 4. Add new kinds at the end
 * to keep the others' ids.
 */
const MESSAGE_KINDS = {
  TowerErrorWarning: '料塔异常预警',
  SkelvoTowerErrorWarning: '料塔Pro异常预警',
  GranaryErrorWarning: '料仓异常预警',
  feederErrorWarning: '饲喂器异常预警',
  productionErrorWarning: '生产异常预警',
}

const subscriptions = defineState(() => new Map<Account, PushSubscription[]>())

/**
 * All kinds start switched on except the feeder warning. The list is stored even when only read,
 * so that a later change lands in the list that is returned afterwards.
 */
function subscriptionsOf(world: World, account: Account): PushSubscription[] {
  const list =
    subscriptions(world).get(account) ??
    Object.entries(MESSAGE_KINDS).map(([messageTypeKey, messageTypeName], index) => ({
      id: index + 1,
      messageTypeKey,
      messageTypeName,
      subIf: messageTypeKey !== 'feederErrorWarning',
    }))
  subscriptions(world).set(account, list)
  return list
}

export default defineHandlers(({ farm, service }) => {
  service.get('/sys_config/phone', () => '400-000-0000')

  farm.get('/api/push/my-sub-push', ({ world, account }) => subscriptionsOf(world, account))
  farm.put<{ typeId: number; subIf: boolean }>('/api/push/change-sub-push', ({ world, account, body }) => {
    const list = subscriptionsOf(world, account)
    byId(list, body.typeId).subIf = body.subIf
    return list
  })
})
