/** Runs only the last call of a burst, `ms` after it. */
export function rateLimit<Args extends unknown[]>(action: (...args: Args) => unknown, ms = 500) {
  let timer: ReturnType<typeof setTimeout> | undefined
  const cancel = () => clearTimeout(timer)
  const limited = (...args: Args) => {
    cancel()
    timer = setTimeout(action, ms, ...args)
  }
  return Object.assign(limited, { cancel })
}

/** Runs a call at once, and drops those that follow it within `ms`. */
export function throttle<Args extends unknown[]>(action: (...args: Args) => unknown, ms = 500) {
  let lastRun = -Infinity
  return (...args: Args) => {
    if (Date.now() - lastRun <= ms) return
    lastRun = Date.now()
    action(...args)
  }
}

/**
 * Keeps one run in flight and one trailing: all calls during a run share the one that follows it. So a call
 * always resolves with a run that began no earlier than itself.
 */
export function coalesce<Result>(action: () => Promise<Result>): () => Promise<Result> {
  let running: Promise<Result> | undefined
  let trailing: Promise<Result> | undefined
  function start() {
    trailing = undefined
    return (running = action().finally(() => (running = undefined)))
  }
  return () => trailing ?? (running ? (trailing = running.then(start, start)) : start())
}

type Task = (done: () => void) => void
const tasks: Task[] = []

/** Runs tasks one at a time, each until it calls `done`. Returns a function that withdraws a waiting task. */
export function queue(task: Task): () => void {
  if (tasks.push(task) === 1) runHead()
  return () => {
    const position = tasks.indexOf(task)
    if (position > 0) tasks.splice(position, 1)
  }
}

function runHead() {
  tasks[0]?.(() => {
    tasks.shift()
    runHead()
  })
}
