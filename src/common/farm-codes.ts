// The farm platform's codes by name. What the user reads for each is in code-tables.ts.

/** Where a sow is in her cycle. After a service she is found `Empty`, `Returned` to heat, `Aborted` or `Pregnant`. */
export const PigStatus = {
  Reserve: 1,
  Mated: 2,
  Empty: 3,
  Returned: 4,
  Aborted: 5,
  Pregnant: 6,
  Nursing: 7,
  Weaned: 8,
} as const

export const STATES_TO_MATE = [
  PigStatus.Reserve,
  PigStatus.Empty,
  PigStatus.Returned,
  PigStatus.Aborted,
  PigStatus.Weaned,
]

/** A sow can be checked from her mating until she farrows. */
export const STATES_TO_CHECK = [
  PigStatus.Mated,
  PigStatus.Empty,
  PigStatus.Returned,
  PigStatus.Aborted,
  PigStatus.Pregnant,
]

export const PigHouseType = {
  Farrowing: 1,
  Mating: 2,
  Nursery: 3,
  Fattening: 4,
  Boar: 5,
  Gestation: 6,
  Mixed: 7,
  Other: 8,
  Reserve: 9,
} as const

/** These hold breeding pigs only, and so no groups. */
export const BREEDING_HOUSES: readonly number[] = [
  PigHouseType.Farrowing,
  PigHouseType.Mating,
  PigHouseType.Boar,
  PigHouseType.Gestation,
]

export const PresenceStatus = { OnFarm: 1 } as const

export const PregnancyResult = { Pregnant: 1, Aborted: 2, Returned: 3, Empty: 4 } as const

export const LeaveType = { Died: 1, Culled: 2, Other: 3, Sold: 4 } as const

/** What an immunisation or a treatment was given to. */
export const ImmuneObjectKind = { Houses: 1, Groups: 2, BreedingPigs: 3 } as const

/** The pigs that an immunisation programme is for. A `Gilt` has yet to farrow. */
export const ImmuneTarget = { Fattening: 0, Boar: 1, Sow: 2, Suckling: 3, Nursery: 4, Gilt: 5 } as const

/** What a programme counts its days from, or the date on which it falls due. */
export const ImmuneCondition = {
  Age: 0,
  AfterMating: 1,
  BeforeFarrowing: 2,
  AfterFarrowing: 3,
  FixedDate: 4,
  AfterEntry: 5,
} as const

/** What a supplies warning watches. */
export const WarningTarget = { Stock: 0, Expiry: 1 } as const

export const IncomeExpenditureType = { Income: 0, Expenditure: 1 } as const

export const Settlement = { Unsettled: 0, Settled: 1, Settling: 2 } as const

/** Whether a sow is mated for her first litter or a later one. */
export const ParityType = { First: 1, Later: 2 } as const

/** A feed report is the daily one, or that of a sale of fattened pigs. */
export const ReportType = { Daily: 0, Sale: 1 } as const

/** Whether a device stands on a farm, or on the factory's bench. */
export const DeviceSource = { Farm: 1, Factory: 2 } as const

/** The platform's dictionaries that several forms choose from. Whatever their names say, they serve pigs of every age. */
export const Dictionary = {
  Breeds: 'breeding_pig_breed',
  EntryTypes: 'pig_child_in_type',
  LeaveTypes: 'pig_child_out_type',
} as const
