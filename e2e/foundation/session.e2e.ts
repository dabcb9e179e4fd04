import { COMPLETE_ACCOUNT_PAGE, HOME_PAGE } from '@/runtime/address'
import { FARM, PASSWORD } from '../../sandbox/accounts/directory'
import { endSessions, sessions } from '../../sandbox/accounts/sessions'
import { tapChip } from '../production/steps'
import { expect, test } from '../support'
import { App } from '../support/app'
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

test('an app that starts at a page of an ended session opens the sign-in page', async ({ app, sandbox }) => {
  sandbox.faults.refuse(/GET .*api.pig-breeding/, '请重新登录', { code: 501 })
  await app.open('/production/pages/workbench/breeding_pig/information_edit', { query: { id: 1 } })
  await expectSignedOut(app)
  await expect(app.waiting).toBeHidden()
})

async function fillHouseForm(app: App) {
  await app.open('/production/pages/workbench/house_manage/add')
  await tapChip(app, '单个创建')
  await app.field('栋舍名称：').fill('隔离舍')
  await app.choose('栋舍类型：', '混合舍')
  await tapChip(app, '栏号模式(1、2、3...)')
  await app.field('总栏数：').fill('12')
}

test('a user whose session ends during a save is told not to take it for done', async ({ app, sandbox }) => {
  sandbox.faults.refuse('POST /api/house', '请重新登录', { code: 501 })
  await fillHouseForm(app)
  await app.tap('保存')
  await expectSignedOut(app)
  await expect(app.dialog).toContainText('刚才的操作可能没有完成')
  await app.answerDialog()
  await expect(app.dialog).toBeHidden()

  // A fattening farm's dashboard, beneath the form, reads again as its user is forgotten.
  app.account().currentFarmId = FARM.fattening
  await app.open('/production/pages/productionpage')
  await app.tab('工作台').click()
  await app.tap('备忘录')
  await app.tap('新增')
  await app.field('事件记录').fill('风机异响')
  // Or the report of the page just left could end the session before the save does.
  sandbox.faults.succeed('/api/page-visit-duration/save', null)
  endSessions(sandbox.world, app.account())
  const release = sandbox.faults.hold('/api/home/task')
  const late = app.page.waitForResponse(/home\/task/)
  await app.tap('完成')
  await expect(app.dialog).toContainText('刚才的操作可能没有完成')
  release()
  await (await late).finished()
  await app.page.waitForTimeout(300)
  await app.answerDialog()
})

test('a renewed sign-in never moves an open form to another farm', async ({ app, sandbox }) => {
  const houses = () => sandbox.requests('POST /api/house').map(({ headers }) => headers['pig-farm-id'])
  const switchElsewhere = () => {
    app.account().currentFarmId = FARM.fattening
    sessions(sandbox.world).farmTokens.clear()
  }
  await fillHouseForm(app)

  switchElsewhere()
  await app.tap('保存')
  await expect(app.dialog).toContainText('登录状态已过期')
  await app.answerDialog()
  expect(app.account().currentFarmId).toBe(FARM.breeding)
  switchElsewhere()
  const reconnect = sandbox.faults.disconnect('/api/user/change')
  await app.tap('保存')
  await expect(app.dialog).toContainText('登录状态已过期')
  await app.answerDialog()
  reconnect()
  switchElsewhere()
  sandbox.faults.refuse('/api/user/change', '没有该场地的权限', { times: 1 })
  await app.tap('保存')
  await expect(app.dialog).toContainText('已由“青禾一号种猪场”切换为“青禾二号育肥场”')
  await app.answerDialog('我已知晓')
  await app.expectRoute(HOME_PAGE)
  await expect(app.screen.getByRole('heading', { level: 1 })).toHaveText('青禾二号育肥场')
  expect(houses()).toEqual(['1', '1', '1'])
})

test('a tab leaves its pages when somebody else signs in beside it', async ({ app, sandbox, context }) => {
  await app.open('/lab/a')
  const other = new App(await context.newPage(), sandbox)
  await other.open(HOME_PAGE, { as: 'worker' })

  await expect(app.dialog).toContainText('已在其他窗口登录了其他账号')
  await app.answerDialog('我已知晓')
  await app.expectRoute(HOME_PAGE)
  await expect.poll(() => sandbox.requests('/api/menu/my-sub-menu').length).toBeGreaterThan(1)
  const [first, second] = sandbox.requests('/api/menu/my-sub-menu').map(({ headers }) => headers)
  expect([first?.sessionid, first?.token]).toEqual([second?.sessionid, second?.token])
  expect(other.errors).toEqual([])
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
