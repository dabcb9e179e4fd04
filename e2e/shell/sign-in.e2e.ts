import { HOME_PAGE, COMPLETE_ACCOUNT_PAGE, SIGN_IN_PAGE } from '@/runtime/address'
import { captchas } from '../../sandbox/accounts/captcha'
import { PASSWORD } from '../../sandbox/accounts/directory'
import { endSessions, sessions } from '../../sandbox/accounts/sessions'
import { smsCodes } from '../../sandbox/accounts/sms'
import { expect, test, type App } from '../support'
import { agreement, answerCaptcha, enterSmsCode, expectSignedOut, signInByPassword } from '../support/sign-on'

async function signOut(app: App) {
  await app.tab('我的').click()
  await app.tap('退出登录')
  await app.answerDialog()
  await expectSignedOut(app)
}

async function fillPasswords(app: App, password: string, repeated = password) {
  await app.field('密码').fill(password)
  await app.field('确认密码').fill(repeated)
}

/** All that the browser keeps, as text. */
function keptByBrowser(app: App) {
  return app.page.evaluate(async () => {
    const answer = <T>(request: IDBRequest<T>) =>
      new Promise<T>((resolve) => (request.onsuccess = () => resolve(request.result)))
    const database = await answer(indexedDB.open('halvessa-protected'))
    const entries = await answer(database.transaction('entries').objectStore('entries').getAll())
    return {
      text:
        JSON.stringify(localStorage) + entries.map(({ content }) => new TextDecoder().decode(content)).join(),
      extractable: entries.map(({ key }) => key.extractable),
    }
  })
}

test('a first start: consent, sign-in by password, a reload, and the remembered account after signing out', async ({
  app,
  sandbox,
  page,
}) => {
  await app.open('', { as: null })
  await app.tap('不同意并退出', app.popup)
  expect(await app.phone.calls('exit')).toHaveLength(1)
  expect(sandbox.requests('/api/')).toEqual([])
  await app.tap('同意并继续', app.popup)
  await app.expectRoute(SIGN_IN_PAGE)
  expect(sandbox.requests('/api/version')[0]?.query).toEqual({ userClientTypeEnum: 'Android' })
  await expect.poll(() => sandbox.requests('index/color/config')).toHaveLength(1)

  await app.tap('账号')
  await app.tap('登录')
  await app.expectToast('账号不能为空！')
  await app.field('账号').fill('demo')
  await app.field('密码').fill('not-the-password')
  await app.tap('登录')
  await app.tap('《隐私政策》')
  await app.expectRoute('pages/webview/webview')
  await app.back()
  await expect(agreement(app)).not.toBeChecked()
  expect(sandbox.requests('/sso/user/login')).toEqual([])

  await agreement(app).check()
  await app.tap('登录')
  await app.expectToast('账号或密码错误')
  await app.field('密码').fill(PASSWORD)
  await app.tap('显示密码')
  await expect(app.field('密码')).toHaveAttribute('type', 'text')
  await app.screen.getByRole('checkbox', { name: '记住密码' }).check()
  sandbox.faults.refuse('login/sso-login', '商城维护中', { times: 1 })
  await app.tap('登录')
  await app.expectToast('商城维护中')
  await app.doubleTap(app.button('登录'))
  await app.expectRoute(HOME_PAGE)
  const logins = sandbox.requests('/sso/user/login')
  expect(logins).toHaveLength(3)
  expect(logins[2]?.body).toEqual({ loginType: 'ACCOUNT', userName: 'demo', password: PASSWORD, type: null })

  await page.reload()
  await app.expectRoute(HOME_PAGE)
  // The service does not end a session that has ended already.
  sessions(sandbox.world).signOn.clear()
  await signOut(app)
  await expect(app.field('账号')).toHaveValue('demo')
  await app.tap('清空账号')
  await expect(app.field('密码')).toHaveValue('')
  await app.field('账号').fill('em')
  await app.screen.getByRole('option', { name: 'demo' }).click()
  await expect(app.field('密码')).toHaveValue(PASSWORD)
  const kept = await keptByBrowser(app)
  expect(kept.text).not.toContain(PASSWORD)
  expect(kept.extractable).toEqual([false, false])

  // The consent belongs to the phone, and is not asked for again.
  await app.open('', { as: null })
  await expect(app.field('密码')).toHaveValue(PASSWORD)

  // Somebody else's reset takes no password from him, and his tick is not for the next name.
  const { phone } = app.account('worker')
  await app.tap('忘记密码？')
  await app.field('手机号').fill(phone)
  await enterSmsCode(app, sandbox, phone)
  await fillPasswords(app, 'brandnew88')
  await app.tap('重置')
  await expect(app.field('密码')).toHaveValue('')
  const remember = app.screen.getByRole('checkbox', { name: '记住密码' })
  await expect(remember).toBeChecked()
  await app.field('账号').fill('worker')
  await expect(remember).not.toBeChecked()
  await app.field('账号').fill('de')
  await app.screen.getByRole('option', { name: 'demo' }).click()
  await expect(app.field('密码')).toHaveValue(PASSWORD)
  await expect(remember).toBeChecked()

  // Safari leaves the focus in the field. What was typed there as a password must not show as a code.
  await app.field('密码').fill('pig20201231')
  await app.button('手机号').dispatchEvent('click')
  await expect(app.field('验证码')).toHaveValue('')
})

test('an incomplete account signs in by SMS and joins the account that has its phone', async ({
  app,
  sandbox,
}) => {
  const { phone } = app.account('newcomer')
  app.account('internal').phone = phone
  await app.open(SIGN_IN_PAGE, { as: null, query: { sd: '88' } })
  await app.field('手机号').fill(phone.slice(1))
  await app.tap('获取验证码')
  await app.expectToast('输入正确的手机号！')
  await app.field('手机号').fill(`${phone}0`)
  await app.tap('获取验证码')
  await expect(app.field('手机号')).toBeFocused()
  await app.expectToast('位数过多，请核对')
  await app.field('手机号').fill(phone)
  await app.tap('获取验证码')
  await answerCaptcha(app, sandbox, { rightly: false })
  await expect.poll(() => sandbox.requests('safety/get')).toHaveLength(2)
  expect(sandbox.requests('/sso/sms/code')).toEqual([])
  await answerCaptcha(app, sandbox)
  await app.expectToast('验证码发送成功！')
  expect(sandbox.requests('/sso/sms/code').map(({ body }) => body)).toEqual([{ type: 'LOGIN', phone }])
  await app.field('验证码').fill(smsCodes(sandbox.world).get(phone) ?? '')
  // A digit too many is deleted, and the code is still there.
  await app.field('手机号').press('End')
  await app.field('手机号').press('0')
  await app.field('手机号').press('Backspace')
  await agreement(app).check()
  await app.tap('登录')

  await app.expectRoute(COMPLETE_ACCOUNT_PAGE)
  expect(sandbox.requests('/sso/user/login')[0]?.body).toMatchObject({
    loginType: 'PHONE',
    spreadId: '88',
    serviceUid: '88',
  })
  await app.tap('确认')
  await app.expectToast('请输入公司名称')
  await app.field('公司名称').fill('小川家庭农场')
  await fillPasswords(app, 'farm#2024pig', 'farm#2024pog')
  await expect(app.screen.getByRole('meter')).toHaveAttribute('aria-valuetext', '强密码')
  await app.tap('确认')
  await app.expectToast('两次密码不一致！')
  await fillPasswords(app, 'farm#2024pig')
  await app.tap('确认')
  await app.answerDialog('取消')
  await app.tap('确认')
  await expect(app.dialog).toContainText('绑定提示')
  sandbox.faults.refuse('improveUserInfo', '请稍后再试', { code: 1000, times: 1 })
  await app.answerDialog()
  await app.expectToast('请稍后再试')
  await app.tap('确认')
  await app.expectRoute(HOME_PAGE)
  expect(sandbox.requests('improveUserInfo').map(({ body }) => body)).toMatchObject(
    [false, false, true, true].map((needBind) => ({
      needBind,
      userId: 5,
      phone,
      companyName: '小川家庭农场',
    })),
  )
  expect(sandbox.requests('refreshSession').map(({ body }) => body)).toEqual([{ type: 'BIND' }])
  expect(await app.stored('kUserInfo')).toMatchObject({ user: { loginName: 'internal' } })

  await signOut(app)
  await expect(app.field('手机号')).toHaveValue(phone)
  await expect(app.field('验证码')).toHaveValue('')
})

test('whoever has completed the account is not left there when the new session gets lost', async ({
  app,
  sandbox,
}) => {
  await app.open(COMPLETE_ACCOUNT_PAGE, { as: 'newcomer' })
  await app.field('公司名称').fill('小川家庭农场')
  await fillPasswords(app, 'farm#2024pig')
  sandbox.faults.loseAnswer('refreshSession')
  await app.tap('确认')
  await app.expectRoute(SIGN_IN_PAGE)
})

test("the phone's next user gets neither the last one's mall account nor his guided tour", async ({
  app,
  sandbox,
  page,
}) => {
  await app.open('pages/mine/user_info/index')
  const answerMall = sandbox.faults.hold('login/sso-login')
  await app.tap('保存修改')
  await app.expectRoute(HOME_PAGE)
  await signOut(app)
  await signInByPassword(app, 'partner', PASSWORD)
  await app.expectRoute(HOME_PAGE)
  await Promise.all([page.waitForResponse(/login.sso-login/), answerMall()])
  await app.tab('我的').click()
  await expect(app.tab('我的')).toHaveAttribute('aria-selected', 'true')
  expect(await app.stored('UID')).toBe(app.account('partner').id)

  const tour = page.getByRole('dialog', { name: '欢迎使用生产管理模块' })
  await app.open('production/pages/productionpage', { as: 'newadmin' })
  await expect(tour).toBeVisible()
  endSessions(sandbox.world, app.account('newadmin'))
  await app.tap('开始指引', tour)
  await signInByPassword(app, 'demo', PASSWORD)
  await app.expectRoute(HOME_PAGE)
  await expect(app.button(/生产管理/)).toBeVisible()
  await expect(tour).toBeHidden()
})

test('a forgotten password is reset and signs in', async ({ app, sandbox }) => {
  const { phone } = app.account()
  await app.open(SIGN_IN_PAGE, { as: null })
  await app.tap('账号')
  await app.field('账号').fill('demo')
  await app.field('密码').fill('not-the-password')
  await app.tap('忘记密码？')
  await app.tap('重置')
  await app.expectToast('手机号不能为空')
  await app.field('手机号').fill(phone)
  await app.field('验证码').fill('000000')
  await fillPasswords(app, 'brandnew88')
  await app.tap('重置')
  await app.expectToast('验证码错误或已失效')
  await enterSmsCode(app, sandbox, phone)
  await app.doubleTap(app.button('重置'))
  await expect(app.field('账号')).toHaveValue('demo')
  await expect(app.field('密码')).toHaveValue('')
  await signInByPassword(app, 'demo', 'brandnew88')
  await app.expectRoute(HOME_PAGE)
  expect(sandbox.requests('resetPwdByCode')).toHaveLength(2)
  // Nobody has asked to have it remembered.
  await signOut(app)
  await expect(app.field('账号')).toHaveValue('demo')
  await expect(app.field('密码')).toHaveValue('')
})

test('WeChat and Apple: each failure says so, and a stranger completes a new account', async ({
  app,
  sandbox,
}) => {
  await app.phone.set({ osName: 'ios', weChat: 'missing', appleIdentity: '' })
  await app.open(SIGN_IN_PAGE, { as: null })
  await agreement(app).check()
  await app.tap('微信')
  await app.expectToast('调用微信登录失败，请检查手机上是否已安装微信应用')
  await app.tap('ios')
  await app.expectToast('苹果登录失败，请尝试其他登录方式')

  await app.phone.set({ weChat: 'agrees', appleIdentity: 'token' })
  sandbox.faults.refuse('wechat/app/login', '授权被拒绝', { times: 1 })
  await app.tap('ios')
  await app.expectToast('授权被拒绝')
  await expect(app.waiting).toBeHidden()
  await app.tap('微信')
  await app.expectRoute(COMPLETE_ACCOUNT_PAGE)
  // The keyboard's bar was hidden for the sign-in page alone.
  expect(await app.phone.calls('keyboardBar')).toEqual([true, false, true])
  expect(sandbox.requests('wechat/app/login').map(({ body }) => body)).toMatchObject([
    { type: 'ios', unionId: 'token', identityToken: 'token' },
    { type: 'ios_wechat', unionId: 'simulated-union-id', openId: 'simulated-open-id' },
  ])

  await app.field('公司名称').fill('白河家庭农场')
  await fillPasswords(app, 'brandnew88')
  await app.field('手机号').fill('13912345678')
  await enterSmsCode(app, sandbox, '13912345678')
  await app.tap('确认')
  await app.expectRoute(HOME_PAGE)
  expect(sandbox.requests('refreshSession')[0]?.body).toEqual({ type: 'IMPROVEUSERINFO' })
})

test('the slide captcha recovers from a refused picture and passes where the piece fits', async ({
  app,
  sandbox,
  page,
}) => {
  sandbox.faults.refuse('safety/get', '验证码已失效', { code: 6201, times: 1 })
  await app.open('/lab/captcha')
  await app.tap('验证')
  await expect(app.popup.getByRole('status')).toHaveText('验证码已失效')
  await app.tap('换一张', app.popup)
  await expect(app.popup.getByRole('status')).toHaveText('向右滑动完成验证')

  const gap = [...captchas(sandbox.world).values()][0]?.solution[0]?.x ?? 0
  const { x = 0, y = 0 } = (await app.button('滑块').boundingBox()) ?? {}
  await page.mouse.move(x + 20, y + 20)
  await page.mouse.down()
  await page.mouse.move(x + 20 + (gap * 330) / 310, y + 20)
  await page.mouse.up()
  await expect(app.text('已通过')).toBeVisible()
})
