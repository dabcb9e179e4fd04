import { defineAsyncComponent, type AsyncComponentLoader } from 'vue'
import type { Blocks } from '@/network/http/mall-api/blocks.types'
import type { Design } from './use-design'

const LOADERS: Record<Exclude<keyof Blocks, keyof Design['header']>, AsyncComponentLoader> = {
  swiperBg: () => import('../content/BannerBlock.vue'),
  menus: () => import('../content/MenuBlock.vue'),
  news: () => import('../content/NoticeBlock.vue'),
  pictureCube: () => import('../content/PictureCube.vue'),
  homeHotspot: () => import('../content/HotSpotBlock.vue'),
  titles: () => import('../content/TitleBlock.vue'),
  guide: () => import('../content/DividerBlock.vue'),
  blankPage: () => import('../content/SpacerBlock.vue'),
  richTextEditor: () => import('../content/RichTextBlock.vue'),
  video: () => import('../content/VideoBlock.vue'),
  homeArticle: () => import('../content/ArticlesBlock.vue'),
  homeDiscover: () => import('../content/NotesBlock.vue'),
  goodList: () => import('../goods/GoodsListBlock.vue'),
  homeTab: () => import('../goods/GoodsTabsBlock.vue'),
  homeMerchant: () => import('../goods/ShopsBlock.vue'),
  seckill: () => import('../promotions/SeckillBlock.vue'),
  homeCoupon: () => import('../promotions/CouponsBlock.vue'),
  group: () => import('../promotions/GroupBlock.vue'),
  intergral: () => import('../promotions/PointsBlock.vue'),
}

/** By name. A block's code is fetched when a page first holds that block. */
export const BODY_BLOCKS = new Map(
  Object.entries(LOADERS).map(([name, load]) => [name, defineAsyncComponent(load)]),
)

/** Those that show a shop's own offers on that shop's pages. */
export const SHOP_BLOCKS = new Set<keyof Blocks>(['goodList', 'homeTab', 'seckill', 'homeCoupon', 'group'])
