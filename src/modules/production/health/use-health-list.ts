import type { HealthQuery } from '@/network/http/farm-api/production/health.types'
import { usePagedList, useSearch, type Card, type Filter } from '@/page-kit'
import { plainPeriod, useHouses, useOwnDeletion } from '@/record-kit'
import { navigateTo } from '@/runtime'
import type { Family, HealthRecord } from './families'
import { healthCard } from './health-card'

const ALL_HOUSES = { label: '全部栋舍', value: 'all' }

/** One tab of the health records, with a filter of its own. */
export function useHealthList(family: Family) {
  const { manageType } = family
  const houses = useHouses()

  const search = useSearch<HealthQuery>(
    {
      fields: [
        { ...plainPeriod(), omitEmpty: true },
        {
          kind: 'select',
          key: 'locationId',
          label: '所在栋舍',
          placeholder: '请选择所在栋舍',
          options: () => [ALL_HOUSES, ...houses.value.map(({ id, name }) => ({ label: name, value: id }))],
          omitEmpty: true,
        },
        { kind: 'text', key: family.numberKey, label: '耳号/群号', omitEmpty: true },
      ],
      cancel: 'reset',
      cancelText: '重置',
    },
    (): unknown => list.reload(),
  )

  const list = usePagedList<HealthRecord, Filter>(
    (paging, { locationId, ...filter }) =>
      family.list({
        ...filter,
        ...(locationId && locationId !== ALL_HOUSES.value && { locationId }),
        ...paging,
        manageType,
      }),
    { filter: () => search.applied },
  )

  const deletionOf = useOwnDeletion(family.remove)

  const cardOf = (row: HealthRecord): Card => ({
    ...healthCard(family, row),
    action: deletionOf(row),
    open: () => navigateTo(family.detailPage, { id: row.id }),
  })

  return { text: family.title, search, list, cardOf, add: () => navigateTo(family.formPage) }
}
