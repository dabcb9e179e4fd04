import type { Id } from '@/common/values'
import type { Paging, Period, StoredFile } from '../types'

type Amount = number | string | null

/** An accounting subject. */
export interface Subject {
  id: Id
  dataName: string
  /** Decides which further fields its entries have. */
  type?: Id | null
  children?: Subject[] | null
}

export interface SubjectBranch {
  /** An `IncomeExpenditureType`. */
  dataType: number
  children?: Subject[] | null
}

export interface FinanceQuery extends Paging, Period {
  incomeExpenditureType?: Id
  /** A `Settlement`. */
  incomeExpenditureTypeStatus?: Id
  /** False leaves out the entries without an amount; empty text includes them. */
  isZero: false | ''
}

/** The platform adds fields of its own, by which it knows the week again. */
export interface FinanceWeek {
  week: Id
  total: number
  expenditureNum: number
  incomeNum: number
}

interface Booking {
  occurTime: string
  productName?: string | null
  numberWeight?: Amount
  unitPrice?: Amount
  totalPrices?: Amount
  remark?: string
}

export interface FinanceForm extends Booking {
  incomeExpenditureType?: Id
  incomeExpenditureTypeStatus?: Id
  financialBaseConfigId?: Id
  /** The subject's `type`. */
  dataType?: Id | null
  /** A head count. */
  number?: Amount
  unit?: string
  realTransactionAmount?: Amount
}

export interface FinanceEntry extends Booking {
  id: Id
  incomeExpenditureTypeName: string
  incomeExpenditureTypeStatusStr: string
  financialBaseConfigName?: string
  /** The subject's `type`. */
  type?: Id | null
  createTime: string
  realTransactionTotalAmount?: Amount
  createBy?: Id
  /** The record that produced it; null for an entry made by hand. */
  sourceId: Id | null
}

export interface FiguresQuery {
  /** "YYYY-MM" or "YYYY". */
  date: string
  /** A `Settlement`, or empty for all. */
  status: Id
}

/** The income or the expenditure of a month or a year. */
export interface Composition {
  total?: Amount
  monthDataVOList?: { typeName: string; money?: Amount }[] | null
  /** Only for a month. */
  nearly6MonthVOS?: { month: string; moneyByMonth?: Amount }[] | null
}

export interface MonthProfit {
  profit?: Amount
  ratio?: Amount
  /** True for a profit, false for a loss. */
  flag?: boolean | null
}

export interface YearProfit {
  total?: Amount
  statisticsMonthTotalVOList?: { month: string; ratio?: Amount; profit?: Amount }[] | null
}

export interface MemorandumForm {
  recordDate: string
  content?: string
  fileList?: StoredFile[] | null
}

export interface Memorandum extends MemorandumForm {
  id: Id
}
