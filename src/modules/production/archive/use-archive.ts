import { reactive } from 'vue'
import { optionsOf, pigStatus } from '@/common/code-tables'
import { Dictionary } from '@/common/farm-codes'
import { sameId } from '@/common/values'
import { numberMask } from '@/common/number-mask'
import { farmApi } from '@/network/http/farm-api'
import type { ArchiveQuery } from '@/network/http/farm-api/production/herd.types'
import {
  asPageAndSize,
  useDictionary,
  usePagedList,
  useSearch,
  useTypedSearch,
  type SearchField,
  type SearchKey,
} from '@/page-kit'
import { onPageReturn, refreshList, usePage } from '@/runtime'
import { SEXES } from '../sexes'
import { useHouseFilter } from './house-filter'

type ArchiveField = SearchField<SearchKey<ArchiveQuery>>

function useSheetFields(): ArchiveField[] {
  const breeds = useDictionary(Dictionary.Breeds)
  return [
    { kind: 'chips', key: 'pigStatuses', label: '状态', options: optionsOf(pigStatus) },
    { kind: 'slot', key: 'pigHouseId', label: '所在栋舍' },
    {
      kind: 'select',
      key: 'variety',
      label: '品种',
      placeholder: '全部品种',
      options: () => (breeds.value.length ? [{ label: '全部品种', value: '' }, ...breeds.value] : []),
    },
    { kind: 'text', key: 'pigColumnsCode', label: '栏位' },
    {
      kind: 'text',
      key: 'parity',
      label: '胎次',
      inputmode: 'numeric',
      maxlength: 2,
      mask: numberMask({ digits: 2 }),
    },
  ]
}

/** The archive's list with its two sets of filters: the bar above it and the search sheet. */
export function useArchive() {
  const asked = usePage().query.type
  const bar = reactive({ type: SEXES.find(({ value }) => sameId(value, asked))?.value ?? '', earNumber: '' })
  const search = useSearch<ArchiveQuery>(
    {
      fields: useSheetFields(),
      cancel: 'reset',
      cancelText: '重置',
      sendEmpty: true,
      onReset() {
        Object.assign(bar, { type: '', earNumber: '' })
        rewind()
      },
    },
    reload,
  )
  const { house, chooseHouse, rewind } = useHouseFilter(search.draft)
  const list = usePagedList(
    (paging, filter: object) => farmApi.getPigArchives({ ...filter, ...asPageAndSize(paging) }),
    {
      pageSize: 20,
      filter: () => ({ ...bar, ...search.applied, pigHouseId: search.applied.pigHouseId || undefined }),
    },
  )
  function reload(): Promise<unknown> {
    return list.reload()
  }
  refreshList.on(reload)
  onPageReturn(reload)

  return { list, bar, earSearch: useTypedSearch(reload), search, house, chooseHouse }
}
