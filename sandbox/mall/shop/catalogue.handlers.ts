/*
 * Answers goods searches and category requests. Three list paths share `searchGoods`, which
 * filters the goods on the shelf, turns them into their listed form, sorts and then pages them.
 * Paging comes last so that totals count every match and the order holds across pages. Category
 * answers come from the constant tree, with icons looked up among the goods of the world.
 */
import type { Category } from '@/network/http/mall-api/goods'
import { defineHandlers, type Call } from '../../core/handlers'
import { contains, isAmong } from '../../core/helpers'
import type { World } from '../../core/world'
import { goodsPicture } from '../pictures/addresses'
import { mallPage, searchText } from './answers'
import { CATEGORIES, isUnder, type ShopCategory } from './categories'
import { listed, onShelf } from './products'

const DIRECTIONS: Record<string, number> = { asc: 1, desc: -1 }

function searchGoods({ world, query }: Call<unknown, unknown>) {
  // Both parameters are merged and `filter(Number)` drops blanks and '0': a `cid` of 11 without
  // `cids` gives "11,", which leaves just '11'. An empty result means no limit by category.
  const categoryIds = `${query.cid ?? ''},${query.cids ?? ''}`.split(',').filter(Number)
  // A missing or unknown order finds no direction and falls back to 0, which cancels its term.
  // With both at 0 the stable sort keeps the shelf's order.
  const [byPrice = 0, bySales = 0] = [query.priceOrder, query.salesOrder].map(
    (order) => DIRECTIONS[order ?? ''],
  )
  // A `merId` of '0' stands for every shop. The goods match if they lie under at least one of the
  // categories asked for.
  const found = onShelf(world)
    .filter(({ name }) => contains(name, searchText(query.keyword)))
    .filter(({ merId }) => query.merId === '0' || isAmong(merId, query.merId))
    .filter(({ categoryId }) => !categoryIds.length || categoryIds.some((id) => isUnder(categoryId, id)))
    .map((product) => listed(world, product))
    .sort(
      (a, b) => byPrice * (Number(a.price) - Number(b.price)) + bySales * (Number(a.sales) - Number(b.sales)),
    )
  return mallPage(found, query)
}

/** Each category is pictured by the first goods in it. */
const pictured = (world: World, nodes: ShopCategory[]): Category[] =>
  nodes.map(({ id, name, childList }) => {
    // `isUnder` lets a first-level category take its picture from goods filed under its leaves.
    // With no goods at all, `icon` stays undefined.
    const example = onShelf(world).find(({ categoryId }) => isUnder(categoryId, id))
    return {
      id,
      name,
      icon: example && goodsPicture(world, example.id),
      childList: pictured(world, childList),
    }
  })

export default defineHandlers(({ mall }) => {
  mall.open.get('product/list', searchGoods)
  mall.open.get('index/product/list', searchGoods)
  mall.open.get('product/merchant/pro/list', searchGoods)
  mall.open.get('product/byids/:ids', ({ world, params }) =>
    onShelf(world)
      .filter(({ id }) => isAmong(id, params.ids))
      .map((product) => listed(world, product)),
  )

  mall.open.get('product/category/get/first', () => CATEGORIES.map(({ id, name }) => ({ id, name })))
  // Only first-level ids are looked up here: 1 gives the children of the first category, and an id
  // that is not found gives an empty list.
  mall.open.get('product/category/get/tree', ({ world, query }) =>
    pictured(
      world,
      query.id ? (CATEGORIES.find(({ id }) => id === Number(query.id))?.childList ?? []) : CATEGORIES,
    ),
  )
  mall.open.get('product/category/get/third/:id', ({ world, params }) => {
    // Collects the third level of the whole tree, then keeps what lies under the id: 11 gives 111,
    // 112 and 113. A second-level category without children adds nothing.
    const leaves = CATEGORIES.flatMap((first) => first.childList.flatMap((second) => second.childList))
    return pictured(
      world,
      leaves.filter(({ id }) => isUnder(id, params.id)),
    )
  })
})
