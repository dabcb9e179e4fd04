/**
 * What belongs to a choice stays with it: whoever chooses something else by mistake, and then the right thing again, finds
 * what he had filled in beneath it.
 *
 * Gives the function to call at every change. It puts away what is beneath the `last` choice, and returns what was beneath
 * the `next`, if that has been made before.
 */
export function withChoice<Beneath>() {
  const kept = new Map<string, Beneath>()
  return (last: unknown, beneath: Beneath, next: unknown): Beneath | undefined => {
    kept.set(String(last ?? ''), beneath)
    return kept.get(String(next ?? ''))
  }
}

/**
 * The same for what each of several `rows` has beneath a choice that they share, such as a pen in the house that all go to.
 * `none` is what a row has beneath a new choice.
 */
export function rowsWithChoice<Row extends object>(rows: () => readonly Row[], none: Partial<Row>) {
  const swap = withChoice<Map<Row, Partial<Row>>>()
  const keys = Object.keys(none) as (keyof Row)[]
  const beneath = (row: Row) => Object.fromEntries(keys.map((key) => [key, row[key]])) as Partial<Row>
  return (last: unknown, next: unknown) => {
    const known = swap(last, new Map(rows().map((row) => [row, beneath(row)])), next)
    for (const row of rows()) Object.assign(row, none, known?.get(row))
  }
}
