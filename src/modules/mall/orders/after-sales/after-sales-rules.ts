import { AfterSalesType, RefundStatus, ReturnGoodsType } from '@/common/mall-codes'
import { decimal } from '@/common/money'
import type { Refund, RefundDetail, ReturnShipment } from '@/network/http/mall-api/after-sales'
import type { MerchantAddress } from '@/network/http/mall-api/merchants'
import type { OrderLine } from '@/network/http/mall-api/orders.types'
import { MOBILE_NUMBER } from '../../kit'
import { afterSalesCount } from '../../purchase/checkout/order-lines'

/** An order's line as its opener saw it. It travels in the address, so anything may be missing. */
export type LineSummary = Partial<OrderLine>

export type RefundButton = '撤销售后' | '退回商品'

const { Pending, AwaitingReturn, AwaitingReceipt } = RefundStatus
/** No order holds more; an address that says so is not believed. */
const MOST_PIECES = 99_999

export const RETURN_METHODS = [
  { value: ReturnGoodsType.Express, label: '快递退回' },
  { value: ReturnGoodsType.AtShop, label: '到店退货' },
]

/** The quantities that may still be asked for, the largest first. */
export function quantitiesOf(line: LineSummary): number[] {
  const left = Math.floor(Number(line.payNum) - afterSalesCount(line))
  return Array.from({ length: left <= MOST_PIECES ? left : 0 }, (_, index) => left - index)
}

export const estimateRefund = ({ payPrice, payNum }: LineSummary, num: number) =>
  decimal(payNum).gt(0) ? decimal(payPrice).times(num).div(decimal(payNum)).toFixed(2) : '0.00'

export const kindText = ({ afterSalesType }: Refund) =>
  afterSalesType === AfterSalesType.RefundOnly ? '仅退款' : '退货退款'

export function refundButtons({ refundStatus, afterSalesType }: Refund): RefundButton[] {
  if (refundStatus === AwaitingReturn && afterSalesType === AfterSalesType.ReturnAndRefund)
    return ['撤销售后', '退回商品']
  return [Pending, AwaitingReturn, AwaitingReceipt].some((open) => open === refundStatus) ? ['撤销售后'] : []
}

/** Where the goods go back to, once the shop has answered. */
export function returnAddressOf(refund: RefundDetail, shop?: MerchantAddress): MerchantAddress | undefined {
  const {
    refundStatus,
    returnGoodsType,
    receiver: name,
    receiverPhone: phone,
    receiverAddressDetail: addressDetail,
  } = refund
  if (refundStatus <= Pending) return
  if (returnGoodsType === ReturnGoodsType.AtShop) return shop
  if (returnGoodsType === ReturnGoodsType.Express && name && phone && addressDetail)
    return { name, phone, addressDetail }
}

export function shipmentProblem(
  { telephone, trackingNumber, expressName }: ReturnShipment,
  isByExpress: boolean,
) {
  if (isByExpress && !trackingNumber?.trim()) return '请填写物流单号'
  if (!telephone) return '请填写联系电话'
  if (!MOBILE_NUMBER.test(telephone)) return '请输入正确的手机号码'
  if (isByExpress && !expressName) return '暂无可选的物流公司，请稍后重试'
}
