/*
 * Builds the page design of one shop: a top part chosen by the shop's id, followed by the same
 * coupon, sale and goods blocks for every shop.
 */
import type { Block } from '@/network/http/mall-api/blocks.types'
import type { World } from '../../core/world'
import * as blocks from '../pages/blocks'
import { design } from '../pages/designs'
import { frame, val } from '../pages/entries'
import type { ShopMerchant } from '../shop/merchants'

/** The first four shops have a header with banners; the others a search bar and their name plate. */
export function shopDesign(world: World, { id, name }: ShopMerchant) {
  // Ids start at 1 and the array at 0, so shop 2 takes 'stockUp'. Shop 5 reads index 4, gets
  // undefined and falls to the search bar.
  const banner = (['farrowing', 'stockUp', 'biosecurity', 'equipment'] as const)[id - 1]
  const top: Block[] = banner
    ? [
        {
          name: 'homeComb',
          ...blocks.search('搜索本店商品', '本店热销'),
          ...blocks.banners(world, banner, 'membership'),
          contentStyleBanner: val(12),
        },
      ]
    : [
        { name: 'headerSerch', ...blocks.search() },
        { name: 'homeStore', ...frame(), logoStyleRadius: val(22) },
      ]
  // Shops 1 to 6 give 101 to 106 here.
  return design(100 + id, name, '#f5f6f8', [
    ...top,
    blocks.couponRow(0),
    blocks.flashSale(world, 0),
    blocks.groupBuying(world, 0),
    blocks.heading('本店热销', '场长都在买'),
    blocks.categoryGoods(1, 10, 1, 2, 3, 4, 5),
    blocks.spacer(12),
  ])
}
