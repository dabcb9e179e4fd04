// What the archive knows of a sow's life.
import type { Id } from '@/common/values'
import type { Services } from './breeding-events.types'
import type { LitterCounts } from './litters.types'

export interface SowTotals {
  matingNumber?: number
  returnNumber?: number
  abortionsNumber?: number
  laborNumber?: number
  totalLitterNumber?: number
  laborLiveNumber?: number
  avgLitterNumber?: number
  avgLitterLiveNumber?: number
}

interface MatingDetails extends Services {
  matingDate: string
  boarEarNumber: string
  secondBoarEarNumber: string
  thirdBoarEarNumber: string
  /** A value of the dictionary `breeding_pig_breed`. */
  piggyType: string
  piggyTypeName: string
}

interface CheckDetails {
  pregnancyDate: string
  pregnancyResult: number
}

interface FarrowingDetails extends LitterCounts {
  laborDate: string
  laborResult: number
}

interface WeaningDetails {
  weanedDate: string
  weanedNumber: Id
  weanedWeight: Id
  position: string
  pigGroupName: string
}

/** It has the details of its own type only. A correction sends all of it back. */
export interface BreedingEvent extends Partial<
  MatingDetails & CheckDetails & FarrowingDetails & WeaningDetails
> {
  id: number
  /** 1 mating, 2 pregnancy check, 3 farrowing, 4 weaning. */
  eventType: number
  pigBreedingId: Id
  earNumber?: string
  operatorId: Id
  operatorName?: string
  remark?: string
}

/** The platform lists the parities, and the events in each, newest first. */
export interface ParityHistory {
  parity: number
  /** Piglets born alive. */
  number?: number | null
  eventDetailVOList?: BreedingEvent[] | null
}
