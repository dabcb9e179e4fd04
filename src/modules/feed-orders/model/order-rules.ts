import type { LogisticsFeedForm, LogisticsFeedFormType } from '@/network/http/farm-api/feed-orders.types'
import { AFTER_DEPARTURE, BEFORE_DEPARTURE, isAt } from './nodes'
import { isCarrierDriver, type Role } from './roles'

export const emptyLine = (): LogisticsFeedFormType => ({
  feedTypeId: '',
  feedTypeName: '',
  number: null,
  unit: null,
})

/** A correction sends a whole quantity as a number, and any other as it was typed. */
export const wholeAsNumber = (quantity: string) => (/^\d+$/.test(quantity) ? Number(quantity) : quantity)

export function lineProblem({ logisticsFeedFormTypeList: lines }: LogisticsFeedForm): string | undefined {
  for (const { feedTypeId, feedTypeName, number } of lines ?? []) {
    if (!feedTypeId || !feedTypeName) return '品名不可为空'
    if (!(Number(number) > 0)) return '数量需大于0'
  }
}

export function attachmentProblem(role: Role, order: LogisticsFeedForm): string | undefined {
  if (!isCarrierDriver(role)) return
  if (isAt(order, ...BEFORE_DEPARTURE) && !order.beforeFileList?.length) return '请上传发车前附件'
  if (isAt(order, ...AFTER_DEPARTURE) && !order.afterFileList?.length) return '请上传到达后附件'
}

export const hasDriverRemark = ({ driverRemark }: LogisticsFeedForm) =>
  !!driverRemark?.trim() && driverRemark !== '--'
