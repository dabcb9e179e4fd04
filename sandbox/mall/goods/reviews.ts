/*
 * Generates the reviews that the goods start with, from a few fixed reviewers and opinions. Goods
 * that have a master product and integral goods get none. New reviews are later put in front of
 * this same list.
 */
import { ProductTypeEnum } from '@/common/mall-codes'
import type { Review } from '@/network/http/mall-api/goods'
import { cycle, minutesAgo, times } from '../../core/helpers'
import { defineState } from '../../core/world'
import { avatarPicture } from '../pictures/addresses'
import { products } from '../shop/products'

export type ShopReview = Review & { productId: number; star: number }

const REVIEWERS = ['卧龙老周', '丰源牧业', '唐河李姐', '邓州小王', '顺发养殖场', '新野赵场长', '方城老刘']
const OPINIONS = [
  [5, '场里已经回购第三次了，质量一直很稳定，发货也快，下单第二天就送到了场门口。'],
  [5, '同行推荐来的，用了半个多月效果不错，价格比镇上门市实惠。'],
  [4, '包装严实，没有破损，客服讲解得很耐心。'],
  [5, '和描述的一样，工人都说好用，下批还在这家买。'],
  [5, '正品，量大还有优惠，省心。'],
  [3, '东西还可以，就是物流比上次慢了两天。'],
  [5, '老客户了，一如既往地好。'],
] as const

/** Newest first. Every sixth of the goods has none. */
export const reviews = defineState((world) =>
  products(world)
    .filter(
      ({ id, masterProductId, type }) => id % 6 && !masterProductId && type !== ProductTypeEnum.Integral,
    )
    .flatMap(({ id, skus, sliderImages }) =>
      times(6 + ((id * 7) % 19), (index): ShopReview => {
        // Goods with id 4 get 6 + 28 % 19 = 15 reviews. The count never exceeds 24, so ids of id *
        // 100 + index cannot collide between goods. A higher index lies further back in time,
        // which keeps the newest first within one product.
        const [star, comment] = cycle(OPINIONS, index)
        return {
          ...{ id: id * 100 + index, productId: id, star, comment },
          nickname: cycle(REVIEWERS, id + index),
          avatar: avatarPicture(world, id + index),
          sku: cycle(skus, index).sku,
          createTime: minutesAgo(900 + index * 3170 + id * 41),
          pics: index % 3 ? [] : sliderImages,
          merchantReplyContent: index % 4 ? '' : '感谢您的信任，使用中有任何问题随时联系我们。',
        }
      }),
    ),
)
