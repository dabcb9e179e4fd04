// What the promotion blocks show.
import { ProductMarketingTypeEnum, ProductTypeEnum } from '@/common/mall-codes'
import type { GroupBuyShowcase, SeckillProduct } from '@/network/http/mall-api/promotions'
import { defineHandlers, type Call } from '../../core/handlers'
import { byId, is } from '../../core/helpers'
import type { World } from '../../core/world'
import { avatarPicture } from '../pictures/addresses'
import { mallPage } from '../shop/answers'
import { groupActivities } from '../shop/groups'
import { listed, products } from '../shop/products'

/**
 * The listed price becomes `seckillPrice`, and `price` takes the crossed-out `otPrice`. `payRange`
 * is the share already sold: 30 sold with 90 left gives 3000 / 120, so "25%".
 */
export const flashSaleGoods = (world: World, shopId?: string): SeckillProduct[] =>
  products(world)
    .filter(
      ({ marketingType, merId }) => marketingType === ProductMarketingTypeEnum.Seckill && is(merId, shopId),
    )
    .map((product) => listed(world, product))
    .map((row) => ({
      ...row,
      seckillPrice: row.price,
      price: row.otPrice,
      isSelf: row.merId === 1,
      payRange: `${Math.round((100 * Number(row.sales)) / (Number(row.sales) + Number(row.stock)))}%`,
    }))

/**
 * Serves both group-buying routes. The one without `:merId` in its path leaves `params.merId`
 * undefined, and `is` gets that as its second argument.
 */
function groupShowcase({ world, params }: Call<unknown, unknown>): GroupBuyShowcase {
  // `flatMap` lets one step both filter and map: an empty array drops the activity of another
  // shop, an object adds one item.
  const items = groupActivities(world).flatMap(({ id: groupActivityId, productId, buyCount }) => {
    const { name: productName, image, merId, sales, skus } = byId(products(world), productId)
    if (!is(merId, params.merId)) return []
    const groupBuyActivitySkuResponses = skus.map(({ groupPrice, price }) => ({
      ...{ productId, groupActivityId, activePrice: groupPrice },
      attrValue: [{ price }],
    }))
    // Stock is summed over the variants, and one without `groupStock` counts as 0, so 10, none and
    // 5 give 15.
    return {
      buyCount,
      latestBuyCount: sales,
      stock: skus.reduce((sum, { groupStock = 0 }) => sum + groupStock, 0),
      groupBuyActivityProductResponse: { productId, productName, image, groupBuyActivitySkuResponses },
    }
  })
  // The count limits only the items shown. The total runs over all matching activities: with sales
  // of 10, 20 and 30 and a count of 2, it is still 60.
  return {
    items: items.slice(0, Number(params.count)),
    orderDoneUserImages: [1, 2, 3, 4].map((number) => avatarPicture(world, number)),
    totalAllOrderDone: items.reduce((sum, { latestBuyCount }) => sum + latestBuyCount, 0),
  }
}

export default defineHandlers(({ mall }) => {
  mall.open.get('index/seckill/info', ({ world }) => flashSaleGoods(world))
  mall.open.get('seckill/merchant/product/page', ({ world, query }) =>
    mallPage(flashSaleGoods(world, query.merId), query),
  )

  mall.open.get('groupbuy/activity/list/:count', groupShowcase)
  mall.open.get('groupbuy/activity/merchant/:merId/page/:count', groupShowcase)

  // Points goods are told apart by their product type, unlike flash sales, which go by marketing
  // type.
  mall.open.get('integral/shopping/product/hot/page', ({ world, query }) =>
    mallPage(
      products(world)
        .filter(({ type }) => type === ProductTypeEnum.Integral)
        .map((product) => listed(world, product)),
      query,
    ),
  )
})
