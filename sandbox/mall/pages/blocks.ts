// Block records that several designed pages have, each page choosing their layout.
import type { Block, SearchEntries } from '@/network/http/mall-api/blocks.types'
import type { World } from '../../core/world'
import { artwork, type ArtworkName } from './artwork'
import { bare, choice, chosen, CLEAR, colors, frame, keyword, linked, LINKS, spacing, val } from './entries'

/**
 * These ids serve the designs, the links and the home page tabs alike. They must differ from each
 * other and from HOME_DESIGN, which is 1.
 */
export const MICRO_PAGES = { biosecurity: 2, farrowing: 3 }

/**
 * Each key must also be a name in ARTWORK, because banners uses it for the picture as well as for
 * the title and link. The tuples hold the title first.
 */
const BANNERS = {
  stockUp: ['饲料囤货节', LINKS.category(1, '饲料营养')],
  biosecurity: ['消毒防疫专场', LINKS.microPage(MICRO_PAGES.biosecurity)],
  farrowing: ['产房好物推荐', LINKS.microPage(MICRO_PAGES.farrowing)],
  equipment: ['猪舍焕新季', LINKS.shop(4)],
  membership: ['会员享95折', LINKS.membership],
} as const

/**
 * Not a whole block but entries to spread into one, so the caller adds the block's name and frame.
 * Pictures follow the order of the names given.
 */
export const banners = (world: World, ...names: (keyof typeof BANNERS)[]) => ({
  swiperConfig: {
    list: names.map((name) => linked(artwork(world, name), BANNERS[name][0], BANNERS[name][1])),
  },
  swiperStyleConfig: choice(1),
  docConfig: choice(1),
  txtStyle: choice(1),
  themeStyleConfig: choice(1),
  docColor: colors('#fff'),
})

/**
 * Also entries to spread, without a block name. Each hot word is wrapped by val, as single values
 * in these records are.
 */
export const search = (...hotWords: string[]): SearchEntries => ({
  hotWords: { list: hotWords.map(val) },
  titleConfig: val(4),
  placeWords: val('搜索饲料、兽药、设备'),
  contentStyle: val(17),
  borderColor: colors('#fff'),
  textColor: colors('#686d78'),
  textPosition: keyword('left'),
})

/**
 * With a link selectShow is 0, without one it is 1, so the flag runs opposite to a usual yes or
 * no. The link entry itself is present in both cases, empty if none was given.
 */
export const heading = (title: string, subtitle: string, link = ''): Block => ({
  name: 'titles',
  ...bare({ top: 8, side: 4, padding: 10 }),
  downConfig: val(0),
  selectStyle: choice(1),
  selectShow: choice(link ? 0 : 1),
  linkConfig: val(link),
  textStyle: keyword('bold'),
  ...{ titleConfig: val(title), fontSize: val(17), fontColor: colors('#22252b') },
  ...{ titleFuConfig: val(subtitle), fontFuSize: val(12), fontFuColor: colors('#9297a1') },
  ...{ titleRightConfig: val('更多'), fontRightSize: val(12), fontRightColor: colors('#9297a1') },
})

/**
 * Each line becomes a pair of wrapped values, the text before the link. The key chiild is part of
 * the record's shape, so respelling it here alone would part it from whatever reads the record.
 */
export const notices = (world: World, direction: number, lines: [text: string, link: string][]): Block => ({
  name: 'news',
  ...frame({ padding: 0 }),
  logoConfig: { url: artwork(world, 'headlines') },
  directionConfig: choice(direction),
  listConfig: { list: lines.map((line) => ({ chiild: line.map(val) })) },
})

/**
 * Pairs each artwork with the link it opens and keeps the order of the cards. The layout number is
 * passed on as it is, so the number of cards has to suit it.
 */
export const cube = (world: World, layout: number, cards: [ArtworkName, link: string][]): Block => ({
  name: 'pictureCube',
  ...bare(),
  tabConfig: choice(layout),
  spaceConfig: val(8),
  contantStyle: val(12),
  picStyle: {
    picList: cards.map(([name, link]) => ({
      image: artwork(world, name),
      link,
      width: 346,
      height: 180,
      radioVal: '2',
    })),
  },
})

/**
 * The record holds a layout, a count and colours but no coupons.
 */
export const couponRow = (layout: number): Block => ({
  name: 'homeCoupon',
  ...frame({ padding: 10 }),
  ...spacing(8),
  tabConfig: choice(layout),
  numConfig: val(5),
  btnColor: colors('#ff9a4d', '#fe5c2d'),
  bgColorNew: colors('#ffe9dc'),
})

/**
 * Here too the record describes only the look, the heading and a link; the goods on sale are not
 * in it.
 */
export const flashSale = (world: World, layout: number): Block => ({
  name: 'seckill',
  ...frame({ ground: ['#ffdcd0', '#fff'] }),
  ...spacing(10),
  tabConfig: choice(layout),
  typeConfig: chosen(0, 1),
  logoConfig: { url: artwork(world, 'seckill') },
  titleConfig: val('每日好价 抢完即止'),
  titleColor: colors('#a8533f'),
  linkConfig: val(LINKS.seckill),
})

/**
 * The ground colours the card as a whole, while contentBgColor is a separate entry for the content
 * in it. Zero padding comes from frame's upConfig and downConfig.
 */
export const groupBuying = (world: World, layout: number): Block => ({
  name: 'group',
  ...frame({ padding: 0, ground: ['#ff7a3d', '#f5452f'] }),
  ...spacing(10),
  tabConfig: choice(layout),
  logoConfig: { url: artwork(world, 'group') },
  selectBgImg: choice(1),
  lineColor: colors('#ffffff80'),
  titleColor: colors('#fff'),
  headerBtnColor: colors('#fff'),
  contentBgColor: colors('#fff'),
})

/**
 * The block name is an identifier, so its spelling has to stay as it is. The layout goes into
 * itemStyle here, where the blocks above put theirs into tabConfig.
 */
export const pointsGoods = (layout: number): Block => ({
  name: 'intergral',
  ...frame({ padding: 0, ground: ['#ffefc7', '#ffdf9e'] }),
  ...spacing(10),
  itemStyle: choice(layout),
  selectStyle: choice(1),
  titleConfig: val('积分兑好礼'),
  selectBgImg: choice(1),
  headerTitleColor: colors('#7a4a0c'),
  headerBtnColor: colors('#9a6a26'),
  contentBgColor: colors('#fff'),
})

/**
 * Without ids both switches are 0 and the list of picked shops is empty; with ids, such as [4],
 * both are 1 and activeValueMer holds them. The two switches must change together with the list.
 */
export const shops = (world: World, pickedIds: number[] = []): Block => ({
  name: 'homeMerchant',
  ...frame(),
  ...spacing(10),
  tabConfig: choice(pickedIds.length ? 1 : 0),
  listConfig: choice(pickedIds.length ? 1 : 0),
  numConfig: val(6),
  activeValueMer: chosen(...pickedIds),
  logoConfig: { url: artwork(world, 'shops') },
  linkConfig: val(LINKS.shops),
})

/**
 * The count of notes is fixed at 4 whichever layout is asked for.
 */
export const notes = (world: World, layout: number): Block => ({
  name: 'homeDiscover',
  ...frame({ ground: ['#dff3e4', '#fff'] }),
  ...spacing(10),
  tabConfig: choice(layout),
  numConfig: val(4),
  typeConfig: chosen(0, 1, 2),
  logoConfig: { url: artwork(world, 'notes') },
  titleConfig: val('听听同行怎么养'),
  titleColor: colors('#4d7a5b'),
  linkConfig: val(LINKS.community),
})

/** Best-selling first. */
export const categoryGoods = (layout: number, count: number, ...categoryIds: number[]): Block => ({
  name: 'goodList',
  ...(layout === 1 ? frame({ side: 2, padding: 0, ground: [CLEAR] }) : frame({ padding: 8 })),
  ...spacing(10, layout === 1 ? 12 : 8),
  tabConfig: choice(1),
  selectConfig: chosen(...categoryIds),
  numConfig: val(count),
  goodsSort: choice(1),
  itemStyle: choice(layout),
  typeConfig: chosen(0, 1, 2),
})

/**
 * Carries no frame entries at all, only its height.
 */
export const spacer = (height: number): Block => ({ name: 'blankPage', heightConfig: val(height) })
