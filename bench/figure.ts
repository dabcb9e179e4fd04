import type { BuiltApp } from '../scripts/built-app'
import type { Phone } from './phone'

export interface Bench {
  built: BuiltApp
  /** Lends a new browser profile and a new sandbox, which serves that build. */
  withPhone<Result>(use: (phone: Phone) => Promise<Result>): Promise<Result>
}

export interface Reading {
  what: string
  value: number
  unit?: string
  /** The target. Without one the reading only explains the others. */
  atMost?: number
  note?: string
}

export type Figure = (bench: Bench) => Promise<Reading[]>

export const percentile = (values: number[], share: number) =>
  values.toSorted((a, b) => a - b)[Math.ceil(values.length * share) - 1] ?? NaN

/** Runs `measure` several times and gives the median of each of its values. */
export async function medians<Name extends string>(
  runs: number,
  measure: () => Promise<Record<Name, number>>,
) {
  const results: Record<Name, number>[] = []
  while (results.length < runs) results.push(await measure())
  const names = Object.keys(results[0] ?? {}) as Name[]
  const medianOf = (name: Name) =>
    percentile(
      results.map((result) => result[name]),
      0.5,
    )
  return Object.fromEntries(names.map((name) => [name, medianOf(name)])) as Record<Name, number>
}

export function formatReading({ what, value, unit = '', atMost, note }: Reading) {
  const amount = (number: number) => `${Number(number.toFixed(number < 10 ? 2 : 1))} ${unit}`.trim()
  const verdict =
    atMost === undefined ? '' : `${value <= atMost ? 'met' : 'MISSED'} (at most ${amount(atMost)})`
  return `  ${what.padEnd(54)}${amount(value).padStart(10)}  ${verdict.padEnd(25)}${note ?? ''}`.trimEnd()
}
