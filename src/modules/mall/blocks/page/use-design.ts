import { shallowReactive } from 'vue'
import { errorText, type Id } from '@/common/values'
import type { Block, Blocks, HeaderTab } from '@/network/http/mall-api/blocks.types'
import { getDiyPage, type DiyPage } from '@/network/http/mall-api/pages'
import { useLatest } from '@/page-kit'
import { onPageReturn, showToast } from '@/runtime'

const TAB_TYPE = { microPage: 0, category: 1, home: 2 }
const HEADER_NAMES = ['homeComb', 'headerSerch', 'tabNav'] as const

/** A header's tabs: the home page's, then the designer's. */
export const headerTabs = (designed: HeaderTab[] = []): HeaderTab[] => [
  { title: '首页', type: TAB_TYPE.home, val: 0 },
  ...designed,
]

export interface Design {
  /** The page loaded last. */
  page?: DiyPage
  /** The blocks that stand above the body. A page without one of them keeps that of the page before. */
  header: Partial<Pick<Blocks, (typeof HEADER_NAMES)[number]>>
  blocks: Block[]
  /** While set, the body shows this goods category in place of the blocks; 0 is an empty one. */
  categoryId?: Id
  loading: boolean
  /** Why the blocks are missing. */
  failure?: string
  /** Loads a page with its header; or, while a micro page's tab is chosen, that page again. */
  load(id: Id): Promise<void>
  retry(): Promise<void>
  changeTab(tab: HeaderTab): void
}

const isHeader = ({ name }: Block) => HEADER_NAMES.some((headerName) => headerName === name)

interface DesignSource {
  /** The platform's pages unless given. */
  getPage?: typeof getDiyPage
  /** The only blocks that the page may have. */
  only?: readonly Block['name'][]
}

/** A designed page and what its header's tabs do, for `DesignedPage` to draw. "首页" leads to page `homeId`. */
export function useDesign(homeId: Id = 0, { getPage = getDiyPage, only }: DesignSource = {}): Design {
  const nextTurn = useLatest()
  let microPageId: Id | undefined
  let lastId: Id = 0
  const design: Design = shallowReactive({
    header: {},
    blocks: [],
    loading: false,
    load: (id) => show(microPageId ?? id),
    retry: () => show(lastId),
    changeTab,
  })

  // It is no read of the page's, which would be repeated by itself.
  onPageReturn(() => design.failure && design.retry())

  async function show(id: Id) {
    const isCurrent = nextTurn()
    lastId = id
    Object.assign(design, { blocks: [], loading: true, failure: undefined })
    try {
      const { data } = await getPage(id)
      if (isCurrent()) adopt(data ?? {})
    } catch (error) {
      if (isCurrent()) showToast((design.failure = errorText(error)))
    }
    if (isCurrent()) design.loading = false
  }

  function adopt(page: DiyPage) {
    const blocks = Object.values(page.value ?? {})
      .flatMap((block) => block ?? [])
      .filter(({ name }) => only?.includes(name) ?? true)
    design.page = page
    design.blocks = blocks.filter((block) => !isHeader(block))
    if (microPageId) return
    const header = blocks.filter(isHeader).map((block) => [block.name, block])
    design.header = { ...design.header, ...Object.fromEntries(header) }
  }

  function changeTab({ type, val }: HeaderTab) {
    const id = Number(val) || 0
    switch (Number(type)) {
      case TAB_TYPE.category:
        // A page that is still on its way belongs to a tab that the user has left.
        nextTurn()
        Object.assign(design, { categoryId: id, loading: false })
        if (!id) showToast('请在平台端选择商品分类！确保加载商品分类数据。')
        return
      case TAB_TYPE.microPage:
        design.categoryId = undefined
        if (!id) return showToast('请在平台端选择微页面链接！确保加载微页面数据。')
        microPageId = id
        break
      default:
        design.categoryId = microPageId = undefined
    }
    void show(id || homeId)
  }

  return design
}
