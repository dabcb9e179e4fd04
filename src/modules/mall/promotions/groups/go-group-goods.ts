import type { GroupBuyGoods } from '@/network/http/mall-api/promotions'
import type { QueryInput } from '@/runtime'
import { goGoodsDetail, ProductMarketingTypeEnum } from '../../kit'

/** Opens the goods for a new group; or, given `joining`, for the group and the sharer that it names. */
export const goGroupGoods = ({ productId, groupActivityId }: GroupBuyGoods, joining?: QueryInput) =>
  goGoodsDetail(productId, ProductMarketingTypeEnum.Groupbuying, { gd: groupActivityId, ...joining })
