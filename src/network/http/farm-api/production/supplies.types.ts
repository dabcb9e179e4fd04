import type { Id } from '@/common/values'
import type { Paging, Period, StoredFile } from '../types'

export interface SuppliesQuery extends Paging, Period {
  name?: string
  type?: string
}

/** What a receipt and an issue both say of their goods. */
interface Goods {
  name?: string
  /** The article's category, as free text. */
  type?: string
  unit?: string
  vender?: string
  /** The receipt's number. */
  addNo: string
  num?: number | string
  remark?: string
  operateBy: Id
  fileList: StoredFile[]
}

export interface SuppliesForm extends Goods {
  /** The article. Without one, the receipt introduces a new article. */
  suppliesId?: Id
  totalMoney?: number | string
  financialBaseConfigId?: Id
  /** The accounting subject's whole path. */
  financialBaseConfigName?: string
  addDate: string
  prodDate: string
  /** The expiry date. */
  exceDate: string
}

/** A receipt: one delivery of one article. */
export interface SuppliesItem extends SuppliesForm {
  id: Id
  operateByName?: string
  /** Only in the picker's list. */
  cost?: number | string
}

export interface SuppliesSubForm extends Goods {
  subDate: string
  /** A code of `suppliesSubTypes`. */
  subType?: Id
  subTypeStr?: string
  subBatch?: string
  /** Where the goods are used. */
  site?: string
  /** The receipt that they are taken from, and what was left of it. */
  suppliesAddId?: Id
  numed?: number | string
  cost?: number | string
  receiveBy?: string
}

/** An issue of goods. */
export interface SuppliesSubRecord extends SuppliesSubForm {
  id: Id
}
