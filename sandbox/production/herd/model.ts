import type { Id } from '@/common/values'
import type { SemenCollection, Services } from '@/network/http/farm-api/production/breeding-events.types'
import type { House, PigBreeding } from '@/network/http/farm-api/production/herd.types'
import type { StoredFile } from '@/network/http/farm-api/types'

export const SEX = { boar: 1, sow: 2 }
export const STATUS = {
  reserve: 1,
  mated: 2,
  empty: 3,
  returned: 4,
  aborted: 5,
  pregnant: 6,
  nursing: 7,
  weaned: 8,
}
export const HOUSE = { farrowing: 1, mating: 2, nursery: 3, fattening: 4, boar: 5, gestation: 6, reserve: 9 }

/** The days after which each step is due. */
export const DUE = { mating: 7, check: 25, transfer: 107, farrowing: 114, weaning: 24, sale: 180 }

export interface Pen {
  id: number
  pigHouseId: number
  code: string
}

export interface Place {
  pigHouseId: number
  penId?: number
}

/** What events change, and a roll-back restores. */
export interface PigState extends Place {
  pigStatus: number
  statusTime: string
  /** Litters born so far. */
  parity: number
  /** Of the mating that she is carrying from. */
  matingDate?: string
  /** The piglets she is nursing. */
  piggyNumber?: number
  present: boolean
}

export interface Pig extends Pick<
  PigBreeding,
  | 'id'
  | 'earNumber'
  | 'type'
  | 'variety'
  | 'approachTime'
  | 'approachType'
  | 'price'
  | 'weight'
  | 'backFatName'
  | 'sourceFarm'
  | 'remark'
> {
  birthDate: string
  state: PigState
}

/** What each kind of event records besides its date and operator. */
export interface EventDetails {
  entry: { dayAge: number }
  mating: Services & { piggyType?: string }
  check: { pregnancyResult: number }
  farrowing: {
    laborResult: number
    healthyNumber: number
    weakNumber: number
    deformityNumber: number
    deadNumber: number
    mummyNumber: number
    /** The females among the live piglets. */
    liveNumber: number
    avgWeight?: number
  }
  weaning: { weanedNumber: number; weanedWeight: number; groupId?: number }
  /** `type` is a code of `leaveType`. */
  leave: { type: number; weight?: number; price?: number; fileList?: StoredFile[]; createTime?: string }
}

export type EventKind = keyof EventDetails

/** What every event is told. `to` moves the pig along with it. */
export interface Occasion {
  date: string
  operatorId: Id
  remark?: string
  to?: Place
}

export type HerdEvent<Kind extends EventKind = EventKind> = {
  [K in Kind]: Occasion &
    EventDetails[K] & { id: number; kind: K; pig: Pig; before: PigState; after: PigState }
}[Kind]

export interface Semen extends Omit<
  SemenCollection,
  'earNumber' | 'operatorName' | 'pigHouse' | 'pigColumnsCode'
> {
  /** None for bought semen. */
  boar?: Pig
  operatorId: Id
}

export interface PigGroup extends Place {
  id: number
  name: string
  stage: 'nursery' | 'fattening'
  /** The head count. */
  number: number
  birthDate: string
  entryDate: string
  avgWeight: number
}

/** How to take a record back. */
export interface Withdrawal {
  /** The roll-back type that the app sends for it. */
  type: string
  undo(): void
  /** Without one the record can always be withdrawn. */
  allowed?(): boolean
}

export interface Herd {
  nextId(): number
  /** A user's name. */
  nameOf(userId: unknown): string | undefined
  houses: House[]
  pens: Pen[]
  /** Those that have left stay here, not `present`. */
  pigs: Pig[]
  /** In the order in which they were recorded. */
  events: HerdEvent[]
  semen: Semen[]
  groups: PigGroup[]
  /** By record id. Any record of the farm, of a pig or of a group, can be rolled back once it is entered here. */
  withdrawals: Map<number, Withdrawal>
}
