/*
 * Composes the mall's home page as one ordered list of block records, from the search bar with its
 * tabs down to the closing promise. Shared builders supply the blocks that other pages can have
 * too, and those written out here combine the same entry helpers by spreading them. The world is
 * needed for picture addresses and for the articles, which are put into their block directly.
 * Several other blocks carry just ids, counts or links.
 */
import type { Block, GoodsTab, HeaderTab } from '@/network/http/mall-api/blocks.types'
import type { World } from '../../core/world'
import { pictureUrl } from '../pictures/drawing'
import { articles } from './articles'
import { artwork, menuIcon } from './artwork'
import * as blocks from './blocks'
import { bare, choice, chosen, colors, frame, keyword, linked, LINKS, picked, spacing, val } from './entries'

/**
 * The type decides what val means: with 1 it is a category id, the same that the menu links use,
 * and with 0 it is the id of a micro page.
 */
export const TABS: HeaderTab[] = [
  { title: '饲料营养', type: 1, val: 1 },
  { title: '防疫专区', type: 0, val: blocks.MICRO_PAGES.biosecurity },
  { title: '产房好物', type: 0, val: blocks.MICRO_PAGES.farrowing },
  { title: '兽药动保', type: 1, val: 2 },
  { title: '养殖设备', type: 1, val: 3 },
  { title: '器械耗材', type: 1, val: 4 },
  { title: '培训服务', type: 1, val: 5 },
]

/**
 * Each row is title, emblem, colour and link. The emblem and colour become an icon address through
 * menuIcon, so the colour must keep its leading #. Rows appear in this order.
 */
const MENU = [
  ['饲料营养', 'barley', '#f59a1b', LINKS.category(1, '饲料营养')],
  ['兽药动保', 'pill', '#2a82e4', LINKS.category(2, '兽药动保')],
  ['养殖设备', 'fan', '#16a889', LINKS.category(3, '养殖设备')],
  ['器械耗材', 'needle', '#7a5cd6', LINKS.category(4, '器械耗材')],
  ['全部分类', 'view-grid', '#fe6a35', LINKS.categories],
  ['限时秒杀', 'lightning-bolt', '#f0443a', LINKS.seckill],
  ['超值拼团', 'account-group', '#f2558c', LINKS.groups],
  ['领券中心', 'ticket-percent', '#fe6a35', LINKS.coupons],
  ['积分商城', 'gift', '#f5b01b', LINKS.points],
  ['品牌好店', 'storefront', '#35a853', LINKS.shops],
  ['每日签到', 'calendar-check', '#f0443a', LINKS.checkIn],
  ['付费会员', 'crown', '#c9922e', LINKS.membership],
  ['养殖资讯', 'newspaper-variant', '#2a82e4', LINKS.articles],
  ['我的订单', 'clipboard-text', '#16a889', LINKS.orders],
  ['我的收藏', 'star', '#f5b01b', LINKS.collection],
  ['直播间', 'video', '#f2558c', LINKS.live],
  ['商家入驻', 'handshake', '#7a5cd6', LINKS.settleIn],
] as const

/**
 * The source is spread last, so a tab can replace any of the defaults: the tab for large equipment
 * sets goodsSort to 2 over the usual 1. A tab names its goods by ids in activeValue or by a picked
 * list.
 */
const goodsTab = (title: string, source: GoodsTab['activeList']): GoodsTab => ({
  val: title,
  activeList: { styleType: 1, goodsSort: 1, num: 6, showContent: [0, 1, 2], ...source },
})

/**
 * This is markup for the rich text block, with its styles inline so that it brings its own look
 * along.
 */
const PROMISE = `<p style="text-align:center;color:#666c77"><strong>正品保障 · 厂家直供 · 送货到场 · 售后无忧</strong></p>
<p style="text-align:center;color:#9297a1;font-size:12px">大宗采购请致电 400-860-0100（8:00-18:00）</p>`

/**
 * Blocks appear in list order, and within one a later spread wins over an earlier one. The hot
 * areas must match the counters drawn in serviceDesk, at about 0.64 of the drawing: the step of
 * 228 becomes 146 and the width of 214 becomes 138, so the third area starts at 13 + 2 * 146 =
 * 305. Their ids 33, 36 and 35 must also keep the order of the drawing, or a tap would open other
 * goods than those shown.
 */
export const homeBlocks = (world: World): Block[] => [
  {
    name: 'homeComb',
    ...blocks.search('教槽料', '消毒液', '保温灯', '耳标'),
    ...blocks.banners(world, 'stockUp', 'biosecurity', 'farrowing'),
    contentStyleBanner: val(12),
    tabShowConfig: choice(0),
    listConfig: { list: TABS },
  },
  {
    name: 'menus',
    ...frame(),
    ...spacing(12, 16),
    ...{ tabConfig: choice(1), number: choice(2), rowsNum: choice(0) },
    menuConfig: {
      list: MENU.map(([title, emblem, color, link]) => linked(menuIcon(world, emblem, color), title, link)),
    },
  },
  blocks.notices(world, 0, [
    ['饲料囤货节开场，满800元立减50元', LINKS.coupons],
    ['新品到货：便携式B超测孕仪，21天可测', LINKS.goods(13)],
    ['仔猪断奶头七天怎么过渡？', LINKS.article(1)],
  ]),
  blocks.couponRow(0),
  blocks.flashSale(world, 0),
  blocks.cube(world, 3, [
    ['feedCard', LINKS.category(1, '饲料营养')],
    ['healthCard', LINKS.category(2, '兽药动保')],
    ['toolsCard', LINKS.category(4, '器械耗材')],
  ]),
  blocks.groupBuying(world, 3),
  {
    name: 'swiperBg',
    ...bare({ side: 0 }),
    ...blocks.banners(world, 'equipment', 'membership'),
    contentStyle: val(12),
  },
  blocks.shops(world),
  blocks.pointsGoods(2),
  blocks.heading('产房必备', '母猪奶水足 仔猪长得壮', LINKS.microPage(blocks.MICRO_PAGES.farrowing)),
  {
    name: 'goodList',
    ...frame({ padding: 8 }),
    ...spacing(10),
    goodsList: { list: picked(1, 2, 8) },
    itemStyle: choice(0),
    typeConfig: chosen(0, 1, 2),
  },
  {
    name: 'homeHotspot',
    ...bare(),
    contentStyle: val(12),
    picStyle: { picList: [{ image: artwork(world, 'serviceDesk') }] },
    checkoutConfig: {
      hotspot: [33, 36, 35].map((id, column) => ({
        ...{ starX: 13 + column * 146, starY: 54, areaWidth: 138, areaHeight: 145 },
        link: LINKS.goods(id),
      })),
    },
  },
  blocks.heading('养殖课堂', '每天学一点', LINKS.articles),
  {
    name: 'video',
    ...bare(),
    uploadVideo: { url: pictureUrl(world, 'lesson.webm') },
    cover: { url: artwork(world, 'lesson') },
  },
  {
    name: 'homeArticle',
    ...frame({ padding: 10 }),
    ...spacing(10),
    selectConfig: { articleList: articles(world).slice(0, 3) },
  },
  blocks.notes(world, 1),
  {
    name: 'homeTab',
    ...bare({ top: 6 }),
    ...spacing(10, 12),
    topConfig: val(4),
    tabItemConfig: {
      list: [
        goodsTab('热销榜', { activeProTabIndex: 1, activeValue: [1, 2, 3, 4] }),
        goodsTab('青禾自营', { activeProTabIndex: 3, activeValue: [1] }),
        goodsTab('新品上市', { activeProTabIndex: 0, goods: picked(13, 21, 29, 30) }),
        goodsTab('大件设备', { activeProTabIndex: 1, activeValue: [3], goodsSort: 2 }),
      ],
    },
  },
  {
    name: 'guide',
    ...bare({ top: 20 }),
    heightConfig: val(1),
    lineColor: colors('#d9dce1'),
    lineStyle: keyword('dashed'),
  },
  { name: 'richTextEditor', richText: val(PROMISE) },
  blocks.spacer(8),
]
