type Seed<State> = (world: World) => State

/** Everything the stand-in servers know. Every test gets a new one. */
export class World {
  private states = new Map<Seed<unknown>, unknown>()
  private timers = new Set<NodeJS.Timeout>()
  private lastId = 10_000

  /** The sandbox's own address, for links to its pictures and files. */
  origin = ''
  /** Simulated devices run this many times faster. Tests speed them up. */
  speed = 1
  /** Simulated devices also act unasked. On for a person trying the app, off for tests. */
  lively = false
  /** Sends a message through the broker: bytes as they are, a record as JSON. */
  publish: (topic: string, payload: Uint8Array | object) => void = () => {}
  /** Tells the person at the console something, such as an SMS code. */
  log: (line: string) => void = () => {}

  /** Told of what goes wrong in a timer: uncaught, it would end the process and lose all that was saved. */
  onTimerError: (error: unknown) => void = console.error

  stateOf<State>(seed: Seed<State>): State {
    if (!this.states.has(seed)) this.states.set(seed, seed(this))
    return this.states.get(seed) as State
  }

  /** Above every id that a seed writes by hand. */
  nextId = () => ++this.lastId

  /** Returns a function that calls it off. */
  after = (ms: number, action: () => void) => this.own(setTimeout(this.guarded(action), ms / this.speed))
  every = (ms: number, action: () => void) => this.own(setInterval(this.guarded(action), ms / this.speed))

  private guarded = (action: () => void) => () => {
    try {
      action()
    } catch (error) {
      this.onTimerError(error)
    }
  }

  private own(timer: NodeJS.Timeout) {
    this.timers.add(timer)
    return () => {
      clearTimeout(timer)
      this.timers.delete(timer)
    }
  }

  end() {
    this.timers.forEach(clearTimeout)
  }
}

/** A part of the world, seeded when it is first asked for: `const herd = defineState(seed)`, then `herd(world)`. */
export const defineState =
  <State>(seed: Seed<State>) =>
  (world: World): State =>
    world.stateOf(seed)
