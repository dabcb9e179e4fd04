/**
 * Fills a form with what is read, as `onData: untilEdited(() => values, fill)`, for as long as the user has changed
 * nothing: `values()` gives what he may edit. So a form can be read again at any time, and keeps what was typed.
 */
export function untilEdited<Data>(values: () => unknown, fill: (data: Data) => void) {
  const look = () => JSON.stringify(values())
  let filled = look()
  return (data: Data): void => {
    if (look() !== filled) return
    fill(data)
    filled = look()
  }
}
