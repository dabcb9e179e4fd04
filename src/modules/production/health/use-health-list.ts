import { ImmuneObjectKind } from '@/common/farm-codes'
import { sameId } from '@/common/values'
import type { HealthQuery } from '@/network/http/farm-api/production/health.types'
import { usePagedList, useSearch, type Card, type Filter } from '@/page-kit'
import { plainPeriod, remarkLine, useHouses, useOwnDeletion } from '@/record-kit'
import { navigateTo } from '@/runtime'
import type { Family, HealthRecord } from './families'

const ALL_HOUSES = { label: '全部栋舍', value: 'all' }

/** One tab of the health records, with a filter of its own. */
export function useHealthList(family: Family) {
  const { manageType, object, category, purpose, goods, mode } = family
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

  const deletionOf = useOwnDeletion({ send: family.remove, onAnswer: (deleted) => deleted && list.reload() })

  const cardOf = (row: HealthRecord): Card => ({
    title: [object.label, row[object.text]],
    action: deletionOf(row),
    lines: [
      sameId(row[object.key], ImmuneObjectKind.Groups) && [
        '群号',
        row.pigGroupOrBreedingNumber,
        { wide: true },
      ],
      sameId(row[object.key], ImmuneObjectKind.BreedingPigs) && [
        '猪只耳号',
        row.pigEarNumber,
        { wide: true },
      ],
      ['位置', row.location],
      [category.label, row[category.key]],
      [purpose.label, row[purpose.key]],
      [goods.listLabel, row[goods.text]],
      ['总用量', row.totalConsumption, { unit: row.doseUnit }],
      [mode.label, row[mode.key]],
      ['登记时间', row.registrationTime],
      ['操作人', row.operatorName],
      remarkLine(row.remark),
    ],
    open: () => navigateTo(family.detailPage, { id: row.id }),
  })

  return { text: family.title, search, list, cardOf, add: () => navigateTo(family.formPage) }
}
