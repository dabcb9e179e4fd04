import { expect, test } from '../../support'
import { bodies, radio } from '../purchase-steps'

const USER_CENTRE = '/mall/pages/user/index'
const CREATE = 'recharge/user/create'

test('a recharge raises the balance once, and a cancelled one not at all', async ({ app, sandbox }) => {
  await app.open(USER_CENTRE)
  await app.tap('我的账户')
  await app.tap('充值')
  await expect(app.screen.getByRole('radiogroup', { name: '支付方式' }).getByRole('radio')).toHaveText([
    /微信/,
    /支付宝/,
    /对公转账/,
  ])
  for (const [amount, problem] of [
    ['0', '充值金额不能为0'],
    ['60000', '充值金额最大值为50000'],
  ] as const) {
    await app.type('其他金额', amount)
    await app.tap('立即充值')
    await app.expectToast(problem)
  }
  await app.phone.set({ payment: 'cancels' })
  await app.type('其他金额', '1.23')
  await app.tap('立即充值')
  await app.expectToast('取消支付')
  await app.phone.set({ payment: 'fails' })
  await app.tap('立即充值')
  await app.expectToast('支付失败：银行卡余额不足')

  await app.phone.set({ payment: 'pays' })
  // Safari leaves the focus in the field, and gives it back when the app returns.
  await radio(app, '300 元').evaluate((box) =>
    box.addEventListener('mousedown', (event) => event.preventDefault(), { once: true }),
  )
  // What the field refuses is no longer wanted, either.
  await app.type('其他金额', '1000.50')
  await radio(app, '300 元').click()
  await app.phone.lock()
  await app.phone.unlock()
  await radio(app, '支付宝支付').click()
  await app.doubleTap(app.button('立即充值'))
  await expect(app.text('5306.00')).toBeVisible()
  expect(bodies(sandbox, CREATE)).toEqual([
    { payChannel: 'wechatAndroid', payType: 'weixin', groupDataId: 0, price: 1.23 },
    { payChannel: 'wechatAndroid', payType: 'weixin', groupDataId: 0, price: 1.23 },
    { payChannel: 'alipayApp', payType: 'alipay', groupDataId: 72 },
  ])

  await app.tap('充值')
  await app.phone.set({ payment: 'pays silently' })
  await radio(app, '300 元').click()
  await app.tap('立即充值')
  await expect.poll(() => app.phone.calls('payWithWeChat')).toHaveLength(3)
  await app.phone.unlock()
  await app.expectToast('请核对余额是否已到账')
  await expect(app.text('5612.00')).toBeVisible()
  await app.tap('充值记录')
  await expect(app.tab('收入')).toHaveAttribute('aria-selected', 'true')
  await expect(app.rows.first()).toHaveText(/\+306\.00.*余额充值/)

  await app.back()
  await app.tap('充值')
  await radio(app, '对公转账').click()
  await app.tap('立即充值')
  await expect(app.dialog).toContainText(/转账金额：￥100.*订单编号：CZ.*银行账号：1670 0000 0400 12345/s)
  sandbox.faults.disconnect('user/center/my/account')
  await app.answerDialog('复制')
  await expect(app.text('5612.00')).toBeVisible()
  await expect(app.text('内容可能不是最新的')).toBeVisible()
})

for (const [name, path, endpoint, entry, figures] of [
  ['account', '/mall/pages/users/user_money/index', 'my/account', '余额记录', /余额\(元\)\s*5000/],
  ['promotion', '/mall/pages/users/user_spread_user/index', 'my/promotion', '佣金记录', /佣金\s*368\.2/],
] as const)
  test(`the ${name} page whose figures are refused still leads on, and offers to read them again`, async ({
    app,
    sandbox,
  }) => {
    const recover = sandbox.faults.refuse(endpoint, '服务繁忙')
    await app.open(path)
    await expect(app.screen).toContainText(/(余额\(元\)|佣金)\s*--/)
    await app.tap(entry)
    // This page has rows as well.
    await expect(app.button(entry)).toBeHidden()
    await expect(app.rows.first()).toBeVisible()
    await app.back()
    await app.tap('加载失败，点击重试')
    await expect(app.button('加载失败，点击重试')).toBeVisible()
    recover()
    await app.tap('加载失败，点击重试')
    await expect(app.screen).toContainText(figures)
    await expect(app.button('加载失败，点击重试')).toBeHidden()

    sandbox.faults.succeed(endpoint, null)
    await app.open(path)
    await expect(app.button(entry)).toBeVisible()
    await app.page.evaluate(() => window.lab.answerLost.emit())
    await expect(app.button(entry)).toBeVisible()
  })

test('the user centre leads to the coupons held and to the profile', async ({ app }) => {
  await app.open(USER_CENTRE)
  await app.tap(/^2\s*优惠券$|^优惠券\s*2$/)
  await app.tap(/老客回馈券/)
  await app.expectRoute('/mall/pages/goods/coupon_goods_list/index')
  expect(app.query()).toMatchObject({ type: '2', userCouponId: '110', isUserReceive: 'true' })
  await app.back()
  await app.tab('已使用/失效').click()
  await expect(app.button(/该优惠券已失效无法使用/)).toBeDisabled()

  await app.back()
  await app.tap('设置')
  await app.tap(/个人信息/)
  await expect(app.text('河南省 , 南阳市')).toBeVisible()
})

test('the web page adds the scene to its address, and refuses a foreign one from outside', async ({
  app,
  sandbox,
}) => {
  const page = '/mall/pages/users/web_page/index'
  const webUel = `${sandbox.url}/files/admin/login/index/business_id/1.html`
  await app.open(page, { query: { webUel, scene: 'a&b=1' } })
  await expect.poll(() => sandbox.requests('business_id/1.html').at(-1)?.query).toEqual({ scene: 'a&b=1' })
  for (const foreign of ['https://example.org/', 'javascript:alert(1)']) {
    await app.open(page, { query: { webUel: foreign } })
    await expect(app.text('链接无效')).toBeVisible()
  }
})
