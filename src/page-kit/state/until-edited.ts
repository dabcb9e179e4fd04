/**
 * Fills a form with what is read, as `onData: untilEdited(() => values, fill)`, for as long as the user has changed
 * nothing: `values()` gives what he may edit. So a form can be read again at any time, and keeps what was typed.
 * A reading that says nothing new leaves the form's rows in place, since one of them may have its dialog open.
 */
export function untilEdited<Data>(values: () => unknown, fill: (data: Data) => void) {
  const look = () => JSON.stringify(values())
  let filled = look()
  let read: string | undefined

  function take(data: Data): void {
    const next = JSON.stringify(data)
    if (next === read || look() !== filled) return
    fill(data)
    filled = look()
    read = next
  }

  /** What the form holds has been saved or dropped: the next reading takes its place, unless it is edited until then. */
  function restart() {
    filled = look()
    read = undefined
  }
  return Object.assign(take, { restart })
}
