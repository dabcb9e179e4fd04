// The gestation houses' feed lines, gateways and feeding. Weights are in g.
import type { Id } from '@/common/values'
import type { Amount } from './hosts.types'

export interface MaterialLine {
  id: Id
  pigHouseId: Id
  name: string
  /** Where it runs, in the farm's own words. */
  position: string
}

/** A new line has an empty `id`. */
export type MaterialLineForm = Omit<MaterialLine, 'pigHouseId'> & { houseId: Id }

export interface Gateway {
  /** The host number. */
  clientId: Id
  feederNum?: number
  /** How many of its feeders are started. */
  enable?: number
  notEnable?: number
}

export interface LineWithGateways {
  materialLineName: string
  gateways?: Gateway[] | null
}

export interface NewGateway {
  clientId: string
  materialLineId: Id
  pigHouseId: Id
}

export interface GatewayFeeder {
  position: string
  feeder: string
  /** Its state, in words. */
  info: string
  lastTime?: string
}

export interface TaskHouseType {
  typeId: Id
  typeName: string
}

export interface FeedingTask {
  qrtzId: Id
  name: string
  time: string
  /** 1 on, 0 off. */
  enable: number
}

export interface HouseTasks {
  houseName: string
  houseDetails?: { name: string; lineDetails?: FeedingTask[] | null }[] | null
}

export interface NewFeedingTask {
  houseId: Id
  materialLineId: Id
  taskTime: string
}

export interface PenRowKey {
  houseId: Id
  /** The row's label. */
  row: string
}

/** A row of pens, with those that the platform holds as chosen for feeding by hand. */
export interface PenRow extends PenRowKey {
  columnIds?: Id[] | null
}

export interface GestationManualFeedingRun {
  houseId: Id
  batch: Id
  feedTime: string
  operator: string
  /** Of pens. */
  number: number
  /** For all of them. */
  amount: Amount
  /** `viewCode` is the label of a row. */
  subVos?: { viewCode: string }[] | null
}

export interface PenFeedingResult {
  /** The pen's label. */
  viewCode: string
  /** In words. */
  feedStatus: string
  amount: Amount
}

export interface AssemblyTarget {
  clientId: string
  feederCodes: string
}

export interface FeedStrategy {
  name: string
  userName?: string
  uploadTime?: string
  details?: { stage: string; thin: Amount; suitable: Amount; fat: Amount }[] | null
}

export type StrategyStage = 'stage3d' | 'stage30d' | 'stage30dFirst' | 'stage90d' | 'stageOnObstetricTable'

/** Five amounts for each stage, by backfat grade: `stage3d1` to `stage3d5`, and so on. */
export interface NewFeedStrategy {
  name: string
  [cell: `${StrategyStage}${number}`]: string
}
