import { BREEDING_HOUSES } from '@/common/farm-codes'
import { sameId } from '@/common/values'
import type { StockQuery } from '@/network/http/farm-api/production/fattening.types'
import type { SearchKey, SearchOptions } from '@/page-kit'
import { useHouses } from '@/record-kit'

/** Stands in the sheet for the empty id, which would read as no choice made. */
const ALL_HOUSES = 'all'

/** The sheet that filters groups by house, age and number. Only the archive offers the breeding pigs' houses too. */
export function useStockSearch(of: 'archive' | 'records') {
  const isArchive = of === 'archive'
  const houses = useHouses()
  const options = () => [
    { value: ALL_HOUSES, label: '全部栋舍' },
    ...houses.value
      .filter(({ type }) => isArchive || !BREEDING_HOUSES.includes(Number(type)))
      .map(({ id, name }) => ({ value: id, label: name })),
  ]

  const search: SearchOptions<SearchKey<StockQuery>> = {
    fields: [
      {
        kind: 'select',
        key: 'pigHouseId',
        label: '所在栋舍',
        options,
        placeholder: isArchive ? '请选择' : '请选择所在栋舍',
      },
      { kind: 'dayAges', label: '日龄' },
      {
        kind: 'text',
        key: 'pigGroupName',
        label: '猪群编号',
        placeholder: '请输入猪群编号',
        maxlength: isArchive ? 10 : undefined,
      },
    ],
    opensWith: 'nothing',
    sendEmpty: true,
    cancel: 'apply',
    cancelDrops: isArchive ? [] : ['pigHouseId', 'pigGroupName'],
  }

  const withHouseId = (query: StockQuery) =>
    query.pigHouseId === ALL_HOUSES ? { ...query, pigHouseId: '' } : query

  const withHouseName = (query: StockQuery): StockQuery => ({
    ...withHouseId(query),
    pigHouseIdStr: options().find(({ value }) => sameId(value, query.pigHouseId))?.label ?? '',
  })

  return { search, withHouseId, withHouseName }
}
