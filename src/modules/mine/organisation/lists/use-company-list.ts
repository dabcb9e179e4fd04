import { computed, type Ref } from 'vue'
import { sameId } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { OrganisationQuery } from '@/network/http/farm-api/organisation.types'
import { failure } from '@/network/http/farm-result'
import {
  asPageAndSize,
  flattenTree,
  usePagedList,
  useRemote,
  useSearch,
  type PagedListState,
  type SearchField,
  type TreeNode,
} from '@/page-kit'
import { refreshList } from '@/runtime'
import { useUserType } from '../use-user-type'
import { PAGE_SIZE, textFilters, type ListKind } from './list-kind'

const CHOSEN_COMPANY_ONLY = 1
const SCOPE: SearchField<'searchCurLevel'> = {
  kind: 'chips',
  key: 'searchCurLevel',
  label: '查询层级',
  options: [
    { label: '当前', value: CHOSEN_COMPANY_ONLY },
    { label: '所有', value: 0 },
  ],
  kept: true,
}

/** A paged list of what belongs to `company`, which starts as the first root of the company tree. */
export function useCompanyList<Row>(kind: ListKind<Row>, company: Ref<TreeNode | undefined>) {
  const { isInternal } = useUserType()
  const search = useSearch<OrganisationQuery>(
    {
      fields: [SCOPE, ...textFilters(kind.filters)],
      initial: { searchCurLevel: CHOSEN_COMPANY_ONLY },
      cancel: 'reset',
      cancelText: '重置',
      onReset: () => (search.draft.searchCurLevel = CHOSEN_COMPANY_ONLY),
      sendEmpty: true,
    },
    () => list.reload(),
  )

  const companies = useRemote(() => farmApi.getCompanyTree(), { immediate: false, onData: chooseCompany })
  const tree = computed((): TreeNode[] =>
    companies.data && isInternal
      ? [{ id: null, name: '全部', children: companies.data }]
      : (companies.data ?? []),
  )

  const list: PagedListState<Row> = usePagedList(
    async (paging, filter: object) => {
      // The rows wait for the tree. Once it has given a company, a newer reading asks for the rows of that.
      if (!companies.data && (await companies.reload()) && company.value) return failure()
      return kind.load({ ...asPageAndSize(paging), ...filter })
    },
    {
      pageSize: PAGE_SIZE,
      filter: () => ({ companyId: company.value?.id ?? '', ...search.applied }),
    },
  )

  function chooseCompany() {
    const before = company.value?.id
    company.value = flattenTree(tree.value).find(({ id }) => sameId(id, before)) ?? tree.value[0]
    if (company.value?.id !== before) void list.reload()
  }

  refreshList.on(() => {
    if (kind.changesTree) void companies.reload()
    void list.reload()
  })

  return { tree, list, search }
}
