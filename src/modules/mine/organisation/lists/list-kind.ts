import { phoneDigits } from '@/common/number-mask'
import type { Id } from '@/common/values'
import type { OrganisationQuery } from '@/network/http/farm-api/organisation.types'
import type { Page } from '@/network/http/farm-api/types'
import type { FarmResult } from '@/network/http/farm-result'
import type { Card, Search, SearchField, SearchKey } from '@/page-kit'
import type { PagePath } from '@/runtime'

export const PAGE_SIZE = 20

/** What sets one of the organisation's lists apart from the others. */
export interface ListKind<Row, Query = OrganisationQuery> {
  load: (query: Query) => Promise<FarmResult<Page<Row>>>
  /** The labels of the search sheet's inputs, by query field. */
  filters: Partial<Record<SearchKey<Query>, string>>
  card: (row: Row) => Card
  detailPath: PagePath
  formPath: PagePath
  /** Its records are the company tree's own nodes. */
  changesTree?: boolean
}

/** The company that a form adds its record to. */
export interface Owner {
  companyId: Id
  companyName: string
}

/**
 * A search sheet's inputs, which keep what is typed when a tap outside closes it. A phone number copied from the
 * phone's contacts has blanks, with which it would find nobody.
 */
export const textFilters = <Key extends string>(labels: Partial<Record<Key, string>>) =>
  Object.entries(labels).map(
    ([key, label]) =>
      ({
        kind: 'text',
        key,
        label,
        kept: true,
        mask: key === 'phone' ? phoneDigits : undefined,
      }) as SearchField<Key>,
  )

/** What a page's search icon needs of the list beneath it. */
export interface Searchable {
  search: Search
}
