import { decimal } from '@/common/money'
import type { AccountFigures, RechargeOffer, RechargeOrder } from '@/network/http/mall-api/balance'
import { MONEY_IN } from '@/network/http/mall-api/types'
import { defineHandlers, refuse } from '../../core/handlers'
import { byId } from '../../core/helpers'
import { beginProviderPayment } from '../orders/payments'
import { monthPage } from '../shop/answers'
import { customerOf } from '../shop/customers'
import { billOf, changeBalance, type BillRow } from './balance'

const PACKAGES = [100, 300, 500, 1000, 5000].map((price, index) => ({
  id: 71 + index,
  price: String(price),
  giveMoney: String(price / 50),
}))

export default defineHandlers(({ mall }) => {
  mall.get('user/center/my/account', ({ world, account }): AccountFigures => {
    const total = (wanted: BillRow['kind']) =>
      billOf(world, account.id)
        .filter(({ kind }) => kind === wanted)
        .reduce((sum, { amount }) => sum.plus(amount), decimal(0))
        .toFixed(2)
    return {
      nowMoney: customerOf(world, account).balance.toFixed(2),
      rechargeSwitch: true,
      recharge: total('recharge'),
      monetary: total('expenditure'),
    }
  })

  mall.get('user/center/balance/record', ({ world, account, query }) => {
    const rows = billOf(world, account.id).filter(
      ({ kind, type }) =>
        ['', 'all', kind].includes(query.type ?? '') || (query.type === 'income' && type === MONEY_IN),
    )
    return monthPage(rows, query, ({ createTime }) => createTime)
  })

  mall.get('recharge/get/user/package', (): RechargeOffer => ({
    packageList: PACKAGES,
    noticeList: ['1. 余额可用于商城内消费，不可提现。', '2. 如到账有延迟，请联系平台客服。'],
  }))

  mall.post<RechargeOrder>('recharge/user/create', ({ world, account, body }) => {
    const { payType, groupDataId } = body
    if (payType !== 'weixin' && payType !== 'alipay' && payType !== 'account') refuse('不支持该支付方式')
    const { price, giveMoney } = groupDataId
      ? byId(PACKAGES, groupDataId, '充值套餐不存在')
      : { ...body, giveMoney: 0 }
    if (!(Number(price) > 0)) refuse('充值金额不正确')
    if (payType === 'account') return { orderNo: `CZ${world.nextId()}` }
    const amount = decimal(price).plus(giveMoney).toNumber()
    return beginProviderPayment(world, {
      orderNo: `CZ${world.nextId()}`,
      payType,
      settle: () => changeBalance(world, account.id, amount, '余额充值', 'recharge'),
    })
  })
})
