/*
 * Maps the name of each body block to the component that draws it, and names those that take a
 * shop's own offers. Header blocks, `homeStore` and `footer` are left out of the table by type.
 * Lookups go through a Map, so a name without an entry gives undefined.
 */
import type { Component } from 'vue'
import type { Blocks } from '@/network/http/mall-api/blocks.types'
import ArticlesBlock from '../content/ArticlesBlock.vue'
import BannerBlock from '../content/BannerBlock.vue'
import DividerBlock from '../content/DividerBlock.vue'
import HotSpotBlock from '../content/HotSpotBlock.vue'
import MenuBlock from '../content/MenuBlock.vue'
import NotesBlock from '../content/NotesBlock.vue'
import NoticeBlock from '../content/NoticeBlock.vue'
import PictureCube from '../content/PictureCube.vue'
import RichTextBlock from '../content/RichTextBlock.vue'
import SpacerBlock from '../content/SpacerBlock.vue'
import TitleBlock from '../content/TitleBlock.vue'
import VideoBlock from '../content/VideoBlock.vue'
import GoodsListBlock from '../goods/GoodsListBlock.vue'
import GoodsTabsBlock from '../goods/GoodsTabsBlock.vue'
import ShopsBlock from '../goods/ShopsBlock.vue'
import CouponsBlock from '../promotions/CouponsBlock.vue'
import GroupBlock from '../promotions/GroupBlock.vue'
import PointsBlock from '../promotions/PointsBlock.vue'
import SeckillBlock from '../promotions/SeckillBlock.vue'
import type { Design } from './use-design'

/** These need more than their own record, so the page draws them. */
type PageBlock = keyof Design['header'] | 'homeStore' | 'footer'

/**
 * The Record type makes this table complete: a name added to `Blocks` fails the type check until
 * it gets a component here or joins `PageBlock`. Keys have to be spelled as in `Blocks`,
 * "intergral" included, because blocks are found by that name. `SHOP_BLOCKS` has no such check, so
 * a new block that shows a shop's offers must be added there by hand.
 */
const BLOCKS: Record<Exclude<keyof Blocks, PageBlock>, Component> = {
  swiperBg: BannerBlock,
  menus: MenuBlock,
  news: NoticeBlock,
  pictureCube: PictureCube,
  homeHotspot: HotSpotBlock,
  titles: TitleBlock,
  guide: DividerBlock,
  blankPage: SpacerBlock,
  richTextEditor: RichTextBlock,
  video: VideoBlock,
  homeArticle: ArticlesBlock,
  homeDiscover: NotesBlock,
  goodList: GoodsListBlock,
  homeTab: GoodsTabsBlock,
  homeMerchant: ShopsBlock,
  seckill: SeckillBlock,
  homeCoupon: CouponsBlock,
  group: GroupBlock,
  intergral: PointsBlock,
}

/** By name. */
export const BODY_BLOCKS = new Map(Object.entries(BLOCKS))

/** Those that show a shop's own offers on that shop's pages. */
export const SHOP_BLOCKS = new Set<keyof Blocks>(['goodList', 'homeTab', 'seckill', 'homeCoupon', 'group'])
