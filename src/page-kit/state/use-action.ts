import { ref } from 'vue'
import { isRecord } from '@/common/values'
import { currentPages } from '@/runtime'

interface Action {
  /** What it is dealing with now. The rows of a list share one action. */
  subject: string
  /** The subjects whose last request may have been carried out, although no answer came. */
  inDoubt: Set<string>
}

const subjectOf = (args: unknown[]) => args.map((arg) => (isRecord(arg) ? String(arg.id ?? '') : '')).join()

/** What is under way on each page, oldest first. */
const underWay = new WeakMap<object, Action[]>()
/** Stands for the page before the first one opens. */
const NO_PAGE = {}

/** The actions that send what is being sent: a popup's button, say, and the one on the page that opened the popup. */
export function actionsInFront(): Action[] {
  const page = currentPages().at(-1) ?? NO_PAGE
  const actions = underWay.get(page) ?? []
  underWay.set(page, actions)
  return actions
}

/** A button's handler that runs once for a double tap, and ignores taps while it is still running. */
export function useAction<Args extends unknown[]>(task: (...args: Args) => unknown) {
  const busy = ref(false)
  const action: Action = { subject: '', inDoubt: new Set() }
  async function run(...args: Args): Promise<void> {
    if (busy.value) return
    busy.value = true
    const actions = actionsInFront()
    actions.push(action)
    action.subject = subjectOf(args)
    try {
      await task(...args)
    } finally {
      actions.splice(actions.indexOf(action), 1)
      busy.value = false
    }
  }
  return Object.defineProperty(run, 'busy', { get: () => busy.value }) as typeof run & {
    readonly busy: boolean
  }
}
