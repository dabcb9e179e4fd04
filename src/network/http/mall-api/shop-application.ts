import type { Id } from '@/common/values'
import { mallRequest } from '../mall-client'
import type { CaptchaChallenge, CaptchaCheck, CaptchaRequest } from '../sign-on-api'
import type { MallPage, MallPaging } from './types'

/** An application to open a shop. Its pictures are a list in the app, and that list's JSON text on the wire. */
export interface ShopApplication<Pictures = string[]> {
  id?: Id
  name?: string
  realName?: string
  phone?: string
  /** The SMS code. */
  captcha?: string
  categoryId?: Id
  handlingFee?: number
  typeId?: Id
  keywords?: string
  qualificationPicture?: Pictures
  address?: string
  /** An `ApplicationStatus`. */
  auditStatus?: number
  denialReason?: string
  createTime?: string
}

export interface CaptchaReply {
  /** "0000" for a success. */
  repCode?: string
  repMsg?: string
  repData?: CaptchaChallenge | null
}

export const sendSettledCode = (body: { phone: string }) =>
  mallRequest.repeatablePost('merchant/send/settled/code', body)
export const applyForShop = (application: ShopApplication<string>) =>
  mallRequest.post('merchant/settled/apply', application)
export const getShopApplications = (query: MallPaging) =>
  mallRequest.get<MallPage<ShopApplication<string>>>('merchant/settled/record', query)

const captchaRequest = (path: string, body: object) =>
  mallRequest.post<CaptchaReply>(path, body, { noVerify: true, noSession: true })
export const getMallCaptcha = (request: CaptchaRequest) => captchaRequest('safety/get', request)
export const checkMallCaptcha = (answer: CaptchaCheck) => captchaRequest('safety/check', answer)
