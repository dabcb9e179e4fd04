/*
 * Holds the mall's shops together with their types and categories. Ids are given by position
 * throughout, and the numbers in a `SHOPS` row point at the types and categories by those ids.
 * `merchants` turns the rows into full records for a world, whose pictures are addressed by shop
 * id.
 */
import type { Merchant } from '@/network/http/mall-api/merchants'
import { defineState } from '../../core/world'
import { shopPicture } from '../pictures/addresses'

/**
 * The two omitted fields are not properties of the shop alone: `shopCard` adds them for each
 * viewer and from the goods on the shelf.
 */
export interface ShopMerchant extends Required<Omit<Merchant, 'isCollect' | 'proList'>> {
  id: number
  /** What its pictures are drawn from. */
  brand: string
  color: string
  emblem: string
  /** It lets customers collect their goods. */
  takeTheirSwitch: boolean
  phone: string
  addressDetail: string
  latitude: number
  longitude: number
}

/**
 * Numbers the names from 1, so inserting one in the middle shifts the later ids and the shops that
 * refer to them.
 */
const named = (...names: string[]) => names.map((name, index) => ({ id: index + 1, name }))
/**
 * A factory shop has to show a production licence, the other types a brand authorisation.
 */
export const MERCHANT_TYPES = named('旗舰店', '专营店', '工厂店').map((type) => ({
  ...type,
  info: type.name === '工厂店' ? '需提供生产许可证' : '需提供品牌授权书',
}))
/**
 * The fee grows with the position: 2 for the first category, 6 for the fifth.
 */
export const MERCHANT_CATEGORIES = named('综合农资', '饲料营养', '兽药动保', '养殖设备', '技术服务').map(
  (category) => ({ ...category, handlingFee: category.id + 1 }),
)

// prettier-ignore
const SHOPS = [
  // name, type, category, stars, followers, colour, emblem, address
  ['青禾农资自营店', 1, 1, 5, 28640, '#2f9e5b', 'sprout', '河南省南阳市卧龙区北京大道88号农资物流园3号库'],
  ['金穗饲料旗舰店', 1, 2, 5, 12345, '#e59a1c', 'barley', '河南省南阳市宛城区溧河工业园金穗路6号'],
  ['康牧动保专营店', 2, 3, 4, 8762, '#2a82e4', 'shield-plus', '河南省郑州市金水区牧专路21号'],
  ['恒力设备工厂店', 3, 4, 4, 5310, '#e2563b', 'cog', '山东省潍坊市寒亭区通亭街1200号'],
  ['惠农器械专营店', 2, 4, 4, 2186, '#14a3a3', 'needle', '江苏省泰州市海陵区兴农路57号'],
  ['牧学堂服务中心', 2, 5, 5, 964, '#7a5cd6', 'school', '河南省郑州市郑东新区龙子湖科创大厦9层'],
] as const

export const merchants = defineState((world) =>
  SHOPS.map(
    (
      [name, typeId, categoryId, starLevel, followerNum, color, emblem, addressDetail],
      index,
    ): ShopMerchant => {
      // Goods and coupons refer to shops by this number, so reordering the rows would hand them to
      // other shops.
      const id = index + 1
      // Shop 1 is the mall's own, and shops 1 and 2 allow collection. The brand is the first two
      // characters of the name, such as 青禾. Coordinates move by 0.01 with each id, so no two shops
      // share a point; shop 1 lies at about 33.00, 112.53.
      return {
        ...{ id, name, typeId, categoryId, starLevel, followerNum, color, emblem, addressDetail },
        brand: name.slice(0, 2),
        isSelf: id === 1,
        avatar: shopPicture(world, id, 'avatar'),
        rectangleLogo: shopPicture(world, id, 'logo'),
        streetBackImage: shopPicture(world, id, 'ground'),
        coverImage: shopPicture(world, id, 'cover'),
        takeTheirSwitch: id <= 2,
        phone: `400-860-010${id}`,
        latitude: 32.99 + id / 100,
        longitude: 112.52 + id / 100,
      }
    },
  ),
)
