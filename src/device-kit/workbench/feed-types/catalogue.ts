import type { Id } from '@/common/values'
import type { DensityChange, FeedType } from '@/network/http/farm-api/tower/workbench.types'
import type { Page, Paging } from '@/network/http/farm-api/types'
import type { FarmResult, RepeatableResult } from '@/network/http/farm-result'
import type { Picker } from '@/page-kit'
import { defineEvent, type PagePath, type Query } from '@/runtime'

/** What the form edits. The density is in kg/m³, as typed. */
export interface FeedTypeDraft {
  id?: Id
  name: string
  density: string
}

/** One family's feed types, for `FeedTypesPage` and `FeedTypeForm`. */
export interface FeedTypeCatalogue {
  title: string
  /** What a type is called ("饲料"), and its density ("密度"). */
  noun: string
  densityNoun: string
  /** The density with its unit, as a card shows it. */
  densityText(type: FeedType): string
  /** Asked before adding, editing and deleting; it tells a user who may not. Absent: everyone may. */
  permitsChange?(query: Query): boolean
  isPicker(query: Query): boolean
  /** What the page answers as, when `isPicker`. */
  picker: Picker<FeedType>

  list(paging: Paging): Promise<FarmResult<Page<FeedType>>>
  history(id: Id): Promise<FarmResult<Page<DensityChange>>>
  remove(id: Id): Promise<RepeatableResult>
  deleteQuestion: string
  /** Without it the platform's own message is shown. */
  deletedText?: string

  form: {
    path: PagePath
    /** How a type travels to the form, and how the form reads it back. */
    queryOf(type: FeedType): object
    draftOf(query: Query): FeedTypeDraft
    addTitle: string
    densityLabel: string
    historyTitle: string
    /** Validates or asks, after a tap on "保存". Without it, the button is off until the draft is complete. */
    approve?(draft: FeedTypeDraft): Promise<boolean>
    save(draft: FeedTypeDraft, query: Query): Promise<FarmResult>
    report(result: FarmResult): unknown
  }
}

export const feedMnagerReload = defineEvent('feedMnagerReload')
