// Records that several families of the catalogue share.
import type { Id } from '@/common/values'

export interface Paging {
  pageNum: number
  pageSize: number
}

/** The paging of the other endpoints. */
export interface PageAndSize {
  page: number
  size: number
}

/** A filter's two days. Either may be empty. */
export interface Period {
  startTime?: string
  endTime?: string
}

/** Some endpoints name the rows `rows`, others `list`. */
export interface Page<Row> {
  rows?: Row[] | null
  list?: Row[] | null
  total?: number
}

export interface DictItem {
  dictLabel: string
  dictValue: string
}

/** A dictionary answers with `flag`, so the result's data is the whole body. */
export interface Dictionary {
  data?: DictItem[] | null
}

/** An uploaded file. Forms send the record on unchanged. */
export interface StoredFile {
  id?: Id
  fileName?: string
  url?: string
  longUrl: string
}
