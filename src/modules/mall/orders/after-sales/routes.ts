import { sameId } from '@/common/values'
import { getOrderDetail } from '@/network/http/mall-api/orders'
import { defineRoutes, type Query } from '@/runtime'
import { refundable } from './links'

/** The line that an address names, so that no other goods are shown than those that are refunded. */
async function namedLine({ orderNo = '', orderId }: Query) {
  const order = orderNo ? (await getOrderDetail(orderNo)).data : undefined
  const lines = order?.merchantOrderList.flatMap(({ orderInfoList }) => orderInfoList)
  const line = lines?.find(({ id }) => sameId(id, orderId))
  return line && refundable(orderNo, line, order?.groupBuyActivityId)
}

export default defineRoutes([
  {
    path: 'mall/pages/goods/after_sales_type/index',
    title: '售后类型',
    fromOutside: namedLine,
    page: () => import('./AfterSalesKinds.vue'),
  },
  {
    path: 'mall/pages/goods/goods_return/index',
    title: '售后退款',
    async fromOutside(address) {
      const { info: orderInfo, ...line } = (await namedLine(address)) ?? {}
      return orderInfo && { ...line, orderInfo, afterSalesType: address.afterSalesType }
    },
    page: () => import('./RefundForm.vue'),
  },
  {
    path: 'mall/pages/goods/user_return_list/index',
    title: '售后列表',
    page: () => import('./AfterSalesList.vue'),
  },
  {
    path: 'mall/pages/goods/refund_details/index',
    title: '售后详情',
    page: () => import('./RefundDetails.vue'),
  },
  {
    path: 'mall/pages/goods/returns_and_refunds/index',
    title: '退货退款',
    fromOutside: false,
    page: () => import('./ReturnForm.vue'),
  },
])
