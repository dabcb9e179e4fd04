// The young and fattening pigs that came and went, which the dashboards add up.
import { cycle, daysAgo, times } from '../../core/helpers'
import { defineFarmState } from '../farm-state'
import { HOUSE, type Herd } from './model'

export interface Movement {
  stage: 'suckling' | 'nursery' | 'fattening'
  date: string
  pigHouseId: number
  /** A code of `approachType` for an entry, of `leaveType` for a leave. */
  type: number
  /** The head count. */
  number: number
  /** Of them all, in kg and in yuan. */
  weight?: number
  price?: number
  /** An entry into the fattening herd that the nursery has lost. */
  fromNursery?: boolean
}

export const LEAVE = { death: 1, cull: 2, other: 3, sale: 4 }
const HISTORY_DAYS = 185

export const headCount = (rows: { number: number }[]) => rows.reduce((sum, { number }) => sum + number, 0)

/** A movement every so many days, the latest today, going round the houses of the stage. */
function every(
  herd: Herd,
  days: number,
  stage: Movement['stage'],
  make: (index: number) => Omit<Movement, 'stage' | 'date' | 'pigHouseId'>,
): Movement[] {
  const houses = herd.houses.filter(({ type }) => type === HOUSE[stage === 'suckling' ? 'farrowing' : stage])
  return times(houses.length && Math.ceil(HISTORY_DAYS / days), (index) => ({
    stage,
    date: daysAgo(index * days),
    pigHouseId: cycle(houses, index).id,
    ...make(index),
  }))
}

/** Piglets that were bought or brought in to fill the farm's first nursery groups, all but the youngest. */
export const firstNurseryEntries = (herd: Herd) =>
  herd.groups
    .filter(({ name }) => /^BY\d{6}$/.test(name))
    .slice(1)
    .map((group, index) => ({ group, type: cycle([2, 3], index), number: 30 }))

export const stockMovements = defineFarmState((herd) => {
  const breeds = herd.pigs.length > 0
  const scale = breeds ? 1 : 6
  const sale = (index: number) => {
    const number = (18 + ((index * 7) % 15)) * scale + (index % 5)
    const weight = number * (118.5 + (index % 6) * 1.5)
    return { type: LEAVE.sale, number, weight, price: Math.round(weight * 15.6) }
  }
  const loss = (types: number[], most: number) => (index: number) => ({
    type: cycle(types, index),
    number: most - ((index * index) % most),
  })
  const { death, cull, other } = LEAVE
  const toReserve: { id: number; date: string }[] = []
  return {
    /** One for each fattening pig that went on to breed. */
    toReserve,
    entries: [
      ...firstNurseryEntries(herd).map(({ group, type, number }): Movement => ({
        stage: 'nursery',
        date: group.entryDate,
        pigHouseId: group.pigHouseId,
        type,
        number,
      })),
      ...every(herd, 1, 'fattening', (index) => ({
        type: 1,
        number: (2 + (index % 3)) * scale,
        fromNursery: breeds,
      })),
      ...every(herd, 20, 'fattening', (index) => ({
        type: cycle([2, 3, 2], index),
        number: (12 + (index % 5)) * scale,
      })),
    ],
    leaves: [
      ...every(herd, 8, 'fattening', sale),
      ...every(herd, 21, 'nursery', (index) => ({
        type: LEAVE.sale,
        number: 12 + index,
        weight: 300 + index * 25,
        price: 5760 + index * 480,
      })),
      ...every(herd, scale > 1 ? 3 : 11, 'fattening', loss([death], scale > 1 ? 4 : 1)),
      ...every(herd, scale > 1 ? 5 : 17, 'fattening', loss([cull, cull, other], scale > 1 ? 3 : 1)),
      ...every(herd, 6, 'nursery', loss([death, cull, death, other], 2)),
      ...every(herd, 4, 'suckling', loss([death, death, cull], 2)),
    ],
  }
})
