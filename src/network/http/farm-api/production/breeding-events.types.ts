import type { Id } from '@/common/values'
import type { BatchSow, MovedInto, Operated, PigBreeding, Withdrawable } from './herd.types'

/** What the records of a pig's events have in common. */
export interface EventRecord extends Withdrawable {
  earNumber: string
  operatorName?: string
  pigHouse?: string
  pigColumnsCode?: string
  remark?: string
}

export interface SemenBatch {
  id: number
  batchNo: string
}

export interface SemenCollection extends SemenBatch, Partial<Omit<EventRecord, 'id'>> {
  collectionDate: string
  /** A code of `semenSourceTypes`. */
  sourceType: number
  /** In ml. */
  volume: number | string
  /** The doses made of it. */
  dilutionFraction: number | string
  deformity: number | string
  vitality: number | string
  density: number | string
  ph?: number | string
  color: number
  smell: number
  brand?: string
  cost?: number | string
}

/** Up to three services. A method is a code of `breedingPatterns`; its boar id is a semen batch's for method 1. */
export interface Services {
  type?: Id
  boarId?: Id
  secondType?: Id
  secondBoarId?: Id
  thirdType?: Id
  thirdBoarId?: Id
}

export interface Mating extends EventRecord, Services {
  matingDate: string
  boarEarNumber?: string
  secondBoarEarNumber?: string
  thirdBoarEarNumber?: string
  /** The breed's name. */
  piggyType?: string
  inHouse?: string
  inColCode?: string
}

export interface MatingTask extends PigBreeding {
  overdueDay: number
}

export interface PregnancyCheck extends EventRecord {
  pregnancyDate: string
  /** A code of `pregnancyResult`. */
  pregnancyResult: number
}

export interface PregnancyTask extends PigBreeding {
  pigBreedingId?: number
  matingDate: string
  matingDay: number
  overdueDay: number
}

/** The services as a form holds them, each choice with its name. */
export type ServiceValues = Services & Partial<Record<`${keyof Services}Str`, string>>

export type MatingChoices = ServiceValues & { piggyType?: string; piggyTypeStr?: string }

export interface MatingForm extends MatingChoices, MovedInto, Operated {
  matingDate: string
  pigBreedingId?: Id
  earNumber?: string
  pigHouseType?: number
  remark?: string
}

export type BatchMatingRow = BatchSow & MatingChoices & { matingDate: string }

export interface PregnancyResult {
  pregnancyDate: string
  pigBreedingId?: Id
  /** A code of `pregnancyResult`. */
  pregnancyResult?: number
}

export interface PregnancyForm extends PregnancyResult, Operated {
  earNumber?: string
  pregnancyResultStr: string
  remark?: string
}

type SemenText = 'batchNo' | 'brand' | 'cost' | 'earNumber' | 'pigHouse' | 'remark'
type SemenMeasure = 'volume' | 'dilutionFraction' | 'deformity' | 'vitality' | 'density' | 'ph'
type SemenChoice = 'smell' | 'smellStr' | 'color' | 'colorStr' | 'sourceTypeStr'

/** Every field travels, empty where the source has no use for it. */
export interface SemenForm extends Record<SemenText | SemenMeasure | SemenChoice, string>, Operated {
  collectionDate: string
  sourceType: number
  pigBreedingId: Id
  pigHouseId: Id
}
