import { HOME_PAGE, SIGN_IN_PAGE } from '@/runtime/address'
import { PASSWORD } from '../../sandbox/accounts/directory'
import { expect, test, type App } from '../support'
import { agreement, enterSmsCode, expectSignedOut, signInByPassword } from '../support/sign-on'

async function openEntry(app: App, name: string) {
  await app.tab('我的').click()
  await app.tap(name)
}

async function fillNewPassword(app: App, password: string) {
  await app.field('新密码').fill(password)
  await app.field('确认新密码').fill(password)
}

test('a changed password signs the user out, and signs in', async ({ app, sandbox }) => {
  const phone = '13900003333'
  await app.open(SIGN_IN_PAGE, { as: null })
  await signInByPassword(app, 'demo', PASSWORD)
  await app.expectRoute(HOME_PAGE)
  // As by another administrator, among the staff.
  app.account().phone = phone
  await openEntry(app, '修改密码')
  await expect(app.screen).toContainText(phone)
  await app.tap('确定')
  await app.expectToast('验证码不能为空')
  await app.field('验证码').fill('000000')
  await fillNewPassword(app, 'short12')
  await app.tap('确定')
  await app.expectToast('请输入长度至少8位的密码')
  await fillNewPassword(app, 'wangjianjun196812')
  await app.tap('确定')
  await app.expectToast('密码不能超过16位')
  await fillNewPassword(app, 'brandnew88 ')
  await app.tap('确定')
  await app.expectToast('密码首尾不能有空格')
  await fillNewPassword(app, 'brandnew88')
  await app.tap('确定')
  await expect(app.dialog).toContainText('验证码错误或已失效')
  await app.answerDialog()

  await enterSmsCode(app, sandbox, phone)
  await app.doubleTap(app.button('确定'))
  await expectSignedOut(app)
  expect(sandbox.requests('/sso/sms/code')[0]?.body).toEqual({ phone })
  expect(
    sandbox
      .requests('PUT /sso/user/password')
      .slice(1)
      .map(({ body }) => body),
  ).toEqual([{ phone, code: expect.any(String), newPassword: 'brandnew88', comfirmpasswd: 'brandnew88' }])
  await expect(app.field('账号')).toHaveValue('demo')
  await expect(app.field('密码')).toHaveValue('')
  await signInByPassword(app, 'demo', 'brandnew88')
  await app.expectRoute(HOME_PAGE)
})

test('a user without a password sets one on the way to changing the phone', async ({ app, sandbox }) => {
  app.account().password = ''
  await app.open(HOME_PAGE)
  await openEntry(app, '修改手机号')
  await app.answerDialog()
  await expect(app.screen.getByRole('heading', { name: '设置密码' })).toBeVisible()
  await enterSmsCode(app, sandbox, app.account().phone)
  await fillNewPassword(app, 'brandnew88')
  await app.tap('确定')

  await app.expectRoute('mine/pages/user-center/phone')
  expect(await app.stored('kUserInfo')).toMatchObject({
    needImprovePwd: false,
    user: { needImprovePwd: false },
  })
  // What has been saved is not asked about.
  await app.back()
  await app.back()
  await app.tap('修改手机号')
  await app.tap('确定')
  await app.expectToast('密码不能为空！')
  await app.field('密码').fill('brandnew88')
  await app.field('新手机号').fill('13912345678')
  await app.tap('确定')
  await expect(app.screen.getByRole('alert')).toHaveText('请输入验证码')
  await enterSmsCode(app, sandbox, '13912345678')
  await app.tap('确定')
  await expectSignedOut(app)

  await app.field('手机号').fill('13912345678')
  await enterSmsCode(app, sandbox, '13912345678')
  await agreement(app).check()
  await app.tap('登录')
  await app.expectRoute(HOME_PAGE)
})

test('WeChat is bound and unbound; support is called; the guide is read', async ({ app, sandbox }) => {
  await app.phone.set({ weChat: 'cancels', callPermission: 'denied' })
  await app.open(HOME_PAGE)
  await openEntry(app, '第三方账号绑定')
  await app.tap('未绑定')
  await app.expectToast('登录失败')
  await app.phone.set({ weChat: 'agrees' })
  await app.tap('未绑定')
  await app.expectToast('绑定成功')
  expect(sandbox.requests('bind/wechat/app').map(({ body }) => body)).toEqual([
    {
      openId: 'simulated-open-id',
      unionId: 'simulated-union-id',
      type: 'wechat_app',
      uuid: expect.any(String),
    },
  ])
  const reconnect = sandbox.faults.disconnect(/unlock/)
  await app.tap('解除绑定')
  await app.answerDialog()
  await app.expectToast('网络异常')
  reconnect()
  await app.tap('解除绑定')
  await app.answerDialog()
  await app.expectToast('解绑成功')
  await expect(app.button('未绑定')).toBeVisible()
  await app.back()

  await Promise.all([
    app.page.waitForEvent('requestfinished', (request) => request.url().endsWith('/sys_config/phone')),
    app.tap('客服中心'),
  ])
  await app.tap('联系服务中心')
  await app.expectToast('请开启拨号权限')
  await app.phone.set({ callPermission: 'granted' })
  await app.tap('拨打客服电话')
  await expect.poll(() => app.phone.calls('launch')).toEqual(['tel:4000000000'])
  await app.back()

  await app.tap('使用帮助')
  await app.tap('03模块配置')
  await app.expectRoute('pages/webview/webview')
  expect(app.query()).toEqual({ url: `${sandbox.url}/files/guide/3`, title: '使用说明', from: 'mine' })
})

test('subscriptions are kept, a refused one goes back, and a cancelled account leaves no trace', async ({
  app,
  sandbox,
}) => {
  const toggle = (name: string) => app.screen.getByRole('switch', { name })
  await app.open(SIGN_IN_PAGE, { as: null })
  await app.tap('账号')
  await app.screen.getByRole('checkbox', { name: '记住密码' }).check()
  await signInByPassword(app, 'demo', PASSWORD)
  await app.expectRoute(HOME_PAGE)
  await app.phone.set({ notificationsPermission: 'denied' })
  await openEntry(app, '消息订阅')
  await app.answerDialog()
  await expect.poll(() => app.phone.calls('openSettings')).toEqual(['notifications'])
  await app.phone.set({ notificationsPermission: 'granted' })

  await toggle('接收消息通知').click()
  await app.expectToast('操作成功')
  await expect(app.text('开启接收消息通知可订阅详细项')).toBeVisible()
  expect(
    sandbox
      .requests('change-sub-push')
      .map(({ body }) => body.typeId)
      .sort(),
  ).toEqual([1, 2, 3, 5])
  await toggle('接收消息通知').click()
  await toggle('料仓异常预警').click()
  await expect(toggle('接收消息通知')).toBeEnabled()
  sandbox.faults.refuse('change-sub-push', '该消息不可退订')
  await toggle('生产异常预警').click()
  await expect(app.dialog).toContainText('该消息不可退订')
  await app.answerDialog()
  await expect(toggle('生产异常预警')).toBeChecked()
  await app.back()
  await openEntry(app, '消息订阅')
  await expect(toggle('料仓异常预警')).not.toBeChecked()
  await expect(toggle('饲喂器异常预警')).toBeChecked()
  await app.back()

  // Completing an account sets passwords of up to 99 characters.
  const longPassword = (app.account().password = 'a-password-of-24-letters')
  await app.tap('注销账号')
  await app.field('密码').fill('not-the-password')
  await app.tap('确认')
  await app.answerDialog()
  await app.expectToast('密码错误')
  await app.field('密码').fill(longPassword)
  await app.tap('确认')
  await app.answerDialog()
  await expectSignedOut(app)
  expect(sandbox.requests('/sso/user/logout')).toEqual([])
  await expect(app.field('手机号')).toHaveValue('')
  await app.tap('账号')
  await app.field('账号').fill('de')
  await expect(app.screen.getByRole('listbox')).toBeHidden()
  await signInByPassword(app, 'demo', longPassword)
  await app.expectToast('账号或密码错误')
})
