// The pages behind the home's tabs and banners. They use the layouts that the home does not.
import type { Block } from '@/network/http/mall-api/blocks.types'
import type { World } from '../../core/world'
import { iconPicture } from '../pictures/addresses'
import { artwork } from './artwork'
import * as blocks from './blocks'
import { bare, choice, colors, LINKS, val } from './entries'
import { TABS } from './home-page'

/**
 * The order of the array is the order of the blocks on the page. In the search block, `bgColor`,
 * `searConfig` and `logoConfig` stand after the spread, so they replace values of the same name
 * that `blocks.search()` may bring.
 */
export const biosecurityBlocks = (world: World): Block[] => [
  {
    name: 'headerSerch',
    ...blocks.search(),
    bgColor: colors('#2a82e4'),
    searConfig: choice(1),
    logoConfig: { url: artwork(world, 'brand') },
  },
  { name: 'tabNav', bgColor: colors('#fff'), listConfig: { list: TABS } },
  blocks.notices(world, 1, [
    ['消毒剂请按标签比例现配现用，不同成分不要混用，建议每两周轮换一次。', LINKS.article(2)],
  ]),
  blocks.cube(world, 1, [
    ['gateCard', LINKS.category(423, '劳保用品')],
    ['testCard', LINKS.category(222, '检测试剂')],
  ]),
  blocks.couponRow(1),
  blocks.heading('消毒防疫', '人、车、物、舍全覆盖', LINKS.category(22, '防疫消毒')),
  blocks.categoryGoods(1, 4, 22),
  blocks.heading('常备兽药', '冷链发货'),
  blocks.categoryGoods(2, 3, 21),
  blocks.shops(world, [3, 5]),
  blocks.pointsGoods(1),
  blocks.spacer(12),
]

/**
 * Rows of label, icon name and link. `as const` keeps each row a tuple, which lets
 * `farrowingBlocks` take it apart with a type for each place. The pictures are left out because
 * their addresses need a world.
 */
const FOOTER = [
  ['产房好物', 'pig-variant-outline', LINKS.microPage(blocks.MICRO_PAGES.farrowing)],
  ['直播间', 'video-outline', LINKS.live],
  ['领券中心', 'ticket-percent-outline', LINKS.coupons],
] as const

/**
 * Each footer entry gets one icon in two colours, orange when checked and grey when not;
 * 'video-outline' becomes icons/fe5c2d/video-outline.svg and icons/555b66/video-outline.svg.
 */
export const farrowingBlocks = (world: World): Block[] => [
  blocks.couponRow(3),
  blocks.groupBuying(world, 0),
  blocks.heading('本周主推', '开口早 断奶重'),
  blocks.categoryGoods(3, 1, 111),
  blocks.flashSale(world, 1),
  {
    name: 'swiperBg',
    ...bare({ side: 0 }),
    ...blocks.banners(world, 'stockUp', 'membership', 'equipment'),
    ...{ swiperStyleConfig: choice(0), docConfig: choice(0), contentStyle: val(12) },
  },
  blocks.notes(world, 0),
  {
    name: 'footer',
    menuList: {
      list: FOOTER.map(([name, emblem, link]) => ({
        name,
        link,
        checked: iconPicture(world, emblem, '#fe5c2d'),
        unchecked: iconPicture(world, emblem, '#555b66'),
      })),
    },
  },
  blocks.spacer(12),
]
