import { lookUp } from '@/common/code-tables'

const PAY_CHANNELS = {
  public: '公众号支付',
  mini: '小程序支付',
  h5: '网页支付支付',
  yue: '余额支付',
  wechatIos: '微信Ios支付',
  wechatAndroid: '微信Android支付',
  alipay: '支付宝支付',
  alipayApp: '支付宝App支付',
  transferAccount: '对公转账',
}

export const payChannelText = (channel: string | undefined) => lookUp(PAY_CHANNELS, channel) ?? ''
