import { hasValue, type Id } from '@/common/values'

/** A lid's states, as status frames number them. */
export const Lid = {
  closing: 0,
  opening: 1,
  reopening: 2,
  closed: 3,
  open: 4,
  hovering: 5,
  fault: 6,
  other: 7,
} as const

/** By number: the name in the platform's records, and the word for it. */
const STATES = [
  ['CLOSING', '关盖中'],
  ['OPENING', '开盖中'],
  ['StopAndOpen', '急停'],
  ['CLOSE', '关闭'],
  ['OPEN', '开启'],
  ['STOP', '悬停'],
  ['Error', '故障'],
  ['Other', '故障'],
] as const

/** The number of a state that is given as a number, as numeric text or by its name. */
export function lidStateOf(given?: Id | null): number | undefined {
  const index = STATES.findIndex(
    ([name], number) => name === given || (hasValue(given) && Number(given) === number),
  )
  return index < 0 ? undefined : index
}

export const lidText = (given?: Id | null) => STATES[lidStateOf(given) ?? -1]?.[1]
