import type { PaymentAnswer, PaymentRequest } from '@/network/http/mall-api/checkout'
import type { PayConfig } from '@/network/http/mall-api/session'
import { defineHandlers, refuse } from '../../core/handlers'
import { customerOf } from '../shop/customers'
import { markTransfer } from './order-record'
import { findOrder, payOrder, requireUnpaid } from './orders'
import { beginProviderPayment, providerHasPaid, settleProviderPayment } from './payments'

export default defineHandlers(({ mall }) => {
  mall.get('pay/get/config', ({ world, account }): PayConfig => ({
    ...{ payWechatOpen: true, yuePayStatus: true, aliPayStatus: true, transferAccountPayOpen: true },
    userBalance: customerOf(world, account).balance,
    transferAccountName: '河南青禾农资有限公司',
    transferAccountBank: '中国农业银行南阳卧龙支行',
    transferAccount: '1670 0000 0400 12345',
    transferAccountRemark: '转账时请备注订单编号。财务在收到回执后的1个工作日内确认到账，确认后安排发货。',
  }))

  mall.post<PaymentRequest>('pay/payment', ({ world, account, body }): PaymentAnswer => {
    const { orderNo, payType } = body
    const order = findOrder(world, account, orderNo)
    requireUnpaid(order)
    if (payType === 'weixin' || payType === 'alipay') {
      order.payType = payType
      return beginProviderPayment(world, { orderNo, payType, settle: () => payOrder(world, order, payType) })
    }
    if (payType === 'yue') payOrder(world, order, payType)
    else if (payType === 'transferAccount') markTransfer(order, body.transferAccountPictureList)
    else refuse('不支持的支付方式')
    return { orderNo, payType }
  })

  // The providers' own notice to the mall. The simulated phone sends it in their place.
  mall.open.post('pay/callback/:ticket', ({ world, params }) => settleProviderPayment(world, params.ticket))

  mall.get('pay/query/wechat/payment/result', ({ world, query }) =>
    providerHasPaid(world, 'weixin', query.orderNo),
  )
  mall.get('pay/query/ali/pay/result/:orderNo', ({ world, params }) =>
    providerHasPaid(world, 'alipay', params.orderNo),
  )
})
