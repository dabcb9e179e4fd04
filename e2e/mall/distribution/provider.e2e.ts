import { providerOf } from '../../../sandbox/mall/distribution/providers'
import { purseOf } from '../../../sandbox/mall/distribution/purses'
import { expect, test, type App } from '../../support'
import { bodies, radio } from '../purchase-steps'

const CENTRE = '/mall/pages/users/services/index'
const WITHDRAWAL = '/mall/pages/users/services/withdrawal'
const APPLY = 'server/user/closing/apply'

async function chooseCard(app: App, card: string) {
  await app.tap('选择银行卡')
  await radio(app, card, app.popup).click()
}

test('an administrator qualifies, becomes a provider, adds a card and withdraws once', async ({
  app,
  sandbox,
}) => {
  await app.open('/mall/pages/user/index', { as: 'newadmin' })
  await app.tap('服务商')
  await app.tap('提现')
  await expect(app.screen).toContainText('再邀请3家企业注册，并导入1095头猪只')
  providerOf(sandbox.world, app.account('newadmin')).invited = 5
  await app.back()
  await expect(app.button('我的服务商')).toBeHidden()
  await app.tap('提现')
  await app.doubleTap(app.button('申请成为服务商'))
  await app.expectRoute(CENTRE)
  expect(bodies(sandbox, 'user/apply/service/provider')).toEqual([{ pageNum: 1, pageSize: 10 }])

  await app.tap('提现')
  await app.type('提现金额', '12345')
  await app.tap('提现申请')
  await expect(app.field('提现金额')).toBeFocused()
  await app.expectToast('输入的数字不能大于 9999')
  await app.tap('选择银行卡')
  await expect(app.field('提现金额')).toBeFocused()
  await app.type('提现金额', '50.123')
  await app.tap('提现申请')
  await app.expectToast('请选择银行卡')
  await app.tap('选择银行卡')
  await app.tap('添加银行卡', app.popup)
  await app.type('真实姓名', ' 李晓梅 ')
  await app.choose('银行', '中国建设银行')
  await app.type('银行卡号', '6217000000001234')
  await app.tap('提交')
  await app.expectToast('请填写身份证号')
  await app.type('身份证号', '411300199001010020')
  await app.tap('提交')
  await radio(app, '中国建设银行(1234)').click()

  const answer = sandbox.faults.hold(APPLY)
  await app.doubleTap(app.button('提现申请'))
  await expect.poll(() => bodies(sandbox, APPLY)).toHaveLength(1)
  await app.systemBack()
  answer()
  await expect(app.dialog).toContainText('提现申请成功')
  await app.answerDialog()
  await expect(app.rows).toHaveText([/50\.12.*6217000000001234.*待审核/])
  expect(bodies(sandbox, APPLY)).toEqual([
    {
      type: 'bank',
      cardholder: '李晓梅',
      bankName: '中国建设银行',
      bankCardNo: '6217000000001234',
      idCard: '411300199001010020',
      closingPrice: '50.12',
    },
  ])

  const purse = purseOf(sandbox.world, app.account('newadmin'), 'provider')
  Object.assign(purse.settlements[0]!, { auditStatus: 1, accountStatus: 1 })
  await app.pullDown()
  await expect(app.rows).toContainText('已转账')
  await expect(app.text('￥50.12')).toBeVisible()
  await app.back()
  await expect(app.text('1230.38')).toBeVisible()

  await app.tap('佣金记录')
  await expect(app.text('￥216.00')).toBeVisible()
  purse.frozen = 152
  await app.pullDown()
  await expect(app.text('￥152.00')).toBeVisible()
})

test('a large balance that was filled in whole can be shortened', async ({ app, sandbox }) => {
  sandbox.faults.succeed('server/brokerage/summary', { availableBalance: 123456.78 })
  await app.open(WITHDRAWAL)
  await expect(app.text('￥123456.78')).toBeVisible()
  await app.tap('全部提现')
  const amount = app.field('提现金额')
  await amount.press('End')
  for (const left of ['123456.7', '123456.', '123456', '12345', '1234']) {
    await amount.press('Backspace')
    await expect(amount).toHaveValue(left)
  }
  await expect(amount).not.toHaveAttribute('aria-invalid')
})

test('money goes to an edited card as it is now, and never to its old number', async ({ app, sandbox }) => {
  Object.assign(providerOf(sandbox.world, app.account()).cards[0]!, { bankName: '村镇银行' })
  await app.open(WITHDRAWAL)
  await chooseCard(app, '村镇银行(4417)')
  await app.tap('选择银行卡')
  await app.tap('编辑', app.popup)
  await app.type('银行卡号', '6228480000000009999')
  const reconnect = sandbox.faults.disconnect('user/bank/card/info')
  await app.tap('提交')
  await expect(app.popup.getByText('内容可能不是最新的')).toBeVisible()
  await app.systemBack()
  await app.tap('全部提现')
  await app.tap('提现申请')
  await app.expectToast('操作未提交：请求失败')

  reconnect()
  await app.tap('提现申请')
  await app.expectToast('内容已更新，请再点一次')
  await app.tap('选择银行卡')
  await expect(radio(app, '村镇银行(9999)')).toBeChecked()
  await app.systemBack()

  // On another phone.
  providerOf(sandbox.world, app.account()).cards[0]!.cardNumber = '6228480000000008888'
  await app.tap('提现申请')
  await app.expectToast('内容已更新，请再点一次')
  await expect(app.text('村镇银行(8888)')).toBeVisible()
  await app.tap('提现申请')
  await app.answerDialog('取消')
  await expect(app.text('￥0.00')).toBeVisible()
  expect(bodies(sandbox, APPLY)).toMatchObject([
    { bankName: '村镇银行', bankCardNo: '6228480000000008888', closingPrice: '1280.50' },
  ])

  await app.tap('选择银行卡')
  await app.tap('删除', app.popup)
  await app.answerDialog()
  await expect(app.text('暂无银行卡')).toBeVisible()
})

test('a transfer needs a known standing, and tells a refusal from a lost answer', async ({
  app,
  sandbox,
}) => {
  const recover = sandbox.faults.refuse('server/user/type', '服务繁忙')
  sandbox.faults.refuse('server/brokerage/summary', '非服务商', { times: 1 })
  await app.open(CENTRE)
  await expect(app.screen).toContainText(/可提现佣金（￥）\s*--/)
  await app.tap('转入')
  await app.expectToast('服务繁忙')
  recover()
  const arrive = sandbox.faults.hold('server/brokerage/summary')
  await app.tap('转入')
  await app.type('转入金额', '1280.51')
  await app.tap('立即转入')
  arrive()
  await app.expectToast('转入金额不能大于当前可提现金额')

  await app.type('转入金额', '12.5')
  const transfer = async () => {
    await app.tap('立即转入')
    await app.answerDialog()
  }
  const readings = () => sandbox.requests('server/brokerage/summary').length
  const before = readings()
  sandbox.faults.refuse('server/brokerage/to/yue', '账户已冻结', { times: 1 })
  await transfer()
  await app.expectToast('账户已冻结')
  await expect.poll(readings).toBeGreaterThan(before)
  sandbox.faults.answer('server/brokerage/to/yue', { status: 504, error: 'Gateway Timeout' }, { times: 1 })
  const reconnect = sandbox.faults.disconnect('server/brokerage/summary')
  await transfer()
  await expect(app.dialog).toContainText('可能已经成功')
  await app.answerDialog('知道了')
  // The figure from before would say that nothing has moved.
  await expect(app.text('内容可能不是最新的')).toBeVisible()
  reconnect()
  await app.tap('点击刷新')
  await transfer()
  await app.answerDialog('再次提交')
  await expect(app.screen).toContainText('当前可提现金额为￥1268.00')
  await expect(app.field('转入金额')).toHaveValue('')
})

test('a filter that was not confirmed changes neither the rows nor their next page', async ({
  app,
  sandbox,
}) => {
  await app.open(CENTRE)
  await expect(app.text('1280.50')).toBeVisible()
  await app.tap('佣金记录')
  await expect(app.text('￥1280.50')).toBeVisible()
  await app.rows.first().getByRole('button').click()
  await expect(app.rows.first()).toContainText('冻结原因：订单未完成')

  await app.tap('筛选')
  await app.type('手机号', '139 3770 0101')
  await app.tap('确定', app.popup)
  await app.tap('筛选')
  await app.type('订单号', 'SH1')
  await app.systemBack()
  await app.scrollUntil(app.text('没有更多数据了'))
  await expect(app.rows).toHaveCount(13)
  expect(sandbox.requests('server/brokerage/record').at(-1)?.query).toEqual({
    page: '2',
    limit: '10',
    phone: '13937700101',
  })
})

test('a crafted message is drawn as text', async ({ app }) => {
  const message = '<img src=x onerror=alert(1)>还差3家'
  await app.open('/mall/pages/users/services/not_achieved', {
    handed: { isServiceProviderInfo: { message } },
  })
  await expect(app.screen).toContainText(message)
})
