import { customerOf } from '../../../sandbox/mall/shop/customers'
import { expect, test } from '../../support'

const PAGE = '/mall/pages/user/index'

test('the user centre counts orders, leads to them, and lets staff choose their shop', async ({
  app,
  sandbox,
}) => {
  await app.open(PAGE)
  await expect(app.button(/积分$/)).toContainText('2600')
  await expect(app.button(/加入SVIP畅享精彩/)).toContainText('去开通')
  await expect(app.button('服务商')).toBeVisible()
  await expect(app.button('待付款')).toContainText('3')

  await app.tap('待付款')
  await expect(app.tab('待付款')).toHaveAttribute('aria-selected', 'true')
  await app.tap('取消订单', app.rows.first())
  await app.answerDialog()
  await expect(app.rows).toHaveCount(2)
  // The customer's wife buys the membership on her phone.
  customerOf(sandbox.world, app.account()).isPaidMember = true
  await app.systemBack()
  await app.expectRoute(PAGE)
  await expect(app.button('待付款')).toContainText('2')
  await expect.poll(() => app.stored('globalData')).toMatchObject({ userIsPaidMember: true })

  await app.tap('地址管理')
  await expect(app.rows).toHaveCount(2)
  sandbox.faults.refuse(/user\/center/, '服务暂不可用')
  await app.back()
  await expect(app.button(/积分$/)).toContainText('2600')

  await app.tap('商家管理')
  sandbox.faults.refuse(/merchant\/active/, '店铺已停业', { times: 1 })
  await app.tap(/青禾农资自营店/, app.popup)
  await app.expectToast('店铺已停业')
  await app.tap(/金穗饲料旗舰店/, app.popup)
  await expect.poll(() => app.stored('selectMerId')).toBe(2)
  expect(await app.stored('MANAGER_STATUS_TOKEN')).toBeTruthy()

  // A shop that the user no longer works for is forgotten.
  sandbox.faults.succeed('belong/List', [{ merId: 1 }])
  await app.open(PAGE)
  await expect.poll(() => app.stored('selectMerId')).toBeNull()
})

test('the membership banner pushes nothing away that the user sees', async ({ app, sandbox }) => {
  const release = sandbox.faults.hold('user/center/info')
  await app.open(PAGE)
  await expect(app.screen.getByRole('status', { name: '加载中' })).toBeVisible()
  await expect(app.button('待付款')).toBeHidden()
  release()
  await expect(app.button('待付款')).toBeVisible()
  await expect(app.button(/加入SVIP畅享精彩/)).toBeVisible()
})

test('a worker sees only their own entries, and becomes a guest once the whole session has lapsed', async ({
  app,
  sandbox,
}) => {
  await app.open(PAGE, { as: 'worker' })
  await expect(app.button('地址管理')).toBeVisible()
  await expect(app.button(/服务商|我的推广|商家管理/)).toHaveCount(0)
  await expect(app.button('待付款')).toHaveText('待付款')

  // As after a night.
  sandbox.faults.succeed('login/token/is/exist', false)
  await app.open(PAGE, { as: 'worker' })
  await expect.poll(() => sandbox.requests('login/sso-login').length).toBeGreaterThan(0)
  await expect(app.text('请点击登录')).toBeHidden()

  sandbox.faults.refuse('login/sso-login', '登录已失效', { code: 401 })
  await app.open(PAGE, { as: 'worker' })
  await expect(app.text('请点击登录')).toBeVisible()
  await expect(app.button(/积分$/)).toHaveText(/^0\s*积分/)
  await app.tap('待收货')
  await expect(app.dialog).toContainText('登录提示')
})
