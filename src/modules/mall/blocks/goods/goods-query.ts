import type { Blocks, GoodsTab } from '@/network/http/mall-api/blocks.types'
import {
  getMerchantProducts,
  getProductList,
  getProductsByIds,
  type Product,
  type ProductQuery,
} from '@/network/http/mall-api/goods'
import { choiceOf } from '../styles'

/** Which goods a block shows, and how. A goods list's entries are read into the form that a tab has them in. */
export type Selection = NonNullable<GoodsTab['activeList']>

const SOURCE = { picked: 0, categories: 1, brands: 2, shops: 3 }
/** Any other goes by price. */
const SORT = { none: 0, sales: 1 }

export function selectionOf(config: Blocks['goodList'], merId: number): Selection {
  const designed = choiceOf(config.tabConfig)
  // A shop has no brands or shops to choose from.
  const source = merId && designed ? SOURCE.categories : designed
  const chosen = [config.selectConfig, config.activeValueBrand, config.activeValueMer][source - 1]
  return {
    activeProTabIndex: source,
    goods: config.goodsList?.list,
    activeValue: chosen?.activeValue,
    goodsSort: config.goodsSort?.tabVal,
    num: config.numConfig?.val,
    styleType: choiceOf(config.itemStyle),
    showContent: config.typeConfig?.activeValue,
  }
}

export function goodsQuery(selection: Selection, merId: number): ProductQuery {
  const { activeProTabIndex, activeValue = [], goodsSort, num } = selection
  const idsFor = (source: number) => (activeProTabIndex === source ? [activeValue].flat().join() : '')
  const scope = merId
    ? { cids: idsFor(SOURCE.categories), merId }
    : {
        cid: idsFor(SOURCE.categories),
        cids: '',
        brandId: idsFor(SOURCE.brands),
        merId: idsFor(SOURCE.shops),
      }
  return {
    page: 1,
    limit: Number(num) || 10,
    ...scope,
    priceOrder: goodsSort === SORT.none || goodsSort === SORT.sales ? '' : 'desc',
    salesOrder: goodsSort === SORT.sales ? 'desc' : '',
  }
}

/** A block's goods: one page, and none when the mall refuses. */
export async function loadGoods(selection: Selection, merId: number): Promise<Product[]> {
  try {
    if (selection.activeProTabIndex) {
      const search = merId ? getMerchantProducts : getProductList
      return (await search(goodsQuery(selection, merId))).data?.list ?? []
    }
    const ids = selection.goods?.map(({ id }) => id) ?? []
    return ids.length ? ((await getProductsByIds(ids)).data ?? []) : []
  } catch {
    return []
  }
}
