import { reactive } from 'vue'
import { sameId } from '@/common/values'
import { getCouponCentre, getUserCoupons, type CentreCoupon } from '@/network/http/mall-api/coupons'
import { usePage } from '@/runtime'
import { isUsedUp } from '../../promotions/coupons/coupon-rules'

const ALL = { page: 1, limit: 100 }

/** The coupon that the page's link names: as the app has handed it over or, from outside, as the mall has it. */
export function useLinkedCoupon() {
  const { query, isFromOutside } = usePage()
  const id = Number(query.userCouponId) || 0
  /** Type 1 is a coupon that the mall offers, type 2 one that the user holds. */
  const isOffered = query.type === '1'
  const coupon = reactive({
    money: Number(query.money) || 0,
    minPrice: Number(query.minPrice) || 0,
    isUserReceive: query.isUserReceive === 'true',
    isGone: query.noHas === '1',
  })

  async function find() {
    const { data } = await (isOffered
      ? getCouponCentre({ ...ALL, category: 0 })
      : getUserCoupons({ ...ALL, type: 'usable' }))
    const held: CentreCoupon[] = data?.list ?? []
    const found = held.find((entry) => sameId(entry.id, id))
    if (!found) return
    coupon.money = Number(found.money) || 0
    coupon.minPrice = Number(found.minPrice) || 0
    coupon.isUserReceive = !!found.isUserReceive
    coupon.isGone = isUsedUp(found)
  }
  // The goods are worth showing without it.
  if (isFromOutside) find().catch(() => {})

  return { id, isOffered, coupon }
}
