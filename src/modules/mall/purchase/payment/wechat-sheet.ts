import type { WeChatPayConfig } from '@/network/http/mall-api/checkout'
import { payments } from '@/platform'

/** Hands WeChat the payment as the mall has signed it. Rejects when it fails or the user cancels. */
export const openWeChatSheet = (config: WeChatPayConfig) =>
  payments.weChat({
    appid: config.appId,
    noncestr: config.nonceStr,
    package: 'Sign=WXPay',
    partnerid: config.partnerid,
    prepayid: config.packages,
    timestamp: Number(config.timeStamp),
    sign: config.paySign,
  })
