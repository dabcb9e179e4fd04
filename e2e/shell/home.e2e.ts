import { directory, FARM, PASSWORD } from '../../sandbox/accounts/directory'
import { times } from '../../sandbox/core/helpers'
import { subscriptionOf } from '../../sandbox/shell/modules'
import { expect, test, type App } from '../support'
import { signInByPassword } from '../support/sign-on'

const HOME = 'pages/index/index'
const cellsOf = (app: App) => app.screen.locator('.module-cell')
const cell = (app: App, name: string) =>
  cellsOf(app).filter({ has: app.page.getByText(name, { exact: true }) })
const names = (app: App) => cellsOf(app).locator('b')

test('switching the farm changes the figures and every later request', async ({ app, sandbox }) => {
  await app.open(HOME)
  await expect(cell(app, '生产管理')).toContainText(/\d+存栏头数/)
  const before = await cell(app, '料塔').textContent()

  await app.tap('场地切换')
  await app.tap('青禾一号种猪场')
  await app.expectRoute(HOME)
  expect(sandbox.requests('/api/user/change')).toEqual([])

  await app.tap('场地切换')
  await app.tap('请选择场地')
  await expect(app.popup.getByRole('radio', { name: /分公司/ })).toHaveCount(0)
  await app.popup.getByRole('radio', { name: '青禾二号育肥场' }).click()
  await app.field('请输入场地').fill('白河')
  await expect(app.popup.getByRole('radio')).toHaveCount(1)
  await app.tap('确定', app.popup)
  await app.expectToast('请选择场地')
  await app.popup.getByRole('radio').click()
  sandbox.faults.refuse('/api/user/change', '场地已停用', { times: 1 })
  await app.tap('确定', app.popup)
  await app.expectToast('场地已停用')
  await app.tap('南阳白河养殖场')
  await app.tap('确定', app.popup)

  await app.expectToast('操作成功')
  await expect(app.screen.getByRole('heading', { level: 1 })).toHaveText('南阳白河养殖场')
  await expect(cell(app, '料塔')).not.toHaveText(before ?? '')
  expect(sandbox.requests('/api/menu/my-sub-menu').at(-1)?.headers['pig-farm-id']).toBe(String(FARM.branch))

  await app.tap('场地切换')
  await expect(app.button('南阳白河养殖场')).toHaveAttribute('aria-current', 'true')
  await app.tap('清空')
  await expect(app.text('暂无数据')).toBeVisible()
  await expect(app.button('清空')).toBeHidden()
})

test('a company of 2,000 farms unfolds, is searched and scrolled at once', async ({ app, sandbox }) => {
  const { farms } = directory(sandbox.world)
  const branches = times(2000, (index) => ({ ...farms[0]!, id: 5000 + index, name: `分场${index + 1}` }))
  farms.push(...branches)
  app.account().farmIds.push(...branches.map(({ id }) => id))
  await app.open('pages/home/site-list/site-list')
  await app.tap('请选择场地')
  const lines = app.popup.getByRole('treeitem')
  const expectFewLines = async () => expect(await lines.count()).toBeLessThan(60)

  await app.tap('收起青禾牧业有限公司', app.popup)
  await expect(lines).toHaveCount(1)
  await app.tap('展开青禾牧业有限公司', app.popup)
  await expect(app.popup.getByRole('treeitem', { name: '分场10', exact: true })).toBeVisible()
  await expectFewLines()
  await app.field('请输入场地').fill('分场1999')
  await expect(lines).toHaveCount(2)
  await app.field('请输入场地').fill('')
  await expect(app.popup.getByRole('treeitem', { name: '分场10', exact: true })).toBeVisible()
  await expectFewLines()

  const last = app.popup.getByRole('radio', { name: '分场2000' })
  await lines.first().evaluate((line) => line.closest('.body')?.scrollTo(0, 1e6))
  await last.click()
  await expect(last).toBeChecked()
  await app.tap('确定', app.popup)
  await app.expectToast('操作成功')
  expect(sandbox.requests('/api/user/change')[0]?.query).toMatchObject({ farmId: '6999' })
})

test('the customer firm searches for farms, and is asked for the kind of feeder', async ({
  app,
  sandbox,
}) => {
  await app.open(HOME, { as: 'partner' })
  await cell(app, '饲喂器').click()
  await expect(app.button('配怀舍', app.popup)).toBeVisible()
  await app.tap('关闭', app.popup)

  await app.tap('场地切换')
  const release = sandbox.faults.hold('/api/user/companyAndFarms')
  await app.field('搜索场地').fill('青禾')
  await expect.poll(() => sandbox.requests('/api/user/companyAndFarms')).toHaveLength(1)
  await app.field('搜索场地').fill('丰泽')
  await expect(app.button('丰泽示范猪场')).toBeVisible()
  const late = app.page.waitForEvent('requestfinished')
  release()
  await late
  await expect(app.button('丰泽示范猪场')).toBeVisible()

  sandbox.faults.refuse('/api/user/companyAndFarms', '忙', { times: 1 })
  await app.field('搜索场地').fill('示范')
  await app.tap('点击刷新')
  await expect(app.button('丰泽示范猪场')).toBeVisible()
  expect(sandbox.requests('/api/farm/v1/tree')).toEqual([])
})

test('modules are subscribed, ordered and removed; one without a grant refuses', async ({ app, sandbox }) => {
  const { mouse } = app.page
  await app.open(HOME, { as: 'worker' })
  await expect(names(app)).toHaveText(['生产管理', '料塔', '筒仓', '商城'])
  await expect(app.button('新手指引')).toBeHidden()
  await cell(app, '筒仓').click()
  await expect(app.dialog).toContainText('暂无使用权限，请联系管理员')
  await app.answerDialog()

  await app.tap(/添加模块/)
  await app.screen.getByRole('checkbox', { name: '商城' }).click()
  await app.expectToast('该模块不允许被取消订阅')
  const feedOrders = app.screen.getByRole('checkbox', { name: '料单管理' })
  await feedOrders.click()
  sandbox.faults.answer('/api/menu/change-sub-menu', 'Bad Gateway', { times: 1 })
  await app.tap('确定')
  await app.expectToast(/网络|系统/)
  await expect(feedOrders).toBeChecked()
  await app.doubleTap(app.button('确定'))
  await expect(names(app)).toHaveText(['生产管理', '料塔', '筒仓', '商城', '料单管理'])
  const chosen = ['1', '33', '11', '112', '116']
  expect(sandbox.requests('/api/menu/change-sub-menu').map(({ body }) => body)).toEqual([chosen, chosen])

  await app.open('pages/home/sort/sort', { as: 'worker' })
  sandbox.faults.refuse('/api/menu/saveOrderNum', '请稍后再试', { times: 1 })
  await app.tap('保存')
  await app.expectToast('请稍后再试')
  await app.row('料塔').hover()
  await mouse.down()
  await expect(app.row('料塔')).toHaveClass(/sortable-chosen/)
  const first = (await app.rows.first().boundingBox())!
  await mouse.move(first.x + first.width / 2, first.y + 8, { steps: 8 })
  await expect(app.rows.first()).toHaveText('料塔')
  await mouse.up()
  await app.systemBack()
  await expect(app.dialog).toContainText('您有未保存的数据')
  await app.answerDialog('取消')
  await app.tap('保存')
  await expect(names(app)).toHaveText(['料塔', '生产管理', '筒仓', '商城', '料单管理'])
  expect(sandbox.requests('/api/menu/saveOrderNum').map(({ body }) => body)).toEqual([
    [33, 11, 112, 1, 116],
    [11, 33, 112, 1, 116],
  ])

  const removeSilos = async () => {
    await cell(app, '筒仓').hover()
    await mouse.down()
    await expect(app.dialog).toContainText('确定要删除吗?')
    await mouse.up()
    await app.answerDialog()
  }
  sandbox.faults.refuse('/api/menu/change-sub-menu', '请稍后再试', { times: 1 })
  await removeSilos()
  await expect(app.dialog).toContainText('请稍后再试')
  await app.answerDialog()
  await removeSilos()
  await expect(names(app)).toHaveText(['料塔', '生产管理', '商城', '料单管理'])
  expect(subscriptionOf(sandbox.world, app.account('worker')).subscribed).toEqual([11, 33, 1, 116])
})

test('the phone is registered for notifications, and a tapped fault opens its page', async ({
  app,
  sandbox,
}) => {
  await app.phone.set({ notificationsPermission: 'denied' })
  await app.open(HOME)
  await app.answerDialog('同意')
  await expect.poll(() => app.phone.calls('openSettings')).toEqual(['notifications'])
  expect(await app.phone.calls('startPush')).toEqual([false])
  await expect.poll(() => sandbox.requests('PUT /api/push/rid/simulated-phone')).toHaveLength(1)

  await app.phone.emit('notification', { opened: false, extras: { messageType: 'TowerErrorWarning' } })
  await app.phone.emit('notification', { opened: true, extras: { messageType: 'SkelvoTowerErrorWarning' } })
  await app.expectRoute('tower/pages/fault-warning/fault-warning')
  await expect.poll(app.query).toEqual({ scene: '10' })
})

test.describe('on a desktop', () => {
  test.use({ viewport: { width: 1280, height: 720 }, hasTouch: false, isMobile: false })

  test('the mouse pulls the grid down without opening the module under it', async ({ app, sandbox }) => {
    const { mouse } = app.page
    await app.open(HOME)
    await cell(app, '料塔').hover()
    const { x, y, width } = (await cell(app, '料塔').boundingBox())!
    await mouse.down()
    await mouse.move(x + width / 2, y + 140, { steps: 10 })
    await mouse.up()
    await expect.poll(() => sandbox.requests('/api/menu/my-sub-menu')).toHaveLength(2)
    await cell(app, '生产管理').click()
    await app.expectRoute('production/pages/productionpage')
  })

  test('the mouse leads through the tour that follows a sign-in', async ({ app }) => {
    await app.open('/pages/login/login', { as: null })
    await signInByPassword(app, 'newadmin', PASSWORD)
    const bubble = app.page.locator('.tour-bubble')
    await app.tap('下一步', bubble)
    await expect(bubble).toContainText('1、智慧猪场')
  })
})
