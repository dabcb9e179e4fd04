/** A function that tells whether `values()` gives something else by now. `restart()` takes what it gives as unchanged. */
export function changesIn(values: () => unknown) {
  const look = () => JSON.stringify(values())
  let before = look()
  return Object.assign(() => look() !== before, { restart: () => void (before = look()) })
}

/**
 * Fills a form with what is read, as `onData: untilEdited(() => values, fill)`, for as long as the user has changed
 * nothing: `values()` gives what he may edit. So a form can be read again at any time, and keeps what was typed.
 * A reading that says nothing new leaves the form's rows in place, since one of them may have its dialog open.
 * `isEdited` is for `useLeaveGuard`.
 */
export function untilEdited<Data>(values: () => unknown, fill: (data: Data) => void) {
  const isEdited = changesIn(values)
  let read: string | undefined

  function take(data: Data): void {
    const next = JSON.stringify(data)
    if (next === read || isEdited()) return
    fill(data)
    isEdited.restart()
    read = next
  }

  /** What the form holds has been saved or dropped: the next reading takes its place, unless it is edited until then. */
  function restart() {
    isEdited.restart()
    read = undefined
  }
  return Object.assign(take, { restart, isEdited: () => isEdited() })
}
