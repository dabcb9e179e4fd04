import { COMPLETE_ACCOUNT_PAGE } from '@/runtime/address'
import { PASSWORD } from '../../sandbox/accounts/directory'
import { sessions } from '../../sandbox/accounts/sessions'
import { expect, test } from '../support'
import { expectSignedOut, signInByPassword } from '../support/sign-on'

test('a link opened while signed out waits for the sign-in, which names its sharer', async ({
  app,
  sandbox,
}) => {
  const query = { note: '甲&乙', sd: '88' }
  await app.open('/lab/a', { as: null, query })
  await signInByPassword(app, 'demo', PASSWORD)
  await app.expectRoute('/lab/a')
  expect(app.query()).toEqual(query)
  expect(sandbox.requests('/sso/user/login')[0]?.body).toMatchObject({ spreadId: '88' })
  expect(await app.stored('loginBackUrl')).toBeNull()
})

test('an expired token is renewed once and silently; an ended session and an incomplete account replace the pages', async ({
  app,
  sandbox,
}) => {
  const openList = () => app.page.evaluate(async () => void (await window.lab.redirectTo('/lab/list')))
  await app.open('/lab/a')

  sessions(sandbox.world).farmTokens.clear()
  await openList()
  await app.tap('点击刷新')
  await expect(app.row('第1行')).toBeVisible()
  expect(sandbox.requests('/api/user/sso-login')).toHaveLength(1)
  await expect(app.dialog).toBeHidden()

  sandbox.faults.refuse('/lab/rows', '请完善账号信息', { code: 2000, times: 1 })
  await openList()
  await app.expectRoute(COMPLETE_ACCOUNT_PAGE)

  sandbox.faults.refuse('/lab/rows', '请重新登录', { code: 501, times: 1 })
  await openList()
  await expectSignedOut(app)
  expect(await app.page.evaluate(() => window.lab.livePaths())).toEqual(['pages/login/login'])
})

test('the permission timer does not wipe the account form that is being filled in', async ({
  app,
  sandbox,
}) => {
  await app.page.clock.install()
  await app.open(COMPLETE_ACCOUNT_PAGE, { as: 'newcomer' })
  const input = app.screen.getByRole('textbox').first()
  await input.fill('138')
  sandbox.faults.refuse('/api/user/perms', '请完善账号信息', { code: 2000 })
  for (let minute = 0; minute < 2; minute++)
    await Promise.all([app.page.waitForResponse(/user\/perms/), app.page.clock.fastForward(60_000)])
  await expect(input).toHaveValue('138')
})
