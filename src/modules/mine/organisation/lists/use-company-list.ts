import { computed, ref, shallowRef, type Ref } from 'vue'
import { sameId } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import { asPageAndSize, flattenTree, usePagedList, useRemote, type TreeNode } from '@/page-kit'
import { refreshList } from '@/runtime'
import { useUserType } from '../use-user-type'
import { emptyFilters, PAGE_SIZE, type ListKind } from './list-kind'

/** A paged list of what belongs to `company`, which starts as the first root of the company tree. */
export function useCompanyList<Row>(kind: ListKind<Row>, company: Ref<TreeNode | undefined>) {
  const { isInternal } = useUserType()
  const texts = shallowRef(emptyFilters(kind.filters))
  const searchCurLevel = ref(1)

  const companies = useRemote(() => farmApi.getCompanyTree(), { immediate: false })
  const tree = computed((): TreeNode[] =>
    companies.data && isInternal
      ? [{ id: null, name: '全部', children: companies.data }]
      : (companies.data ?? []),
  )

  const list = usePagedList((paging, filter: object) => kind.load({ ...asPageAndSize(paging), ...filter }), {
    pageSize: PAGE_SIZE,
    immediate: false,
    filter: () => ({
      companyId: company.value?.id ?? '',
      ...texts.value,
      searchCurLevel: searchCurLevel.value,
    }),
  })

  // The rows wait for the tree: asked for sooner, they would not be the chosen company's.
  async function loadTreeAndRows() {
    if (!(await companies.reload())) return
    company.value = flattenTree(tree.value).find(({ id }) => sameId(id, company.value?.id)) ?? tree.value[0]
    await list.reload()
  }

  function reset() {
    texts.value = emptyFilters(kind.filters)
    searchCurLevel.value = 1
    void list.reload()
  }

  list.status = 'loading'
  void loadTreeAndRows()
  refreshList.on(kind.changesTree ? loadTreeAndRows : list.reload)

  return { tree, list, texts, searchCurLevel, reset }
}
