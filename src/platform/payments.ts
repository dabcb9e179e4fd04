import { bridge } from './ability'

interface WeChatOrder {
  appid: string
  partnerid: string
  prepayid: string
  package: string
  noncestr: string
  timestamp: number
  sign: string
}

const plugin = bridge<{
  payWithWeChat(order: WeChatOrder): Promise<void>
  payWithAlipay(options: { orderInfo: string }): Promise<void>
}>('HalvessaPayments')

/** Each opens the provider's sheet, and rejects when the payment fails or the user cancels. */
export const payments = {
  weChat: async (order: WeChatOrder): Promise<void> => plugin().payWithWeChat(order),
  alipay: async (orderInfo: string): Promise<void> => plugin().payWithAlipay({ orderInfo }),
}
