/**
 * The selection once `ticked` are the ticked ones among the `loaded` rows. Entries that are not loaded, from
 * another search or from the opener, stay.
 */
export function reselect<Row>(
  selection: readonly Row[],
  loaded: readonly Row[],
  ticked: (row: Row) => boolean,
  keyOf: (row: Row) => unknown,
): Row[] {
  const loadedKeys = new Set(loaded.map(keyOf))
  return [...selection.filter((entry) => !loadedKeys.has(keyOf(entry))), ...loaded.filter(ticked)]
}
