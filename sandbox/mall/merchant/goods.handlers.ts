/*
 * Serves the goods pages of a shop's staff: lists by status with their counts, moves between
 * statuses, and the figures of each specification. Where a product stands follows from two things
 * together: its `isShow` flag and, for stages off the shelf and outside the warehouse, an entry in
 * the `stages` map. `listsOf` turns both into list numbers, which the search filters by and `move`
 * checks before it changes anything. Each route starts from `shopGoods`, so staff reach only their
 * own shop's goods that are not deleted.
 */
import { GoodsStatus, ProductMarketingTypeEnum, ProductTypeEnum } from '@/common/mall-codes'
import { deepCopy, type Id } from '@/common/values'
import type { GoodsBatch, GoodsSpecs, SpecsChange, StaffGoods } from '@/network/http/mall-api/staff-goods'
import { defineHandlers, refuse, type Call } from '../../core/handlers'
import { byId, contains, is, times } from '../../core/helpers'
import { defineState, type World } from '../../core/world'
import { mallPage } from '../shop/answers'
import { isUnder } from '../shop/categories'
import { listed, products, type ShopProduct } from '../shop/products'
import { shopOf, type StaffCall } from './staff'

const { OnSale, InWarehouse, SoldOut, LowStock, Recycled, InAudit, Rejected, Draft } = GoodsStatus
/**
 * Deleted goods stay in `products` with this stage and are hidden by `shopGoods`. As 0 is falsy,
 * `listsOf` would take such a product for one without a stage, so it must be given only goods that
 * passed that filter.
 */
const DELETED = 0
const LOW_STOCK = 20
const AUDIT_TAKES_MS = 15_000

/** Goods of shop 1 that no customer can see yet, each like one on sale. They get the ids from 401 on. */
const BACK_ROOM: [likeId: number, name: string, stock: number, stage?: number][] = [
  [12, '青禾保育后期料 15至30kg', 6],
  [8, '青禾后备母猪料 促发情配方', 0],
  [25, '仔猪代乳粉 家庭农场装', 120, Draft],
  [32, '复合益生菌粉 拌料型', 200, InAudit],
  [31, '加厚连体防护服 带靴套', 90, Rejected],
  [18, '中筒工作靴 旧款', 35, Recycled],
]

/** Where the goods stand that are neither on the shelf nor in the warehouse, by id. */
const stages = defineState((world) => {
  // Building this map also adds the back-room goods to the shared product list. Those without a
  // stage get no entry and, with `isShow` false, count as being in the warehouse.
  const known = new Map<number, number>()
  BACK_ROOM.forEach(([likeId, name, stock, stage], index) => {
    // A deep copy, so that later edits to the new product don't reach the one it was modelled on.
    const like = deepCopy(byId(products(world), likeId))
    const id = 401 + index
    // Specification ids derive from the product id: the first two of product 401 are 40101 and
    // 40102. Each gets the full `stock`, so two specifications with 6 make 12 in total.
    const skus = like.skus.map((sku, place) => ({ ...sku, id: id * 100 + place + 1, stock }))
    products(world).push({ ...like, id, name, skus, sales: 0, isShow: false })
    if (stage) known.set(id, stage)
  })
  return known
})

function shopGoods(call: StaffCall) {
  // Must come before the products are read: if the map has yet to be built, building it appends
  // goods to that list.
  const known = stages(call.world)
  const shop = shopOf(call)
  return products(call.world).filter(
    ({ id, merId, marketingType, type }) =>
      merId === shop.id &&
      marketingType === ProductMarketingTypeEnum.Normal &&
      type !== ProductTypeEnum.Integral &&
      known.get(id) !== DELETED,
  )
}

/**
 * A stage excludes the other lists. Otherwise a product is on sale or in the warehouse, and may
 * also be in a stock list: on sale with 12 + 5 = 17 left gives `OnSale` and `LowStock`, 21 gives
 * `OnSale` alone, and 0 gives `OnSale` and `SoldOut`.
 */
function listsOf(world: World, { id, isShow, skus }: ShopProduct): number[] {
  const stage = stages(world).get(id)
  if (stage) return [stage]
  const stock = skus.reduce((sum, sku) => sum + sku.stock, 0)
  return [isShow ? OnSale : InWarehouse, ...(stock > LOW_STOCK ? [] : [stock ? LowStock : SoldOut])]
}

function searchGoods(call: Call, status: number) {
  const { keywords, cateId = '', productType } = call.query
  return shopGoods(call)
    .filter(
      ({ name, type, categoryId }) =>
        contains(name, keywords) && is(type, productType) && isUnder(categoryId, cateId),
    )
    .filter((product) => listsOf(call.world, product).includes(status))
}

/** The lists that goods must be in for each step, and the one that it takes them to. */
const STEPS: Record<GoodsBatch, { from: number[]; to: number }> = {
  up: { from: [OnSale, InWarehouse], to: OnSale },
  down: { from: [OnSale, InWarehouse], to: InWarehouse },
  'submit/audit': { from: [Draft], to: InAudit },
  recycle: { from: [InWarehouse, Draft, InAudit, Rejected], to: Recycled },
  restore: { from: [Recycled], to: Draft },
  delete: { from: [Recycled], to: DELETED },
}

/**
 * All goods are found and checked before the first one changes, so a single unfit product refuses
 * the whole batch. One matching list is enough: goods on sale with low stock may still go `down`.
 */
function move(call: StaffCall, ids: unknown[], { from, to }: (typeof STEPS)[GoodsBatch]) {
  const { world } = call
  const known = stages(world)
  const goods = ids.map((id) => byId(shopGoods(call), id, '商品不存在'))
  if (!goods.every((product) => listsOf(world, product).some((list) => from.includes(list))))
    refuse('商品状态已变更，请刷新后重试')
  for (const product of goods) {
    product.isShow = to === OnSale
    // On the shelf or in the warehouse, `isShow` alone tells the place, so a leftover stage has to
    // go or `listsOf` would keep reporting it.
    if (to === OnSale || to === InWarehouse) known.delete(product.id)
    else known.set(product.id, to)
    // The timer checks the stage again, so goods recycled in the meantime stay recycled. Those
    // still in audit lose their stage and, with `isShow` false, land in the warehouse.
    if (to === InAudit && world.lively)
      world.after(AUDIT_TAKES_MS, () => known.get(product.id) === InAudit && known.delete(product.id))
  }
}

export default defineHandlers(({ mall }) => {
  mall.get('employee/product/list', (call) => {
    const found = searchGoods(call, Number(call.query.type)).map((product): StaffGoods => ({
      ...listed(call.world, product),
      type: product.type,
      isShow: product.isShow,
    }))
    return mallPage(found, call.query)
  })
  mall.get('employee/product/tabs/headers', (call) =>
    times(8, (index) => ({ type: index + 1, count: searchGoods(call, index + 1).length })),
  )

  for (const [name, step] of Object.entries(STEPS))
    mall.post<{ idList: Id[] }>(`employee/product/batch/${name}`, (call) =>
      move(call, call.body.idList, step),
    )
  // The same steps for a single product, named in the path. Recycling and deleting one share the
  // next route, where the body's `type` picks the step.
  for (const name of ['up', 'down', 'submit/audit', 'restore'] as const)
    mall.post(`employee/product/${name}/:id`, (call) => move(call, [call.params.id], STEPS[name]))
  mall.post<{ id: Id; type: 'recycle' | 'delete' }>('employee/product/delete', (call) =>
    move(call, [call.body.id], STEPS[call.body.type]),
  )

  mall.get('employee/product/info/:id', (call): GoodsSpecs => {
    const { skus, productAttr, isPaidMember, categoryId } = byId(
      shopGoods(call),
      call.params.id,
      '商品不存在',
    )
    const attrValueList = skus.map(({ id, sku, cost, otPrice, price, vipPrice, stock }) => {
      // Options pair up with attributes by position: attributes 颜色 and 尺码 with the `sku` text
      // "红色,L" give 颜色 "红色" and 尺码 "L". Both must keep the same order.
      const options = productAttr.map(({ attributeName }, index) => [attributeName, sku.split(',')[index]])
      return {
        id,
        cost,
        otPrice,
        price,
        vipPrice,
        stock,
        attrValue: JSON.stringify(Object.fromEntries(options)),
      }
    })
    return { attrValueList, isPaidMember, cateId: String(categoryId) }
  })
  mall.post<SpecsChange>('employee/product/anytime/edit', (call) => {
    const { skus } = byId(shopGoods(call), call.body.id, '商品不存在')
    // Written as a negation so that a price that isn't a number, which becomes NaN, is refused
    // along with zero and negative ones.
    if (call.body.attrValue.some(({ price }) => !(Number(price) > 0))) refuse('售价必须大于0')
    // `id` is split off and stays unchanged. The other fields are turned into numbers and written
    // straight onto the product's own specifications, so the next read shows them.
    for (const { id, ...figures } of call.body.attrValue)
      Object.assign(
        byId(skus, id, '商品规格不存在'),
        Object.fromEntries(Object.entries(figures).map(([key, value]) => [key, Number(value)])),
      )
  })
})
