/**
 * For a tap in a figure's input. It mostly falls before the figure, which stands at the right, and whoever then types 1
 * where a 0 stands does not mean 10. Nor does he mean to add to a figure that only `cameUp` under his finger, computed
 * as he left the input before.
 */
export function selectZero({ target }: Event, cameUp = false) {
  if (
    target instanceof HTMLInputElement &&
    target.inputMode &&
    target.value &&
    (cameUp || Number(target.value) === 0)
  )
    target.select()
}
