// One herd a farm, from entry to leave. `herd-events` changes it, `herd-views` reads it.
import { sameId } from '@/common/values'
import { defineState, type World } from '../../core/world'
import type { Herd } from './model'
import { seedHerd } from './seed'

const herds = defineState(() => new Map<number, Herd>())

/** The herd of a call's farm: `herdOf(call)`, or `herdOf({ world, farmId })`. */
export function herdOf({ world, farmId }: { world: World; farmId: number }): Herd {
  const herd = herds(world).get(farmId) ?? seedHerd(world, farmId)
  herds(world).set(farmId, herd)
  return herd
}

/** A house's pens can be asked for from another farm, which is about to send pigs there. */
export const herdWithHouse = (call: { world: World; farmId: number }, houseId: unknown): Herd =>
  [...herds(call.world).values()].find(({ houses }) => houses.some(({ id }) => sameId(id, houseId))) ??
  herdOf(call)
