export interface Range {
  min: number
  max: number
}

/** An empty value counts as 0. A date is no number, and so never out of range. */
export function rangeProblem(value: unknown, { min, max }: Range): string | undefined {
  if (Number(value) < min || Number(value) > max) return `超出范围，参数值范围为${min}~${max}`
}
