/**
 * What a form keeps under its rows' `text` although its endpoint does not take it. List these names once:
 * `const NAMES = ['operatorStr'] as const`, then `type Values = LeaveForm & Names<typeof NAMES>`, and send
 * `withoutNames(values, NAMES)`.
 */
export type Names<List extends readonly string[]> = { [Name in List[number]]?: string }

export function withoutNames<Values extends object, Name extends keyof Values>(
  values: Values,
  names: readonly Name[],
): Omit<Values, Name> {
  const sent = { ...values }
  for (const name of names) Reflect.deleteProperty(sent, name)
  return sent
}
