// The shop's side of after-sales.
import { RefundListType, RefundStatus, ReturnGoodsType } from '@/common/mall-codes'
import type {
  RefundAudit,
  RefundCounts,
  ReturnAddress,
  StaffRefund,
  StaffRefundRow,
} from '@/network/http/mall-api/staff-after-sales'
import { defineHandlers, refuse, type Call } from '../../core/handlers'
import { byId, contains, is } from '../../core/helpers'
import type { World } from '../../core/world'
import {
  acceptRefund,
  findRefund,
  receiveReturn,
  refunds,
  refuseRefund,
  type ShopRefund,
} from '../after-sales/refunds'
import { orders } from '../orders/orders'
import { mallPage } from '../shop/answers'
import { isLately, payChannelOf, remarks } from './shop-orders'
import { shopOf, type StaffCall } from './staff'

/**
 * Finds the refund by number, then compares its `merId` with the shop of the staff token, so
 * another shop's refund is refused like an unknown one. Each route below that takes a refund
 * number relies on this check before it reads or changes anything.
 */
function shopRefund(call: StaffCall, refundOrderNo: unknown) {
  const refund = findRefund(call.world, refundOrderNo)
  return refund.merId === shopOf(call).id ? refund : refuse('售后单不存在')
}

/**
 * The list and the tab counts share this search. `status` is an argument and not read from the
 * query, so the counts can ask for one status after another under the same order number and date
 * filters. `RefundListType.All` skips the status test.
 */
function searchRefunds(call: Call, status: number) {
  const { orderNo, refundOrderNo, dateLimit } = call.query
  const { id } = shopOf(call)
  return refunds(call.world)
    .filter(
      (refund) => refund.merId === id && (status === RefundListType.All || refund.refundStatus === status),
    )
    .filter(
      (refund) =>
        is(refund.orderNo, orderNo) &&
        contains(refund.refundOrderNo, refundOrderNo) &&
        isLately(refund.createTime, dateLimit),
    )
}

/**
 * The added fields come after the spread, so they win over fields of the same name in the refund.
 * The remark is read on each call and is undefined until staff have noted one.
 */
function rowOf(world: World, refund: ShopRefund): StaffRefundRow {
  const { image, productName, sku } = refund
  return {
    ...refund,
    totalNum: refund.applyRefundNum,
    refundOrderInfo: { image, productName, sku },
    infoResponseList: [{ image, productName, sku }],
    merchantRemark: remarks(world).get(refund.refundOrderNo),
  }
}

/**
 * Built anew on each call from the shop's current data. The ids stay 1 and 2 because the audit
 * gets back only a `merAddressId` and looks it up in a fresh list.
 */
function returnAddresses(call: StaffCall): ReturnAddress[] {
  const { brand, phone, addressDetail } = shopOf(call)
  return [
    { id: 1, receiverName: `${brand}售后部`, receiverPhone: phone, detail: addressDetail, isDefault: true },
    {
      id: 2,
      receiverName: `${brand}郑州仓`,
      receiverPhone: '13937700026',
      detail: '河南省郑州市经开区航海东路1507号',
    },
  ]
}

export default defineHandlers(({ mall }) => {
  // A missing `refundStatus` becomes NaN, which equals no status, so the page is then empty.
  mall.get('employee/refund/order/list', (call) =>
    mallPage(
      searchRefunds(call, Number(call.query.refundStatus)).map((refund) => rowOf(call.world, refund)),
      call.query,
    ),
  )
  mall.get('employee/refund/order/status/num', (call): RefundCounts => {
    // Repeats the whole search for each status, so the numbers follow the search filters but not
    // the tab that is open.
    const count = (status: number) => searchRefunds(call, status).length
    return {
      all: count(RefundListType.All),
      await: count(RefundStatus.Pending),
      refunding: count(RefundStatus.Refunding),
      awaitReturning: count(RefundStatus.AwaitingReturn),
      awaitReceiving: count(RefundStatus.AwaitingReceipt),
      revoke: count(RefundStatus.Revoked),
      reject: count(RefundStatus.Refused),
      refunded: count(RefundStatus.Refunded),
    }
  })
  mall.get('employee/refund/order/detail/:no', (call): StaffRefund => {
    const refund = shopRefund(call, call.params.no)
    const order = byId(orders(call.world), refund.orderId)
    const remark = remarks(call.world).get(refund.refundOrderNo)
    // The points figure is the refund price rounded down, and only for an order with a
    // `receivingTime`: 59.9 gives 59 then, and 0 before.
    return {
      ...refund,
      ...{
        refundFreightFee: 0,
        refundUseIntegral: 0,
        refundFirstBrokerageFee: 0,
        refundSecondBrokerageFee: 0,
      },
      refundGainIntegral: order.receivingTime ? Math.floor(refund.refundPrice) : 0,
      merRemark: remark,
      merchantRemark: remark,
      orderInfoVo: { orderNo: order.orderNo, createTime: order.createTime, payType: payChannelOf(order) },
    }
  })
  mall.get('employee/address/list', returnAddresses)

  mall.post<{ refundOrderNo: string; remark: string }>('employee/refund/order/mark', (call) => {
    // The key is the number of the refund that was found, so a failed lookup stores nothing.
    remarks(call.world).set(shopRefund(call, call.body.refundOrderNo).refundOrderNo, call.body.remark)
  })
  mall.post<RefundAudit>('employee/refund/order/audit', (call) => {
    const { world, body } = call
    const refund = shopRefund(call, body.refundOrderNo)
    // A refusal needs a reason: an empty one stops the request before the refund is touched.
    if (body.auditType === 'refuse')
      return refuseRefund(world, refund, body.reason || refuse('请填写拒绝原因'))
    // Only goods sent back by express need a return address; other refunds are accepted without
    // one.
    if (refund.returnGoodsType !== ReturnGoodsType.Express) return acceptRefund(world, refund)
    // The address is resolved before `acceptRefund` runs, so an unknown id leaves the refund as it
    // was.
    const { receiverName, receiverPhone, detail } = byId(
      returnAddresses(call),
      body.merAddressId,
      '退货地址不存在',
    )
    acceptRefund(world, refund, { receiver: receiverName, receiverPhone, receiverAddressDetail: detail })
  })
  mall.post('employee/refund/order/receiving/:no', (call) =>
    receiveReturn(call.world, shopRefund(call, call.params.no)),
  )
  mall.post<{ refundOrderNo: string; reason: string }>('employee/refund/order/receiving/reject', (call) =>
    refuseRefund(call.world, shopRefund(call, call.body.refundOrderNo), call.body.reason),
  )
})
