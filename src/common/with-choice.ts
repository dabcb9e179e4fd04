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
