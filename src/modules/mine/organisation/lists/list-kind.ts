import type { Id } from '@/common/values'
import type { OrganisationQuery } from '@/network/http/farm-api/organisation.types'
import type { Page } from '@/network/http/farm-api/types'
import type { FarmResult } from '@/network/http/farm-result'

export const PAGE_SIZE = 20

export interface Card {
  /** The label and the value of the line that names the record. */
  heading: [label: string, value: unknown]
  tag?: { label: string; text: string | undefined; color?: string }
  /** Values by their labels. */
  lines: Record<string, unknown>
}

/** What sets one of the organisation's lists apart from the others. */
export interface ListKind<Row> {
  load: (query: OrganisationQuery) => Promise<FarmResult<Page<Row>>>
  /** The labels of the search sheet's inputs, by query field. */
  filters: Record<string, string>
  card: (row: Row) => Card
  detailPath: string
  formPath: string
  /** Its records are the company tree's own nodes. */
  changesTree?: boolean
}

/** The company that a form adds its record to. */
export interface Owner {
  companyId: Id
  companyName: string
}

export const emptyFilters = (filters: Record<string, string>) =>
  Object.fromEntries(Object.keys(filters).map((field) => [field, '']))
