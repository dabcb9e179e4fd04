import type { Id } from '@/common/values'
import type { PayConfig } from '@/network/http/mall-api/session'

const METHODS = [
  { value: 'weixin', name: '微信支付', title: '微信快捷支付', enabledBy: 'payWechatOpen' },
  { value: 'yue', name: '余额支付', title: '可用余额:', enabledBy: 'yuePayStatus' },
  { value: 'alipay', name: '支付宝支付', title: '支付宝快捷支付', enabledBy: 'aliPayStatus' },
  { value: 'account', name: '对公转账', title: '上传转账凭证', enabledBy: 'transferAccountPayOpen' },
] as const

export type PayType = (typeof METHODS)[number]['value']

export interface PayMethod {
  value: PayType
  name: string
  title: string
}

/** The methods that the mall has switched on. */
export const payMethods = (config: PayConfig = {}): PayMethod[] =>
  METHODS.filter(({ enabledBy }) => config[enabledBy]).map(({ value, name, title }) => ({
    value,
    name,
    title: value === 'yue' ? title + (config.userBalance ?? 0) : title,
  }))

/** Registers an order as one that a company pays from its bank account. */
export const BY_TRANSFER = { payChannel: 'transferAccount', payType: 'transferAccount' } as const

export function payChannelOf(payType: Exclude<PayType, 'account'>, osName: string): string {
  if (payType === 'weixin') return osName === 'ios' ? 'wechatIos' : 'wechatAndroid'
  return payType === 'alipay' ? 'alipayApp' : 'yue'
}

/** The mall wants 0 for ordinary goods and 1177 for any other kind. */
export const sceneOf = (productType: Id) => (['', '0', 'normal'].includes(String(productType)) ? 0 : 1177)
