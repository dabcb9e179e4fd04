/** Codes of `semenSourceTypes`. */
export const COLLECTED = 0
export const BOUGHT = 1

/** A measure lies above 0, or from 0 on with `zeroAllowed`, and up to `max`. */
export interface Measure {
  name: string
  max?: number
  zeroAllowed?: boolean
}

/** What is wrong with a typed measure. */
export function measureTip({ name, max = Infinity, zeroAllowed }: Measure, text: string): string | undefined {
  const value = Number.parseFloat(text)
  if (Number.isNaN(value)) return `请输入${name}`
  if (value === 0 && !zeroAllowed) return `${name}必须大于0`
  if (value > max) return `${name}不能超过等于${max}`
}
