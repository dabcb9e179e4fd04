/**
 * For a tap in a figure's input. It mostly falls before the figure, which stands at the right, and whoever then types 1
 * where a 0 stands does not mean 10.
 */
export function selectZero({ target }: Event) {
  if (target instanceof HTMLInputElement && target.inputMode && target.value && Number(target.value) === 0)
    target.select()
}
