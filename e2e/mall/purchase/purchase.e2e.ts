import { byId, daysAgo } from '../../../sandbox/core/helpers'
import { cartOf } from '../../../sandbox/mall/cart/cart'
import { shipOrder } from '../../../sandbox/mall/orders/orders'
import { customerOf } from '../../../sandbox/mall/shop/customers'
import { products } from '../../../sandbox/mall/shop/products'
import { expect, test } from '../../support'
import {
  bodies,
  checkbox,
  chooseCoupon,
  expectTotal,
  headline,
  newestOrder,
  PAGES,
  payBy,
  radio,
} from '../purchase-steps'

test('goods are bought for a new address with coupons and points, and paid from the balance', async ({
  app,
  sandbox,
}) => {
  const sku = byId(byId(products(sandbox.world), 1).skus, 103)
  const stock = sku.stock
  await app.open(PAGES.goods, { query: { id: 1, mt: 0 } })
  await app.tap('立即购买')
  await radio(app, '40kg', app.popup).click()
  await app.tap('立即购买', app.popup)
  await expectTotal(app, '￥319.2')

  await chooseCoupon(app, /^店铺优惠/, '青禾会员日券')
  await expectTotal(app, '￥313.2')
  await chooseCoupon(app, /^平台优惠/, '老客回馈券')
  await expectTotal(app, '￥308.2')
  await checkbox(app, '当前积分 2600').click()
  await expectTotal(app, '￥282.2')
  await app.field('买家留言').fill('下午送到')

  await app.tap(/王建国/)
  await app.tap('添加新地址')
  await app.field('姓名').fill('周海')
  await app.field('手机号码').fill('13937701234')
  await app.field('所在地区').click()
  for (const name of ['河南省', '南阳市', '宛城区', '瓦店镇'])
    await app.popup.getByRole('option', { name }).click()
  await app.field('详细地址').fill('东庄猪场')
  await app.tap('立即保存')
  await app.tap(/收货人：周海/)

  await expect(app.button(/^周海/)).toContainText('河南省南阳市宛城区瓦店镇东庄猪场')
  await expectTotal(app, '￥282.2')
  await expect(app.field('金额明细')).toHaveText(
    /￥319.2.*店铺优惠\s*-￥6.*平台优惠\s*-￥5.*使用积分 2600.*抵扣金额\s*-￥26/,
  )
  await expect(app.field('买家留言')).toHaveValue('下午送到')
  await app.doubleTap(app.button('立即下单'))
  await expect(app.screen).toContainText(/支付金额\s*￥\s*282.2/)
  await expect(app.button('立即支付')).toBeEnabled()
  expect(bodies(sandbox, 'pay/payment')).toEqual([])
  await payBy(app, '余额支付')
  await expect(headline(app)).toHaveText('支付成功')

  const { orderNo, merchantOrderList } = newestOrder(sandbox)
  expect(merchantOrderList).toMatchObject([{ realName: '周海' }])
  expect(bodies(sandbox, 'order/create')).toMatchObject([
    {
      ...{ isUseIntegral: true, platUserCouponId: 110, orderExtend: '[]' },
      orderMerchantRequestList: [{ merId: 1, shippingType: 1, remark: '下午送到', userCouponId: 111 }],
    },
  ])
  expect(bodies(sandbox, 'pay/payment')).toEqual([{ orderNo, payChannel: 'yue', payType: 'yue', scene: 0 }])
  expect(sku.stock).toBe(stock - 1)
  expect(customerOf(sandbox.world, app.account())).toMatchObject({ balance: 4717.8, integral: 0 })

  await app.tap('查看订单')
  await app.tab('待发货').click()
  await expect(app.rows.first()).toContainText(/待发货.*乳猪教槽料.*￥282.2/)
  shipOrder(newestOrder(sandbox))
  await app.tab('待收货').click()
  await expect(app.rows.first()).toContainText(/待收货.*￥282.2/)
})

test('a cart of two shops is checked out with one as pick-up, and paid through WeChat', async ({
  app,
  sandbox,
}) => {
  await app.open(PAGES.goods, { query: { id: 8, mt: 0 } })
  await app.tap('加入购物车')
  await app.tap('加入购物车', app.popup)
  await app.expectToast('添加购物车成功')
  await app.open(PAGES.cart)
  await app.tap('增加', app.row('哺乳母猪料'))
  await app.tap('重选', app.row('头孢噻呋'))
  await app.tap('确定', app.popup)
  await expect(app.row('头孢噻呋')).toContainText('50ml')
  await checkbox(app, '哺乳母猪料').click()
  await checkbox(app, '头孢噻呋').click()
  await app.tap('去结算 (3)')
  await expectTotal(app, '￥365')

  await expect(app.field('康牧动保专营店')).toContainText(/不支持到店自提.*快递费用\s*￥8/)
  await expect(app.button(/^配送方式/)).toHaveCount(1)
  await app.tap(/^配送方式/)
  await radio(app, '到店自提', app.popup).click()
  await app.tap('确定', app.popup)
  await app.tap(/农资物流园.*查看地图/)
  await expect(app.popup).toContainText(/青禾农资自营店.*农资物流园/)
  await expect(app.popup.locator('.map-pin')).toBeInViewport()
  await app.tap('返回', app.popup)
  await app.tap(/王建国/)
  await app.tap(/收货人：李秀兰/)
  await expect(app.button(/^李秀兰/)).toBeVisible()
  await app.systemBack()
  await expect(app.dialog).toContainText('您有未保存的数据')
  await app.answerDialog('取消')
  await expect(app.field('青禾农资自营店')).toContainText(/到店自提.*农资物流园/)
  await expectTotal(app, '￥365')

  await app.tap('立即下单')
  await payBy(app, '微信支付')
  await expect(headline(app)).toHaveText('支付成功', { timeout: 10_000 })
  expect(bodies(sandbox, 'pay/payment')).toMatchObject([{ payChannel: 'wechatAndroid', payType: 'weixin' }])
  expect(await app.phone.calls('payWithWeChat')).toMatchObject([
    { package: 'Sign=WXPay', timestamp: expect.any(Number) },
  ])
  expect(cartOf(sandbox.world, app.account()).map(({ id }) => id)).toEqual([1, 2, 4, 5])

  await app.tap('查看订单')
  await app.tap('查看详情', app.rows.first())
  const pickedUp = newestOrder(sandbox).merchantOrderList.find(({ merId }) => merId === 1)
  await expect(app.screen.locator('figcaption')).toHaveText([pickedUp?.verifyCode ?? 'a code'])
})

test('a group is joined but its WeChat payment cancelled; points goods cost no money', async ({
  app,
  sandbox,
}) => {
  await app.phone.set({ payment: 'cancels', osName: 'ios' })
  await app.open(PAGES.goods, { query: { id: 304, mt: 2, gd: 1 } })
  await app.button('去拼团').first().click()
  await app.field('数量', app.popup).fill('3')
  await app.tap('立即购买', app.popup)
  await expectTotal(app, '￥336.6')
  await expect(app.text('平台优惠')).toBeHidden()
  await app.tab('到店自提').click()
  await expect(app.button(/查看地图/)).toContainText('金穗路6号')
  await expectTotal(app, '￥336.6')
  await app.tap('立即下单')
  await payBy(app, '微信支付')
  await expect(app.dialog).toContainText('支付失败')
  await app.answerDialog()
  await expect(headline(app)).toHaveText('订单取消支付')
  await expect(app.button('查看订单')).toBeVisible()
  expect(bodies(sandbox, 'pay/payment')).toMatchObject([{ payChannel: 'wechatIos', scene: 1177 }])
  expect(newestOrder(sandbox)).toMatchObject({
    paid: false,
    groupBuyActivityRecord: { groupRecordId: 11 },
    merchantOrderList: [{ shippingType: 2 }],
  })

  await app.open(PAGES.goods, { query: { id: 101, mt: 0 } })
  await app.tap('立即兑换')
  await app.tap(/^立即/, app.popup)
  await expectTotal(app, '800')
  // The order is made by then: the second try only pays it.
  sandbox.faults.refuse('pay/payment', '支付繁忙', { times: 1 })
  await app.tap('确认兑换')
  await app.expectToast('支付繁忙')
  await app.tap('确认兑换')
  await expect(headline(app)).toHaveText('支付成功')
  await expect(app.screen).toContainText(/支付金额\s*0\s*消耗积分\s*800/)
  await expect(app.text('支付方式')).toBeHidden()
  expect(bodies(sandbox, 'order/create')).toHaveLength(2)
  expect(customerOf(sandbox.world, app.account())).toMatchObject({ balance: 5000, integral: 1800 })
})

test('cards are bought with a custom form and no address, and paid through Alipay at the second try', async ({
  app,
  sandbox,
}) => {
  // An account without addresses.
  await app.open(PAGES.goods, { query: { id: 35, mt: 0 }, as: 'newadmin' })
  await app.tap('立即购买')
  await app.tap('立即购买', app.popup)
  await expectTotal(app, '￥60')
  await app.field('联系手机').fill('12345678901')
  await app.tap('立即下单')
  await app.expectToast('请填写正确的联系手机')
  expect(bodies(sandbox, 'order/create')).toEqual([])
  await app.field('联系手机').fill('13937701234')
  await radio(app, '续费').click()
  const period = [daysAgo(-1), daysAgo(-8)]
  await app.field('使用期间').click()
  for (const day of period) await app.pickDay(day)
  await expect(app.field('使用期间')).toHaveText(period.join(' - '))
  await app.tap('立即下单')

  await app.phone.set({ payment: 'fails' })
  await payBy(app, '支付宝支付')
  await app.answerDialog()
  await expect(headline(app)).toHaveText('支付失败')
  await app.systemBack()
  await app.phone.set({ payment: 'pays' })
  await app.tap('立即支付')
  await expect(headline(app)).toHaveText('支付成功')
  await app.systemBack()
  await expect(app.button('立即支付')).toBeDisabled()
  expect(bodies(sandbox, 'pay/payment').map(({ payChannel }) => payChannel)).toEqual([
    'alipayApp',
    'alipayApp',
  ])

  await app.back()
  await app.tab('全部').click()
  await app.tap('查看详情')
  await expect(app.screen).toContainText(/联系手机：\s*13937701234\s*用途：\s*续费/)
  const [card] = newestOrder(sandbox).merchantOrderList[0]?.orderInfoList[0]?.cardSecretList ?? []
  await app.button('复制').first().click()
  expect(await app.phone.calls('copy')).toEqual([`卡号:${card?.cardNumber},密码:${card?.secretNum}`])
})
