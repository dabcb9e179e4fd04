// A litter from the sow's move into a farrowing house until its weaning.
import type { Id } from '@/common/values'
import type { BatchSow, MovedInto, Operated, Withdrawable } from './herd.types'

/** A pregnant sow who is due to move into a farrowing house. */
export interface TransferTask {
  pigBreedingId: number
  earNumber: string
  pigHouse?: string
  pigColumnsCode?: string
  matingDate: string
  pregnancyDay: number
  overdueDay: number
}

export interface FarrowingTask extends TransferTask {
  pigStatus: number
  /** The day on which she is due. */
  preDate?: string
}

export interface Farrowing extends Withdrawable {
  earNumber: string
  laborDate: string
  /** A code of `laborResult`. */
  laborResult: number
  operatorName?: string
  pigHouse?: string
  pigColumnsCode?: string
  /** All that were born, alive or not. */
  countNumber: number
  healthyNumber: number
  weakNumber: number
  deadNumber: number
  deformityNumber: number
  mummyNumber: number
  avgWeight?: number
  /** The name of the piglets' breed. */
  piggyType?: string
  inHouse?: string
  inCol?: string
  remark?: string
}

/** A nursing sow, as the weaning pickers list her. */
export interface NursingSow {
  id: number
  earNumber: string
  /** Her live piglets. */
  total?: number
  /** Some platforms leave it out. */
  pigHouseId?: number
  pigHouseName?: string
  pigColumnsCode?: string
  dayAge?: number
  /** The litter's age in days. */
  pigPiggyDayAge?: number
}

export interface WeaningTask {
  /** The sow's. */
  id: number
  earNumber: string
  parity: number
  /** The litter's age in days. */
  dayAge: number
  /** Days overdue. */
  afterDay: number
  liveNum?: number
  /** The day on which she farrowed. */
  statusTime: string
  position?: string
  pigHouseId: number
  pigHouseName?: string
  pigColumnsId?: number
  pigColumnsCode?: string
}

export interface Weaning extends Withdrawable {
  earNumber: string
  weanedDate: string
  weanedNumber: number
  avgWeight?: number
  position?: string
  pigGroupName?: string
  remark?: string
}

export interface PenTransfer {
  pigBreedingId: Id | undefined
  inPigHouseId: Id | undefined
  inPigHouseColumnsId: Id | undefined
}

export interface LitterCounts {
  healthyNumber: Id
  weakNumber: Id
  deformityNumber: Id
  deadNumber: Id
  mummyNumber: Id
  /** The females among the live piglets. */
  liveNumber: Id
}

export interface FarrowingForm extends LitterCounts, MovedInto, Operated {
  laborDate: string
  pigBreedingId?: Id
  earNumber?: string
  laborResult: number
  laborResultStr: string
  avgWeight?: Id
  remark?: string
}

export interface FarrowingRow extends LitterCounts, BatchSow {
  avgWeight?: Id
  /** The longest text that the weight may have as it stands. The platform is sent it with the row. */
  avgWeightMaxlength?: number
}

/** One sow's weaning. Her piglets join the group in the `…Child` house and pen; she moves to the other. */
export interface NewWeaning {
  weanedDate: string
  pigBreedingId?: Id
  earNumber?: string
  weanedNumber?: Id
  weanedWeight: Id
  inGroupId?: Id
  inGroupName?: string
  inPigHouseIdChild?: Id
  inPigHouseColumnsIdChild?: Id
  inPigHouseId?: Id
  inPigHouseColumnsId?: Id
  weanedUserId?: Id
  remark?: string
}
