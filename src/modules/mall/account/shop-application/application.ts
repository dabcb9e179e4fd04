import { parseJson } from '@/common/values'
import type { ShopApplication } from '@/network/http/mall-api/shop-application'

export const ApplicationStatus = { Pending: 1, Approved: 2, Rejected: 3 } as const

/** It is under review or approved, and can only be read. */
export const isLocked = ({ auditStatus }: ShopApplication<unknown>) =>
  !!auditStatus && auditStatus < ApplicationStatus.Rejected

/** A copy with its pictures as a list, whether they came as one or as text. What cannot be read is no picture. */
export function readApplication(record: ShopApplication<unknown>): ShopApplication {
  const given = record.qualificationPicture
  const list: unknown = typeof given === 'string' ? parseJson(given) : given
  const pictures = Array.isArray(list) ? list.filter((picture) => typeof picture === 'string') : []
  return { ...record, qualificationPicture: pictures }
}

export function applicationProblem(application: ShopApplication, isAgree: boolean) {
  if (!application.name) return '请输入商户名称'
  if (!application.realName) return '请输入姓名'
  if (!application.captcha) return '请填写验证码'
  if (!application.categoryId) return '请选择商户分类'
  if (!isAgree) return '请勾选并同意入驻协议'
  if (!application.qualificationPicture?.length) return '请上传资质图片'
}

export const asSent = (application: ShopApplication): ShopApplication<string> => ({
  ...application,
  qualificationPicture: JSON.stringify(application.qualificationPicture),
  // The mall wants an address, which the form does not ask for.
  address: 'China,',
})
