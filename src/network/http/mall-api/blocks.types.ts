// The block records of a designed page. The designer leaves out whatever it likes, so every entry is optional.
import type { Id } from '@/common/values'
import type { NavigationEntry } from './pages'

export interface Size {
  val?: number | string
}
export interface Words {
  val?: string
}
/** The index of the chosen option. */
export interface Choice {
  tabVal?: number
}
/** Two colours make a gradient. */
export interface Colors {
  color?: { item?: string }[]
}
export interface Picture {
  url?: string
}
export interface Chosen<Value = number> {
  activeValue?: Value[]
}
export interface Listed<Item> {
  list?: Item[]
}
/** A choice among CSS keywords. */
export type Keyword = Choice & Listed<{ style?: string }>

type Entries<Key extends string, Shape> = Partial<Record<Key, Shape>>

/** The box that most blocks stand in: its corners, its margin above and at the sides, its padding. */
export type Frame = Entries<'bgStyle' | 'mbConfig' | 'lrConfig' | 'upConfig' | 'downConfig', Size> &
  Entries<'bgColor', Colors>
/** The gap between a block's items, and their corners. */
export type Spacing = Entries<'contentConfig' | 'contentStyle', Size>
/** `themeStyleConfig` is set when the block's accents are its own colours, and not the theme's. */
type Accented = Entries<'themeStyleConfig', Choice>

/** A banner or a menu entry. `info` holds its title, then its link. */
export interface LinkedPicture {
  img?: string
  info?: { value?: string }[]
  status?: boolean | number
}

export interface HeaderTab {
  title?: string
  /** 0 a micro page, 1 a goods category, 2 the home page. */
  type?: number
  /** The page's or the category's id. */
  val?: Id
}

/** `titleConfig` is the seconds that each hot word stays. */
export type SearchEntries = Entries<'hotWords', Listed<Words>> &
  Entries<'titleConfig' | 'contentStyle', Size> &
  Entries<'placeWords', Words> &
  Entries<'borderColor' | 'textColor', Colors> &
  Entries<'textPosition', Keyword> &
  Entries<'logoConfig', Picture> &
  Entries<'searConfig', Choice>

export type BannerEntries = Accented &
  Entries<'swiperConfig', Listed<LinkedPicture>> &
  Entries<'swiperStyleConfig' | 'docConfig' | 'txtStyle', Choice> &
  Entries<'docColor', Colors>

/** The head of the group-buying and points blocks. */
export type HeadEntries = Entries<'selectStyle' | 'selectBgImg' | 'headerTitleStyle', Choice> &
  Entries<'logoConfig' | 'bgImg', Picture> &
  Entries<'titleConfig', Words> &
  Entries<'headerTitleColor' | 'headerBtnColor' | 'contentBgColor', Colors>

/** The head of the flash-sale, shop and note blocks. */
export type TitleEntries = Entries<'logoConfig', Picture> &
  Entries<'titleConfig' | 'linkConfig', Words> &
  Entries<'titleColor' | 'moreColor', Colors>

/** `tabConfig` is the layout, `typeConfig` the parts shown of each item. */
type Items = Frame &
  Spacing &
  Accented &
  Entries<'tabConfig', Choice> &
  Entries<'typeConfig', Chosen> &
  Entries<'numConfig', Size> &
  Entries<'nameColor' | 'priceColor', Colors>

export type GoodsLook = Spacing & Entries<'titleColor' | 'priceColor' | 'soldColor', Colors>

export interface GoodsTab {
  val?: string
  activeList?: {
    /** 0 hand-picked, 1 categories, 2 brands, 3 shops. */
    activeProTabIndex?: number
    goods?: { id: Id }[]
    activeValue?: Id[] | Id
    /** 0 the mall's order, 1 by sales, 2 by price. */
    goodsSort?: number
    num?: number | string
    styleType?: number
    showContent?: number[]
  }
}

export interface CubePicture {
  image?: string
  link?: string
  width?: number
  height?: number
  /** "0" stretched, "1" fitted, else cropped. */
  radioVal?: string
}

/** In units of which the picture is 456 wide. */
export interface HotArea {
  starX?: number
  starY?: number
  areaWidth?: number
  areaHeight?: number
  link?: string
}

export interface ArticleLine {
  id: Id
  title?: string
  cover?: string
  createTime?: string
  status?: boolean | number
}

/** The shop's name plate, on a shop's pages. */
export type PlateEntries = Entries<'logoStyleRadius', Size> & Entries<'followColor', Colors>

/** Every block's entries, by its name. */
export interface Blocks {
  homeComb: SearchEntries &
    BannerEntries &
    PlateEntries &
    Entries<'tabShowConfig', Choice> &
    Entries<'listConfig', Listed<HeaderTab>> &
    Entries<'contentStyleBanner', Size>
  headerSerch: Frame & SearchEntries & Entries<'logoFixConfig', Picture>
  tabNav: Frame &
    Accented &
    Entries<'listConfig', Listed<HeaderTab>> &
    Entries<'fontColor' | 'checkColor', Colors>

  swiperBg: Frame & Spacing & BannerEntries
  menus: Frame &
    Spacing &
    Entries<'menuConfig', Listed<LinkedPicture>> &
    Entries<'tabConfig' | 'number' | 'rowsNum', Choice> &
    Entries<'titleColor', Colors>
  /** A notice's `chiild` holds its text, then its link. */
  news: Frame &
    Entries<'listConfig', Listed<{ chiild?: Words[] }>> &
    Entries<'logoConfig', Picture> &
    Entries<'directionConfig', Choice> &
    Entries<'textColor', Colors>
  pictureCube: Frame &
    Entries<'picStyle', { picList?: CubePicture[] }> &
    Entries<'tabConfig', Choice> &
    Entries<'spaceConfig' | 'contantStyle', Size>
  homeHotspot: Frame &
    Spacing &
    Entries<'picStyle', { picList?: CubePicture[] }> &
    Entries<'checkoutConfig', { hotspot?: HotArea[] }> &
    Entries<'tabConfig', Choice>
  titles: Frame &
    Entries<'titleConfig' | 'titleFuConfig' | 'titleRightConfig' | 'linkConfig', Words> &
    Entries<'selectShow' | 'selectStyle', Choice> &
    Entries<'bgImg', Picture> &
    Entries<'textStyle', Keyword> &
    Entries<'fontSize' | 'fontFuSize' | 'fontRightSize' | 'bgTopStyle' | 'bgDownStyle', Size> &
    Entries<'fontColor' | 'fontFuColor' | 'fontRightColor', Colors>
  guide: Frame & Entries<'heightConfig', Size> & Entries<'lineColor', Colors> & Entries<'lineStyle', Keyword>
  blankPage: Frame & Entries<'heightConfig', Size>
  richTextEditor: Frame & Entries<'richText', Words>
  video: Frame &
    Entries<'tabConfig', Choice> &
    Entries<'uploadVideo' | 'cover', Picture> &
    Entries<'link', Words>
  homeArticle: Frame &
    Spacing &
    Entries<'selectConfig', { articleList?: ArticleLine[] }> &
    Entries<'titleColor' | 'timeColor', Colors>

  /** Here `tabConfig` is the source of the goods, and `itemStyle` the layout. */
  goodList: Items &
    GoodsLook &
    Entries<'goodsList', Listed<{ id: Id }>> &
    Entries<'selectConfig' | 'activeValueBrand' | 'activeValueMer', Chosen<Id>> &
    Entries<'goodsSort' | 'itemStyle', Choice>
  homeTab: Frame &
    GoodsLook &
    Entries<'tabItemConfig', Listed<GoodsTab>> &
    Entries<'checkThemeStyleConfig' | 'priceThemeStyleConfig', Choice> &
    Entries<'fontColor' | 'checkColor' | 'tabBgColor', Colors> &
    Entries<'topConfig', Size>
  seckill: Items & TitleEntries
  homeCoupon: Items & Entries<'itemBgColor' | 'btnColor' | 'bgColorNew', Colors>
  group: Items &
    HeadEntries &
    Entries<'groupBtnConfig', Choice> &
    Entries<
      'titleColor' | 'lineColor' | 'originalColor' | 'groupTitleColor' | 'btnColor' | 'btnFontColor',
      Colors
    >
  intergral: Items & HeadEntries & Entries<'itemStyle', Choice>
  homeMerchant: Items &
    TitleEntries &
    Entries<'listConfig', Choice> &
    Entries<'activeValueMer', Chosen<Id>> &
    Entries<'labelColor' | 'labelFontColor', Colors>
  homeStore: Frame & PlateEntries
  footer: Frame &
    Accented &
    Entries<'menuList', Listed<NavigationEntry>> &
    Entries<'fontColor' | 'checkColor', Colors>
  homeDiscover: Items & TitleEntries & Entries<'laberColor', Colors>
}

export type Block = { [Name in keyof Blocks]: { name: Name } & Blocks[Name] }[keyof Blocks]
