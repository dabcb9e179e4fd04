import { OrderStatus } from '@/common/mall-codes'
import { onBackPress, reLaunch } from '@/runtime'
import { MALL_PAGES } from '../../kit'

export const PAY_PAGES = {
  result: '/mall/pages/goods/order_pay_status/index',
  alipayResult: '/mall/pages/goods/alipay_return/alipay_return',
  transfer: '/mall/pages/goods/transferAccount/index',
  groupStatus: '/mall/pages/activity/status/index',
} as const

/** The `fromType` of a paid-membership card. */
export const MEMBERSHIP = 'svip'

/** The `status` that the result page is opened with. */
export const PayMark = { Paid: 1, GivenUp: 2 } as const

export const goUnpaidOrders = () => reLaunch(MALL_PAGES.orderList, { status: OrderStatus.Unpaid })

/** The order exists by now, so going back must not lead to the pages that made it. */
export function leaveForUnpaidOrders() {
  onBackPress(() => {
    void goUnpaidOrders()
    return true
  })
}
