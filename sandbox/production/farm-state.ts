import type { World } from '../core/world'
import { herdOf } from './herd/index'
import type { Herd } from './herd/model'

export interface FarmCall {
  world: World
  farmId: number
}

/** State that each farm has for itself, seeded from its herd when it is first asked for. */
export function defineFarmState<State>(seed: (herd: Herd, call: FarmCall) => State) {
  const states = new WeakMap<Herd, State>()
  return (call: FarmCall): State => {
    const herd = herdOf(call)
    if (!states.has(herd)) states.set(herd, seed(herd, call))
    return states.get(herd) as State
  }
}
