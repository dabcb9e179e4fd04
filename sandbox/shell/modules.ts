/*
 * Holds the list of modules, what each account has subscribed to and been granted, and the figures
 * shown beside the modules on a farm. Subscriptions are kept per world by login name and filled in
 * on first use. The figures are not stored but counted from the herd, towers, silos and feeders at
 * each call.
 */
import type { ModuleFigure } from '@/network/http/farm-api/shell/menus'
import { FARM, type Account } from '../accounts/directory'
import { defineState, type World } from '../core/world'
import { feedersOf } from '../feeder/hosts'
import { feederKindsOf } from '../feeder/kinds'
import { stockOf } from '../production/dashboard/dashboard.handlers'
import type { FarmCall } from '../production/farm-state'
import { herdOf } from '../production/herd/index'
import { partnerSilosOf } from '../silo/partner'
import { silosOf } from '../silo/silos'
import { proTowersOf } from '../tower-pro/towers'
import { towersOf } from '../tower/towers'

/**
 * The order matters: it is the home grid's order for an account with no list of its own.
 */
export const MODULES = [
  { id: 33, name: '生产管理', key: 'Production' },
  { id: 11, name: '料塔', key: 'Tower' },
  { id: 114, name: '料塔pro', key: 'TowerPro' },
  { id: 112, name: '筒仓', key: 'Granary' },
  { id: 118, name: 'Velmar筒仓', key: 'VelMarGranary' },
  { id: 22, name: '饲喂器', key: 'Feeder' },
  { id: 116, name: '料单管理', key: 'BillOfMaterial' },
  { id: 1, name: '商城', key: null },
  { id: 101, name: '工具类', key: null },
]

interface Subscription {
  /** In the order of the home grid. */
  subscribed: number[]
  granted: number[]
}

/**
 * A seed may name only one of the two lists; subscriptionOf fills the other with every module. So
 * newadmin shows two modules but is granted all.
 */
const subscriptions = defineState(
  () =>
    new Map<string, Partial<Subscription>>([
      ['newadmin', { subscribed: [33, 1] }],
      ['worker', { subscribed: [33, 11, 112, 1], granted: [33, 11, 1] }],
      ...['feedclerk', 'driver', 'driver2', 'authoriser', 'viewer'].map(
        (loginName): [string, Partial<Subscription>] => [loginName, { subscribed: [116, 1] }],
      ),
    ]),
)

/** Unless seeded otherwise, an account has every module. */
export function subscriptionOf(world: World, { loginName }: Account): Subscription {
  const all = MODULES.map(({ id }) => id)
  // With no seed both fields hold the same array, so a change must assign a new list; pushing to
  // one would alter the other.
  const subscription = { subscribed: all, granted: all, ...subscriptions(world).get(loginName) }
  // Storing the object that is returned is what makes a caller's assignment to subscribed last
  // until the next request.
  subscriptions(world).set(loginName, subscription)
  return subscription
}

type Figures = Partial<Record<ModuleFigure, number>>

/**
 * Offline devices still count in the total: three devices with one offline give 3 and 2.
 */
const devices = (fleet: readonly { online: boolean }[]): Figures => ({
  machineTotal: fleet.length,
  onLineTotal: fleet.filter(({ online }) => online).length,
})

/** Only the customer firm has feeders outside its farrowing houses. */
const feederTotal = (call: FarmCall) =>
  call.farmId === FARM.customerFirm
    ? feederKindsOf(call).reduce((sum, { count }) => sum + count, 0)
    : feedersOf(call).length

/** By module id. */
export function figuresOf(world: World, farmId: number): Record<number, Figures> {
  const stock = stockOf(herdOf({ world, farmId }))
  // A module without an entry here, such as 116, gets undefined, which adds no fields when it is
  // spread into the grid's record.
  return {
    33: { pigTotal: Object.values(stock).reduce((sum, heads) => sum + heads) },
    11: devices(towersOf(world, farmId)),
    114: devices(proTowersOf(world, farmId)),
    112: devices(silosOf(world, farmId)),
    118: { velMarGranaryTotal: partnerSilosOf(world, farmId).length },
    22: { feederTotal: feederTotal({ world, farmId }) },
  }
}
