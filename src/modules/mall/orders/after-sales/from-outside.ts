// What the after-sales pages load when a link opens them. Few links do, so it stays out of the route table.
import { sameId } from '@/common/values'
import { getOrderDetail } from '@/network/http/mall-api/orders'
import type { Query } from '@/runtime'
import { refundable } from './links'

/** The line that an address names, so that no other goods are shown than those that are refunded. */
export async function namedLine({ orderNo = '', orderId }: Query) {
  const order = orderNo ? (await getOrderDetail(orderNo)).data : undefined
  const lines = order?.merchantOrderList.flatMap(({ orderInfoList }) => orderInfoList)
  const line = lines?.find(({ id }) => sameId(id, orderId))
  return line && refundable(orderNo, line, order?.groupBuyActivityId)
}

export async function namedRefund(address: Query) {
  const { info: orderInfo, ...line } = (await namedLine(address)) ?? {}
  return orderInfo && { ...line, orderInfo, afterSalesType: address.afterSalesType }
}
