import { sessions } from '../../../sandbox/accounts/sessions'
import { addressesOf } from '../../../sandbox/mall/addresses'
import { orders, payOrder } from '../../../sandbox/mall/orders/orders'
import { beginProviderPayment, settleProviderPayment } from '../../../sandbox/mall/orders/payments'
import { customerOf } from '../../../sandbox/mall/shop/customers'
import { groupActivities } from '../../../sandbox/mall/shop/groups'
import { products } from '../../../sandbox/mall/shop/products'
import { expect, test, type App, type Sandbox } from '../../support'
import {
  bodies,
  checkbox,
  chooseCoupon,
  expectTotal,
  headline,
  newestOrder,
  openConfirmation,
  PAGES,
  pastOrder,
  payBy,
  radio,
} from '../purchase-steps'

const PRICE = 'order/computed/price'

const CREATE = 'member/svip/order/create'

function openCard(app: App, { faults }: Sandbox) {
  faults.succeed('member/get/svip/info', { cardList: [{ id: 3, name: '年卡', price: '99.00' }] })
  return app.open(PAGES.payment, { query: { orderNo: 3, payPrice: '0.01', fromType: 'svip' } })
}

const addPictures = (app: App, count: number) =>
  app.choosePictures(() => app.tap('上传图片').then(() => app.answerDialog('同意')), count)

test('the figures on show always belong to the choices that are sent', async ({ app, sandbox }) => {
  Object.assign(addressesOf(sandbox.world, app.account())[1]!, { province: '西藏自治区' })
  await openConfirmation(app, sandbox, 1)
  await expectTotal(app, '￥176')
  await chooseCoupon(app, /^店铺优惠/, '青禾会员日券')
  await expectTotal(app, '￥170')
  await app.tap(/^平台优惠/)
  await app.tap('确定', app.popup)
  await expect(app.popup).toBeHidden()
  expect(bodies(sandbox, PRICE)).toHaveLength(2)

  sandbox.faults.refuse(PRICE, '计价失败', { times: 1 })
  await checkbox(app, '当前积分').click()
  await app.expectToast('计价失败')
  await expect(checkbox(app, '当前积分')).not.toBeChecked()
  sandbox.faults.refuse(PRICE, '运费计算失败', { times: 1 })
  await app.tap(/王建国/)
  await app.tap(/收货人：李秀兰/)
  await app.expectToast('运费计算失败')
  await app.tap(/^王建国/)
  await app.tap(/收货人：李秀兰/)
  await expect(app.button(/^李秀兰/)).toContainText('该区域不支持配送')
  await app.tap('立即下单')
  await app.expectToast('该区域不支持配送，请更换收货地址')
  await app.tap(/^李秀兰/)
  await app.tap(/收货人：王建国/)
  await expect(app.button(/^王建国/)).toBeVisible()
  await expectTotal(app, '￥170')

  // Points are ticked and unticked past the waiting mask, and the first answer comes last.
  const asked = bodies(sandbox, PRICE).length
  const release = sandbox.faults.hold(PRICE)
  await checkbox(app, '积分').click()
  await expect.poll(() => bodies(sandbox, PRICE)).toHaveLength(asked + 1)
  await app.button('立即下单').dispatchEvent('click')
  await Promise.all([app.page.waitForResponse(`**/${PRICE}`), checkbox(app, '积分').dispatchEvent('click')])
  release()
  await expect(app.waiting).toBeHidden()
  await expectTotal(app, '￥170')
  expect(bodies(sandbox, 'order/create')).toEqual([])

  // The app comes back to the front while the order is being made.
  const releaseOrder = sandbox.faults.hold('order/create')
  await app.tap('立即下单')
  await expect
    .poll(() => bodies(sandbox, 'order/create'))
    .toMatchObject([{ addressId: 1, isUseIntegral: false }])
  await app.phone.emit('foreground', true)
  releaseOrder()
  await app.expectRoute(PAGES.payment)
  expect(newestOrder(sandbox).payPrice).toBe(170)

  await app.open(PAGES.confirm, { query: { orderNo: bodies(sandbox, 'order/create')[0]?.preOrderNo } })
  await app.expectToast('预下单订单不存在')
  await app.expectRoute(PAGES.orders)
})

test('a group that has filled up makes no order', async ({ app, sandbox }) => {
  const before = orders(sandbox.world).length
  await openConfirmation(app, sandbox, 304, 11)
  await expectTotal(app, '￥120.2')
  groupActivities(sandbox.world)[0]?.openGroups.shift()
  await app.tap('立即下单')
  await expect(app.dialog).toContainText('该团已拼成，是否自行开团？')
  await app.answerDialog('去开团')
  await app.expectRoute(PAGES.goods)
  expect(app.query()).toEqual({ id: '304', mt: '2', gd: '1' })
  expect(orders(sandbox.world)).toHaveLength(before)
})

test('an order whose answer was lost is said to be possibly made', async ({ app, sandbox }) => {
  const before = orders(sandbox.world).length
  await openConfirmation(app, sandbox, 1)
  await expectTotal(app, '￥176')
  sandbox.faults.loseAnswer('order/create')
  await app.tap('立即下单')
  await expect(app.dialog).toContainText('本次操作可能已经成功')
  expect(orders(sandbox.world)).toHaveLength(before + 1)
})

test('a payment from the balance whose answer was lost is said to be possibly made, and found at the next tap', async ({
  app,
  sandbox,
}) => {
  await openConfirmation(app, sandbox, 1)
  await expectTotal(app, '￥176')
  await app.tap('立即下单')
  await expect(app.button('立即支付')).toBeEnabled()
  sandbox.faults.loseAnswer('pay/payment')
  await payBy(app, '余额支付')
  await expect(app.dialog).toContainText('本次操作可能已经成功')
  expect(newestOrder(sandbox).paid).toBe(true)
  await app.answerDialog('知道了')
  await app.tap('立即支付')
  await expect(headline(app)).toHaveText('支付成功')
  expect(bodies(sandbox, 'pay/payment')).toHaveLength(1)
})

test('a payment that never reached the mall is made at the next tap, however slowly the page checks', async ({
  app,
  sandbox,
}) => {
  await app.page.clock.install()
  await openConfirmation(app, sandbox, 1)
  await expectTotal(app, '￥176')
  await app.tap('立即下单')
  await expect(app.button('立即支付')).toBeEnabled()
  sandbox.faults.handleLate('pay/payment')
  const release = sandbox.faults.hold('pay/get/config')
  await payBy(app, '余额支付')
  await app.answerDialog('知道了')
  await app.page.clock.runFor(6000)
  await app.tap('立即支付')
  await expect(app.waiting).toBeVisible()
  release()
  await expect(app.dialog).toContainText('确定要再次提交吗')
  await app.answerDialog('再次提交')
  await expect(headline(app)).toHaveText('支付成功')
  expect(bodies(sandbox, 'pay/payment')).toHaveLength(2)
})

test('an address that is deleted while ordering is neither shown nor ordered to', async ({
  app,
  sandbox,
}) => {
  // A first address is kept, and the points are soon ticked again, so going back asks nothing.
  const addresses = addressesOf(sandbox.world, app.account())
  const saved = addresses.splice(0)
  await openConfirmation(app, sandbox, 1)
  await app.tap('设置收货地址')
  await expect(app.button('添加新地址')).toBeVisible()
  addresses.push(...saved)
  await app.back()
  await expect(app.button(/^王建国/)).toBeVisible()
  await checkbox(app, '当前积分').click()
  await expect(app.waiting).toBeHidden()
  await app.back()
  await expect(app.button('立即下单')).toBeHidden()

  await openConfirmation(app, sandbox, 1)
  await expectTotal(app, '￥176')
  await app.tap(/王建国/)
  await app.button('删除').first().click()
  await app.answerDialog()
  await app.expectToast('删除成功')
  await app.back()
  await expect(app.button('设置收货地址')).toBeVisible()
  await expect(app.waiting).toBeHidden()
  await app.tap('立即下单')
  await app.expectToast('请选择收货地址')
  expect(bodies(sandbox, 'order/create')).toEqual([])

  // The next order comes without an address too, so going back asks nothing.
  await app.tap('设置收货地址')
  await app.tap(/李秀兰/)
  await expect(app.button(/^李秀兰/)).toBeVisible()
  await expect(app.waiting).toBeHidden()
  await app.back()
  await expect(app.button('立即下单')).toBeHidden()
})

test('an order goes to the address that is made the default on the way', async ({ app, sandbox }) => {
  await openConfirmation(app, sandbox, 1)
  await expectTotal(app, '￥176')
  await app.tap(/王建国/)
  await radio(app, '设为默认').last().click()
  await app.expectToast('设置成功')
  await app.back()
  await expect(app.button(/^李秀兰/)).toBeVisible()
  await expect(app.waiting).toBeHidden()

  await app.tap('立即下单')
  await app.expectRoute(PAGES.payment)
  expect(newestOrder(sandbox).merchantOrderList).toMatchObject([{ realName: '李秀兰' }])
})

test('what was filled in outlasts the mall’s session, and nobody is left without a way to sign in', async ({
  app,
  sandbox,
}) => {
  const { mallTokens, signOn } = sessions(sandbox.world)
  await openConfirmation(app, sandbox, 1)
  await expectTotal(app, '￥176')
  await app.field('买家留言').fill('放在东门')
  await app.phone.lock()
  mallTokens.clear()
  const close = () => sandbox.faults.refuse('login/sso-login', '商城维护中')
  let reopen = close()
  await app.phone.unlock()
  await app.expectToast('商城维护中')
  await expectTotal(app, '￥176')
  reopen()
  await app.tap('立即下单')
  await app.expectRoute(PAGES.payment)
  expect(newestOrder(sandbox)).toMatchObject({ payPrice: 176 })
  expect(JSON.stringify(bodies(sandbox, 'order/create'))).toContain('放在东门')

  await expect(app.screen.getByRole('radio', { name: '微信支付' })).toBeChecked()
  mallTokens.clear()
  reopen = close()
  await app.tap('立即支付')
  await app.expectToast('商城维护中')
  await expect(app.dialog).toBeHidden()

  reopen()
  signOn.clear()
  await app.tap('立即支付')
  await expect(app.dialog).toContainText('登录以后可体验商城完整功能')
  await app.answerDialog('取消')
  await app.tap('立即支付')
  await expect(app.dialog).toContainText('登录以后可体验商城完整功能')
})

test('an order that is made while another page covers the confirmation is not made again', async ({
  app,
  sandbox,
}) => {
  await openConfirmation(app, sandbox, 1)
  await expectTotal(app, '￥176')
  const release = sandbox.faults.hold('order/create')
  await app.tap('立即下单')
  await app.button(/王建国/).dispatchEvent('click')
  await expect(app.button('添加新地址')).toBeVisible()
  await Promise.all([
    app.page.waitForResponse('**/order/create').then((answer) => answer.finished()),
    release(),
  ])
  await app.back()
  await expect(app.screen.locator('[inert]')).toContainText('买家留言')
  await app.tap('立即下单')
  await app.expectRoute(PAGES.payment)
  expect(bodies(sandbox, 'order/create')).toHaveLength(1)
})

test('every kind of form field sends what it shows', async ({ app, sandbox }) => {
  await openConfirmation(app, sandbox, 36)
  await expectTotal(app, '￥300')
  await app.field('联系人').fill('周海')
  await app.field('存栏头数').fill('1200')
  await app.field('猪场地区').click()
  for (const name of ['河南省', '南阳市', '宛城区']) await app.popup.getByRole('option', { name }).click()
  await app.choose('猪场类型', '育肥场')
  await checkbox(app, '繁殖').click()
  await app.field('方便时段').click()
  await app.tap('06时', app.popup)
  await expect(app.button('06:00', app.popup)).toBeVisible()
  await app.tap('18:00', app.popup)
  await app.tap('20时', app.popup)
  await expect(app.button('20:00', app.popup)).toBeVisible()
  await app.tap('确定', app.popup)
  await addPictures(app, 1)
  await expect(app.button(/查看图片/)).toHaveCount(1)
  await app.systemBack()
  await expect(app.dialog).toContainText('您有未保存的数据')
  await app.answerDialog('取消')
  await app.tap('立即下单')
  await app.expectRoute(PAGES.payment)
  expect(JSON.parse(newestOrder(sandbox).orderExtend ?? '').map(Object.values)).toEqual([
    ['联系人', '周海'],
    ['存栏头数', '1200'],
    ['猪场地区', '河南省/南阳市/宛城区'],
    ['猪场类型', '育肥场'],
    ['咨询方向', '疫病,繁殖'],
    ['首诊日期', expect.stringMatching(/^\d{4}-\d\d-\d\d$/)],
    ['方便时段', '06:00-20:00'],
    ['提醒时间', ''],
    ['现场照片', [expect.stringContaining('http')]],
  ])
})

test('short of balance, an order is paid by company transfer with its receipts', async ({ app, sandbox }) => {
  const order = pastOrder(sandbox, 1)
  const { orderNo, payPrice } = order
  customerOf(sandbox.world, app.account()).balance = 185.99
  await app.open(PAGES.payment, { query: { orderNo, payPrice } })
  await payBy(app, '余额支付')
  await app.expectToast('余额的金额不够，请切换支付方式')
  await payBy(app, '对公转账')
  await expect(app.dialog).toContainText('不能再改用其他方式支付')
  await app.answerDialog('确定')
  await app.expectRoute(PAGES.transfer)
  expect(bodies(sandbox, 'pay/payment')).toEqual([
    { orderNo, payChannel: 'transferAccount', payType: 'transferAccount' },
  ])

  await expect(app.text('河南青禾农资有限公司')).toBeVisible()
  await app.tap('复制信息')
  expect(await app.phone.calls('copy')).toEqual([
    expect.stringMatching(/^开户名称：河南.*，开户银行：.*，银行账号：1670/),
  ])
  await app.tap('立即上传')
  await app.expectToast('请上传对公转账银行回执单图片')
  await addPictures(app, 6)
  await expect(app.button(/查看图片/)).toHaveCount(5)
  await expect(app.button('上传图片')).toBeHidden()
  await app
    .button(/删除图片/)
    .first()
    .click()
  await app.back()
  await expect(app.dialog).toContainText('您有未保存的数据')
  await app.answerDialog('取消')
  sandbox.faults.refuse('pay/payment', '请稍后再试', { times: 1 })
  await app.tap('立即上传')
  await app.expectToast('请稍后再试')
  Object.assign(sandbox.world, { lively: true, speed: 100 })
  await app.doubleTap(app.button('立即上传'))
  await app.expectToast('上传成功')
  const question = app.dialog.waitFor({ timeout: 900 }).catch(() => 'none')
  await app.back()
  expect(await question, 'nothing is unsaved any more').toBe('none')
  await app.expectRoute(PAGES.orders)
  expect(bodies(sandbox, 'pay/payment')).toHaveLength(3)
  expect(order.transferAccountPicture?.split(',')).toHaveLength(4)
  await expect.poll(() => order.parcels, { message: 'the sandbox confirms and ships it' }).toHaveLength(1)
})

test('the mall is asked when the buyer returns and the provider says nothing', async ({ app, sandbox }) => {
  const { orderNo, payPrice } = pastOrder(sandbox, 1)
  await app.phone.set({ payment: 'pays silently' })
  await app.open(PAGES.payment, { query: { orderNo, payPrice } })
  await payBy(app, '微信支付')
  await expect.poll(() => app.phone.calls('payWithWeChat')).toHaveLength(1)
  await app.phone.lock()
  await app.phone.unlock()
  await expect(headline(app)).toHaveText('支付成功', { timeout: 10_000 })
})

test('in a browser, WeChat’s payment page opens and is told which site leads there', async ({
  app,
  sandbox,
}) => {
  const { orderNo, payPrice } = pastOrder(sandbox, 1)
  const mwebUrl = 'https://wechat.test/pay?prepay_id=1'
  sandbox.faults.succeed('pay/payment', { payType: 'h5', jsConfig: { mwebUrl } })
  await app.page.route('https://wechat.test/**', (route) => route.fulfill({ body: '' }))
  await app.phone.set({ realBrowser: true })
  await app.open(PAGES.payment, { query: { orderNo, payPrice } })
  const visit = app.page.waitForRequest('https://wechat.test/**')
  await payBy(app, '微信支付')
  expect((await visit).url()).toContain(`${mwebUrl}&redirect_url=${encodeURIComponent(sandbox.url)}`)
  expect((await visit).headers().referer).toBe(`${sandbox.url}/`)
})

test('whoever’s payment fails is told why, and not that he cancelled it', async ({ app, sandbox }) => {
  const { orderNo, payPrice } = pastOrder(sandbox, 1)
  await app.phone.set({ payment: 'fails' })
  await app.open(PAGES.payment, { query: { orderNo, payPrice } })
  await payBy(app, '微信支付')
  await expect(app.dialog).toContainText(/支付失败.*银行卡余额不足/)
  await app.answerDialog()
  await expect(headline(app)).toHaveText('支付失败')
  await expect(app.text('取消支付')).toBeHidden()
})

test('whoever has paid while the phone loaded the app anew is not asked for the money again', async ({
  app,
  sandbox,
}) => {
  const order = pastOrder(sandbox, 1)
  await app.open(PAGES.payment, { query: { orderNo: order.orderNo } })
  await expect(app.button('立即支付')).toBeVisible()
  payOrder(sandbox.world, order, 'weixin')
  await app.page.reload()
  await expect(headline(app)).toHaveText('支付成功')
})

test('the mall has the last word on a payment, and a late answer opens no sheet', async ({
  app,
  sandbox,
}) => {
  const order = pastOrder(sandbox, 1)
  const { orderNo, payPrice } = order
  await app.open(PAGES.payment, { query: { orderNo, payPrice } })
  sandbox.faults.succeed('pay/payment', { payType: 'unheard-of' }, { times: 1 })
  await payBy(app, '微信支付')
  await app.expectToast('系统错误')
  const release = sandbox.faults.hold('pay/payment')
  await app.tap('立即支付')
  await expect.poll(() => order.payType).toBe('weixin')
  await app.systemBack()
  await expect(app.waiting).toHaveText('支付中')
  await app.page.evaluate((address) => (location.hash = address), `${PAGES.orders}?status=0`)
  await app.expectRoute(PAGES.orders)
  await Promise.all([app.page.waitForResponse('**/pay/payment'), release()])
  await expect(app.rows).toHaveCount(3)
  expect(await app.phone.calls('payWithWeChat')).toEqual([])

  payOrder(sandbox.world, order, 'weixin')
  await app.open(PAGES.result, { query: { order_id: orderNo, status: 2 } })
  await expect(headline(app)).toHaveText('支付成功', { timeout: 10_000 })
  await expect(app.text('失败原因')).toBeHidden()
})

test('a membership card gets its own order, and is never looked up among the goods orders', async ({
  app,
  sandbox,
}) => {
  const answerWith = (payType: 'weixin' | 'alipay') =>
    sandbox.faults.succeed(
      'member/svip/order/create',
      beginProviderPayment(sandbox.world, { orderNo: 'SV1', payType, settle() {} }),
    )
  await app.phone.set({ payment: 'cancels' })
  await openCard(app, sandbox)
  answerWith('alipay')
  await payBy(app, '支付宝支付')
  await app.answerDialog()
  await expect(headline(app)).toHaveText('支付失败')
  await expect(app.button('查看会员')).toBeVisible()

  await app.systemBack()
  await app.phone.set({ payment: 'pays' })
  answerWith('weixin')
  await payBy(app, '微信支付')
  await expect(headline(app)).toHaveText('支付成功')
  expect(app.query()).toEqual({ order_id: 'SV1', payType: 'weixin', payPrice: '99.00', fromType: 'svip' })
  expect(await app.stored('globalData')).toMatchObject({ userIsPaidMember: true })
  expect(bodies(sandbox, 'member/svip/order/create').at(-1)).toEqual({
    cardId: '3',
    payChannel: 'wechatAndroid',
    payType: 'weixin',
  })
  expect(sandbox.requests(/order\/detail/)).toEqual([])
})

test('a membership is not bought again when a payment only seemed to fail', async ({ app, sandbox }) => {
  const { world, faults } = sandbox

  await openCard(app, sandbox)
  faults.refuse(CREATE, '系统繁忙', { times: 1 })
  await payBy(app, '余额支付')
  await app.expectToast('系统繁忙')
  faults.loseAnswer(CREATE)
  await app.tap('立即支付')
  await expect(app.dialog).toContainText('请先在“会员购买记录”中核对')
  await app.answerDialog('知道了')
  customerOf(world, app.account()).balance += 500
  await openCard(app, sandbox)
  await payBy(app, '余额支付')
  await expect(app.dialog).toContainText('上一笔会员订单已支付成功')
  await app.answerDialog()
  expect(bodies(sandbox, CREATE)).toHaveLength(2)

  await openCard(app, sandbox)
  const answer = beginProviderPayment(world, { orderNo: 'SV2', payType: 'alipay', settle() {} })
  faults.succeed(CREATE, answer)
  await app.phone.set({ payment: 'fails' })
  await payBy(app, '支付宝支付')
  await expect(app.dialog).toContainText('支付失败')
  settleProviderPayment(world, new URLSearchParams(answer.alipayRequest ?? '').get('ticket') ?? '')
  await app.answerDialog()
  await expect(headline(app)).toHaveText('支付成功')
  await app.systemBack()
  await expect(app.button('立即支付')).toBeDisabled()
})

test('a membership order of unknown outcome is asked about before another, even after a reload', async ({
  app,
  sandbox,
}) => {
  const { world, faults } = sandbox
  const answer = beginProviderPayment(world, { orderNo: 'SV3', payType: 'alipay', settle() {} })
  faults.succeed(CREATE, answer)
  const reconnect = faults.disconnect('pay/query/ali/pay/result/SV3')
  await app.phone.set({ payment: 'fails' })
  await openCard(app, sandbox)
  await payBy(app, '支付宝支付')
  await app.answerDialog()
  await expect(headline(app)).toHaveText('请求失败')
  await openCard(app, sandbox)
  await payBy(app, '余额支付')
  await app.expectToast('请求失败')

  settleProviderPayment(world, new URLSearchParams(answer.alipayRequest ?? '').get('ticket') ?? '')
  reconnect()
  await payBy(app, '余额支付')
  await expect(app.dialog).toContainText('上一笔会员订单已支付成功')
  expect(bodies(sandbox, CREATE)).toHaveLength(1)
})

test('from a link, the money pages show only what the mall confirms', async ({ app, sandbox }) => {
  const query = { orderNo: pastOrder(sandbox, 1).orderNo, payPrice: '0.01' }
  for (const page of [PAGES.payment, PAGES.transfer]) {
    await app.open(page, { query })
    await expect(app.screen.locator('.amount-due')).toContainText('186')
  }
  await openCard(app, sandbox)
  await expect(app.screen.locator('.amount-due')).toContainText(/99.00.*付费会员 年卡/)
  sandbox.faults.disconnect(/order\/detail/)
  await app.open(PAGES.payment, { query })
  await expect(app.text('网络异常')).toBeVisible()
  await expect(app.button('立即支付')).toBeDisabled()

  const claim = { fromType: 'svip', payType: 'yue', payPrice: '0.01' }
  const purchase = { orderNo: 'SV1', payType: 'yue', payTime: '2026-01-05 09:00:00', price: '99.00' }
  sandbox.faults.succeed('member/svip/order/record', [purchase])
  await app.open(PAGES.result, { query: { ...claim, order_id: 'SV9' } })
  await expect(headline(app)).toHaveText('支付失败')
  await app.open(PAGES.result, { query: { ...claim, order_id: 'SV1' } })
  await expect(app.screen).toContainText(/支付成功.*99.00/)
})

test('an order that was repriced takes no more than the customer has seen', async ({ app, sandbox }) => {
  const order = pastOrder(sandbox, 1)
  const { orderNo, payPrice } = order
  const customer = Object.assign(customerOf(sandbox.world, app.account()), { balance: 1000 })
  await app.open(PAGES.payment, { handed: { orderNo, payPrice } })
  await expect(app.screen.locator('.amount-due')).toContainText('186')
  order.payPrice = 676
  await payBy(app, '余额支付')
  await expect(app.dialog).toContainText('支付金额已变更为￥676')
  await app.answerDialog()
  expect(bodies(sandbox, 'pay/payment')).toEqual([])
  await expect(app.screen.locator('.amount-due')).toContainText('676')
  await app.tap('立即支付')
  await expect(headline(app)).toHaveText('支付成功')
  expect(customer.balance).toBe(324)
})

test('a return to the app on a bad network keeps the order, and sends it only once priced', async ({
  app,
  sandbox,
}) => {
  await openConfirmation(app, sandbox, 1)
  await expectTotal(app, '￥176')
  await app.field('买家留言').fill('下午送到')
  const reconnect = sandbox.faults.disconnect(/order\/(load|computed)/)
  await Promise.all([
    app.page.waitForEvent('requestfailed', (request) => request.url().endsWith(PRICE)),
    app.phone.emit('foreground', true),
  ])
  await expectTotal(app, '￥176')
  await expect(app.field('买家留言')).toHaveValue('下午送到')

  reconnect()
  sandbox.faults.succeed(PRICE, { payFee: 198 })
  await app.tap('立即下单')
  await app.expectToast('订单金额已更新，请确认后再下单')
  await expectTotal(app, '￥198')
  expect(bodies(sandbox, 'order/create')).toEqual([])
})

test('an order costs what its button said and goes where it said, though all that has changed meanwhile', async ({
  app,
  sandbox,
}) => {
  await openConfirmation(app, sandbox, 1)
  await chooseCoupon(app, /^店铺优惠/, '青禾会员日券')
  await expectTotal(app, '￥170')
  const { coupons } = customerOf(sandbox.world, app.account())
  coupons.find(({ name }) => name === '青禾会员日券')!.used = true
  products(sandbox.world).find(({ id }) => id === 1)!.skus[0]!.price = 178

  sandbox.faults.refuse(PRICE, '计价失败', { times: 1 })
  await app.tap('立即下单')
  await app.expectToast('计价失败')
  await app.tap('立即下单')
  await app.expectToast('订单金额已更新，请确认后再下单')
  await expectTotal(app, '￥186')
  await expect(app.screen.getByRole('region', { name: '青禾农资自营店' })).toContainText('￥178')

  // On another phone with the same account.
  addressesOf(sandbox.world, app.account())[0]!.detail = '蒲山镇新场区西门'
  await app.tap('立即下单')
  await app.expectToast('收货地址已更新，请确认后再下单')
  await expect(app.button(/^王建国/)).toContainText('新场区西门')

  const release = sandbox.faults.hold(PRICE)
  await app.tap('立即下单')
  await expect(app.waiting).toBeVisible()
  await app.phone.lock()
  await app.phone.unlock()
  release()
  await expect(app.dialog).toContainText('您中途离开过')
  await app.answerDialog()
  expect(bodies(sandbox, 'order/create')).toEqual([])
  await app.tap('立即下单')
  await app.expectRoute(PAGES.payment)
  expect(newestOrder(sandbox).payPrice).toBe(186)
})
