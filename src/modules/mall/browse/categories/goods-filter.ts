import type { Id } from '@/common/values'
import type { Category, ProductQuery, SortOrder } from '@/network/http/mall-api/goods'

export type SortKey = 'priceOrder' | 'salesOrder'

export interface GoodsFilter extends Required<Pick<ProductQuery, SortKey>> {
  cid?: Id
  /** The first-level chip that `cid` stands for, */
  firstCategoryId?: Id
  /** or the name of what was chosen in the category panel. */
  categoryName?: string
}

export const UNSORTED = { priceOrder: '', salesOrder: '' } as const

const NEXT_ORDER: Record<SortOrder, SortOrder> = { '': 'asc', asc: 'desc', desc: '' }

/** One order at a time: rising, falling, then none again. */
export const sortedBy = (filter: GoodsFilter, key: SortKey): GoodsFilter => ({
  ...filter,
  ...UNSORTED,
  [key]: NEXT_ORDER[filter[key]],
})

/** Goods hang on the leaves of the tree only. */
const getLeafIds = ({ id, childList }: Category): Id[] =>
  childList?.length ? childList.flatMap(getLeafIds) : [id]

/** Without a chip, no category is chosen. */
export function withChip({ priceOrder, salesOrder }: GoodsFilter, chip?: Category): GoodsFilter {
  const category = chip && { firstCategoryId: chip.id, cid: getLeafIds(chip).join() }
  return { priceOrder, salesOrder, ...category }
}
