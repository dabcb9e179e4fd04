// The strategies by which the farrowing houses' feeders feed. Weights are in g, and times of day read "HH:mm".
import type { Id } from '@/common/values'
import type { Amount } from './hosts.types'

export interface StageFeedingStrategy {
  id: Id
  /** A strategy by age has none. */
  name?: string
  /** It is in force. */
  enable: boolean
}

export interface PrenatalAmount {
  /** For a day. */
  feedWeight: Amount
  /** The grade of body condition, from 1 to 5. */
  backFat?: Amount
  /** Water to feed. */
  ratio?: Amount
  /** Names an amount that a template offers. */
  desc?: string
}

export interface PrenatalTemplate {
  name: string
  /** 0 one amount for every sow, 1 an amount for each grade. */
  strategyMode: number
  detail?: PrenatalAmount[] | null
}

export interface PrenatalTimer {
  /** Empty until it is saved. */
  id: Id
  /** Its start. */
  timers: string
  timersEnd: string
  feedPercentage: Amount
  enable: boolean
  type: number
}

export interface PrenatalStrategy extends PrenatalTemplate, Omit<StageFeedingStrategy, 'name'> {
  timers?: PrenatalTimer[] | null
}

export interface PrenatalForm extends PrenatalTemplate {
  id?: Id
  enable: boolean
  /** A deleted time follows the others as its id alone. */
  timers: (PrenatalTimer | { id: Id })[]
}

export interface Parities {
  startParity?: Amount
  endParity?: Amount
  /** 0 a range that the farm typed, 1 a fixed range, 2 a fixed range without an end. */
  parityType?: Amount
}

export interface PostpartumStrategy extends StageFeedingStrategy, Parities {
  /** The range of a strategy by age, in words. */
  parityDetail?: string
}

export interface FeedingWindow {
  startTimePoint: string
  endTimePoint: string
  feedWeight?: Amount
  /** Water to feed. */
  ratio?: Amount
}

/** A run of days after farrowing. Only the last may be without an end. */
export interface FeedingStage<Window = FeedingWindow> {
  stageStart: Amount
  stageEnd: Amount
  times: Window[]
}

export interface DropSetting {
  /** Which drop of the window this is; 999 stands for all that follow. */
  count: number
  /** The window's cap. Only the first row's counts. */
  feedThreshold?: Amount
  feedWeight?: Amount
  feedWater?: Amount
  id?: Id
  isEnabled?: Amount
  pigFarmId?: Id
}

export interface FreeWindow extends FeedingWindow {
  id?: Id
  /** It was added on the phone, and its id is provisional. */
  isAdd?: boolean
  freedomFeedDetail?: DropSetting[] | null
}

export type FreeStage = FeedingStage<FreeWindow>

export interface FreeEatingForm extends Required<StageFeedingStrategy> {
  detail: FreeStage[]
}

export interface AgeWindow extends FeedingWindow {
  /** Its share of the day, in percent. */
  feedWeightRatio: Amount
}

export interface AgeStage extends FeedingStage<AgeWindow> {
  /** For a day. */
  feedWeight: Amount
}

export interface AgeForm extends Parities {
  id?: Id
  enable: boolean
  detail: AgeStage[]
}
