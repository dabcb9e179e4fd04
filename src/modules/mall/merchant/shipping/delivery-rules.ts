import { DeliveryType, ExpressRecordType } from '@/common/mall-codes'
import type { Delivery } from '@/network/http/mall-api/staff-orders'
import type { Problem } from '@/page-kit'
import { MOBILE_NUMBER } from '../../kit'

export const blankDelivery = (orderNo: string): Delivery => ({
  orderNo,
  id: '',
  deliveryType: DeliveryType.Express,
  isSplit: '',
  detailList: [{ num: 0, orderDetailId: 0 }],
  expressRecordType: ExpressRecordType.Typed,
  expressCode: '',
  expressNumber: '',
  expressTempId: '',
  toName: '',
  toTel: '',
  toAddr: '',
  deliveryMark: '',
  deliveryCarrier: '',
  carrierPhone: '',
})

export function deliveryProblem(delivery: Delivery): Problem {
  const { deliveryType, expressRecordType, toName, toTel, toAddr } = delivery
  const noGoods = !delivery.detailList.length && '请先选择商品'
  if (deliveryType === DeliveryType.NoNeed) return noGoods
  if (deliveryType === DeliveryType.Merchant) {
    if (!delivery.deliveryCarrier) return '请输入配送人姓名'
    return noGoods || (!MOBILE_NUMBER.test(delivery.carrierPhone) && '请输入正确手机号码')
  }
  if (expressRecordType === ExpressRecordType.Typed)
    return delivery.expressNumber.trim() ? noGoods : '请输入快递单号'
  if (![toName, toTel, toAddr].every((text) => text.trim())) return '请将信息填写完整'
  return MOBILE_NUMBER.test(toTel) ? noGoods : '请输入正确寄件人电话'
}
