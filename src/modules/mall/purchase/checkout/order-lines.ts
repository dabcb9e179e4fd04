import { OrderStatus, ProductTypeEnum, ShippingType } from '@/common/mall-codes'
import { sameId } from '@/common/values'
import type { OrderLine } from '@/network/http/mall-api/orders.types'

const { Normal, Video, Fictitious } = ProductTypeEnum

/** How many of the line are under after-sales or refunded. */
export const afterSalesCount = ({
  applyRefundNum,
  refundNum,
}: Pick<OrderLine, 'applyRefundNum' | 'refundNum'>) =>
  (Number(applyRefundNum) || 0) + (Number(refundNum) || 0)

export function canRefund(line: OrderLine, secondType: number, status: number = OrderStatus.Unpaid): boolean {
  const kindAllows =
    secondType === Normal || secondType === Video || (secondType === Fictitious && !!line.proRefundSwitch)
  const isUnderWay = status > OrderStatus.Unpaid && status < OrderStatus.Finished
  return kindAllows && isUnderWay && afterSalesCount(line) < line.payNum
}

/** The ways in which ordinary goods cannot reach the customer. */
export function deliveryNotes(
  { productType, deliveryMethod }: OrderLine,
  shopAllowsPickUp = false,
): string[] {
  if (!sameId(productType, Normal)) return []
  return [
    ...(!shopAllowsPickUp || sameId(deliveryMethod, ShippingType.Delivery) ? ['不支持到店自提'] : []),
    ...(sameId(deliveryMethod, ShippingType.PickUp) ? ['不支持商家配送'] : []),
  ]
}
