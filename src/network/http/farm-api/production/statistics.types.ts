// The reports and the herd statistics. The platform works out every figure, and sends it as a number or as text.
import type { Id } from '@/common/values'

export type Figure = string | number | null | undefined
export type Figures<Field extends string> = Partial<Record<Field, Figure>>

export interface ReportPeriod {
  startTime: string
  endTime: string
}

export interface ProductionReportRow {
  /** The category. One that begins with "-" is a part of the row above it. */
  filed?: string | null
  /** The day report's figure for the day. */
  day?: Figure
  /** For the month or the year. In the day report, for the day's month. */
  total?: Figure
  /** 1 marks averages; the other rows are counts. */
  type?: number
}

export interface MaterialsReportItem extends Figures<'in' | 'out' | 'stock'> {
  name?: string | null
  unit?: string | null
}

export interface MaterialsReportGroup {
  /** The category's name. */
  type?: string | null
  itemList?: MaterialsReportItem[] | null
}

export interface StatisticsQuery extends ReportPeriod {
  farmIds: Id[]
}

/** A month's figures. The last row of an answer is the total, which has its own label in `month`. */
export type MonthRow<Field extends string> = Figures<'month' | Field>

export type Parity = 0 | 1 | 2 | 3 | 4 | 5 | 6 | 7 | 'Over7'
export type ParityRecord = Figures<`${'num' | 'percentage'}${Parity}`>

export type CurrentStockRecord = Figures<
  'hybridization' | 'empty' | 'reLove' | 'abortion' | 'gestation' | 'lactation' | 'weaning' | 'total'
>
export type AverageStockRow = MonthRow<'averageHand'>
export type DeathsAndCullsRow = MonthRow<
  'deathNum' | 'eliminateNum' | 'deathPercentage' | 'eliminatePercentage'
>
export type MatingAnalysisRow = MonthRow<'afterReserve' | 'afterReturnEstrus' | 'afterWeaning' | 'sum'>
export type GestationRow = MonthRow<'laborNum' | 'totalDaysOfLaborNum' | 'avgPregnancyDays'>

/** Mated, farrowed, returned to heat, empty, aborted, died, culled, and still to farrow. */
export type MatingOutcome = 'pz' | 'fm' | 'fq' | 'kh' | 'lc' | 'sw' | 'tt' | 'dfm'
/** Each outcome for gilts (`hb`), for sows that have farrowed before (`jc`) and for both (`xj`); `fml` is the rate. */
export type FarrowingRateRow = MonthRow<'fml' | `${MatingOutcome}_${'hb' | 'jc' | 'xj'}`>

/** Healthy, weak, deformed, born alive, stillborn, mummified, and all that were born. */
export type PigletKind = 'jz' | 'rz' | 'jx' | 'hz' | 'st' | 'mny' | 'zcz'
/** `ws` counts the litters, `jzjzs` and `jzjzb` the healthy piglets and their share; `wjz…` are per litter. */
export type FarrowingStatisticsRow = MonthRow<
  'ws' | 'jzjzs' | 'jzjzb' | Exclude<PigletKind, 'jz'> | `wjz${PigletKind}`
>

type SowsLeft = 'deathNum' | 'eliminateNum' | 'otherNum'
export type OestrusRateRow = MonthRow<
  'weanedNum' | 'mating7days' | 'mating7to15days' | 'mating15days' | SowsLeft | 'mating7daysRate'
>
export type MatingIntervalRow = MonthRow<'totalDays' | 'number' | 'avgDays'>
export type PregnancyRateRow = MonthRow<
  | 'matingNumber'
  | 'pregnancyIn35days'
  | 'pregnancyOut35days'
  | 'returnNum'
  | 'empty'
  | 'abortion'
  | SowsLeft
  | 'pregnancyOut35daysRate'
>
export type WeaningAnalysisRow = MonthRow<
  | 'weanedWS'
  | 'weanedNumber'
  | 'weanedWeight'
  | 'wjWeanedNumber'
  | 'wjWeanedWeight'
  | 'singleWeight'
  | 'avgWeanedAge'
>

/** `Move` names the fields that count the pigs which came into the stage, and which went on to the next. */
export type SurvivalRow<Move extends string = never> = MonthRow<
  | 'startNum'
  | Move
  | 'salesNumber'
  | 'deathNumber'
  | 'eliminateNumber'
  | 'otherNumber'
  | 'endNum'
  | 'liveRate'
>
export type LactationRow = MonthRow<'weanedNumber' | 'lactationDays' | 'avgLactationDays'>
export type ProductivityRow = MonthRow<'npd' | 'lsy' | 'psy' | 'msy'>
