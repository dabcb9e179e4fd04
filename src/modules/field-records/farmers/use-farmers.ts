/*
 * Builds the record list behind one tab of farmers, ten to a page: `load` fetches the rows, and
 * `family` supplies the request's type, the search key, the card and the deletion.
 */
import { healthCard, type HealthFamily, type HealthRecord } from '@/modules/production'
import type { FarmerQuery } from '@/network/http/farm-api/customer-system'
import type { Page } from '@/network/http/farm-api/types'
import type { FarmResult } from '@/network/http/farm-result'
import { useOwnDeletion, useRecordList } from '@/record-kit'

/** One tab of farmers. Its rows are drawn, searched and deleted as the health records of `family`. */
export function useFarmers(
  tab: string,
  load: (query: FarmerQuery) => Promise<FarmResult<Page<HealthRecord>>>,
  family: HealthFamily,
) {
  const deletionOf = useOwnDeletion(family.remove)
  return useRecordList({
    tab,
    load,
    paging: 'pageNum',
    size: 10,
    query: () => ({ manageType: family.manageType }),
    search: { fields: [{ kind: 'text', key: family.numberKey, label: '养户名称', omitEmpty: true }] },
    // The card is spread first, so the row's own deletion replaces an `action` that `healthCard`
    // may set.
    card: (row) => ({ ...healthCard(family, row), action: deletionOf(row) }),
  })
}
