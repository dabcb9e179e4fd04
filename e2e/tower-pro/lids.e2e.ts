import { directory, FARM } from '../../sandbox/accounts/directory'
import { byId } from '../../sandbox/core/helpers'
import { advance, endRun, sendRefresh, startRun } from '../../sandbox/tower-pro/device'
import { BEFORE_OPENING, proTowerById, proTowers } from '../../sandbox/tower-pro/towers'
import { expect, test, type Sandbox } from '../support'
import { answer, lastSent, sent, tick } from '../tower/steps'
import { LIST, openDetail } from './steps'

const OPEN_TEXT = '盖子已打开，您现在可以加料了！'
const NOT_SENT = '您中途离开过，指令未发送，请重新操作'
const FAR = { position: { latitude: 32.9102, longitude: 112.3368 } }
const NEAR = { position: { latitude: 32.9021, longitude: 112.3368 } }

const commands = (sandbox: Sandbox) =>
  sent(sandbox, '/api/towerPro/closeOrOpenCover').map(({ status }) => status)
const starts = (sandbox: Sandbox) => sent(sandbox, 'measureBeforeOpenCover/start')
const limitRange = ({ world }: Sandbox) =>
  Object.assign(byId(directory(world).farms, FARM.breeding), { scopeLimit: 1, distance: 200 })

test('a command goes to the device that the tower has now', async ({ app, sandbox }) => {
  const tower = await openDetail(app, sandbox, 1101)
  const other = proTowerById(sandbox.world, 1102)
  await expect(app.screen.getByRole('group', { name: '盖子' })).toHaveText('关闭')
  ;[tower.deviceNo, other.deviceNo] = [other.deviceNo, tower.deviceNo]
  const answerReload = sandbox.faults.hold('/api/towerPro/detail')
  await app.phone.lock()
  await app.phone.unlock()
  await app.tap('开关盖')
  answerReload()
  await app.expectRoute('/feed-tower-pro/pages/switch-cover/switch-cover-copy')
  expect(app.query()).toMatchObject({ towerId: '1101', deviceNo: tower.deviceNo })
  ;[tower.deviceNo, other.deviceNo] = [other.deviceNo, tower.deviceNo]
  await app.tap('开盖')
  await app.expectToast('料塔的设备已更换，请返回后重新进入')
  expect(starts(sandbox)).toEqual([])
})

test('a lid opens after its measurement, closes, is stopped, and the history tells of it', async ({
  app,
  sandbox,
}) => {
  const tower = await openDetail(app, sandbox, 1101)
  await expect(app.screen.getByRole('group', { name: '盖子' })).toHaveText('关闭')
  await app.tap('开关盖')
  await app.doubleTap(app.button('开盖'))
  await expect(app.button('设备启动中')).toBeDisabled()
  expect(starts(sandbox)).toEqual([{ deviceNo: tower.deviceNo }])
  for (const text of ['运行中', '正在开盖中…', OPEN_TEXT]) {
    advance(sandbox.world, tower)
    await expect(app.text(text)).toBeVisible()
  }

  // The stop is pressed with the closing's notice still standing.
  await app.doubleTap(app.button('关盖'))
  await expect(app.dialog).toContainText('指令已发送')
  await app.button('急停').click({ force: true })
  await expect(app.text('紧急停止关盖，并开盖…')).toBeVisible()
  expect(commands(sandbox)).toEqual(['CLOSE', 'STOP'])
  await answer(app, '指令已发送')

  await app.tap('开关盖记录')
  await expect(app.rows.nth(2)).toContainText('开盖')
  expect(lastSent(sandbox, 'cover-page')?.query).toEqual({
    towerId: '1101',
    startTime: '',
    endTime: '',
    pageNum: '1',
    pageSize: '20',
  })
  await app.tap('筛选')
  await app.popup.getByText('急停').click()
  await app.tap('确定', app.popup)
  await expect(app.rows).toHaveText([/急停/, /急停/])
  await app.tap('筛选')
  await app.popup.getByText('关盖').click()
  await app.tap('确定', app.popup)
  await expect.poll(() => lastSent(sandbox, 'cover-page')?.query.operate).toBe('0')
})

test('closing waits for the farm’s range, and the stop waits for nothing', async ({ app, sandbox }) => {
  limitRange(sandbox)
  await app.phone.set(FAR)
  await openDetail(app, sandbox, 1105)
  const releaseFarm = sandbox.faults.hold('GET /api/farm/1')
  await app.tap('开关盖')
  await app.tap('关盖')
  await expect(app.waiting).toBeVisible()
  releaseFarm()
  await app.answerDialog('同意')
  await expect(app.popup).toContainText('当前距离开盖范围较远')
  await app.tap('取消', app.popup)
  await app.phone.set({ position: null })
  await app.tap('关盖')
  await answer(app, '未能获取位置，请到空旷处重试')
  await app.phone.set({ locationPermission: 'undecided' })
  await app.tap('关盖')
  await app.answerDialog('同意')
  await answer(app, '使用此功能需要开启定位权限')
  await app.phone.set({ locationPermission: 'granted' })
  expect(commands(sandbox)).toEqual([])

  await app.phone.set(NEAR)
  sandbox.faults.hold('/api/towerPro/closeOrOpenCover')
  await app.tap('关盖')
  await expect.poll(() => commands(sandbox)).toEqual(['CLOSE'])
  proTowerById(sandbox.world, 1105).lid = 'CLOSING'
  await expect(app.waiting).toBeVisible()
  await app.button('急停').click({ force: true })
  await expect.poll(() => commands(sandbox)).toEqual(['CLOSE', 'STOP'])
  expect(starts(sandbox)).toEqual([])
})

test('a stop that fails is not hidden behind the answer to the closing', async ({ app, sandbox }) => {
  const path = '/api/towerPro/closeOrOpenCover'
  await openDetail(app, sandbox, 1105)
  await app.tap('开关盖')
  await app.tap('关盖')
  await expect(app.dialog).toContainText('指令已发送')
  sandbox.faults.refuse(path, '网关繁忙', { times: 1 })
  await app.button('急停').click({ force: true })
  await answer(app, '网关繁忙')
  await app.tap('急停')
  await answer(app, '指令已发送')

  advance(sandbox.world, proTowerById(sandbox.world, 1105))
  const answerClosing = sandbox.faults.hold(path)
  await app.tap('关盖')
  await expect(app.button('急停')).toBeVisible()
  sandbox.faults.refuse(path, '网关繁忙', { times: 1 })
  await app.button('急停').click({ force: true })
  await answer(app, '网关繁忙')
  answerClosing()
  await expect(app.waiting).toBeHidden()
  await expect(app.dialog).toBeHidden()

  let sendStop = () => {}
  const isSent = new Promise<void>((resolve) => (sendStop = resolve))
  await app.page.route(/closeOrOpenCover/, (route) => isSent.then(() => route.continue()), { times: 1 })
  await app.tap('急停')
  await expect(app.text('急停指令发送中…')).toBeVisible()
  sandbox.faults.refuse(path, '网关繁忙', { times: 1 })
  await app.tap('急停')
  await expect(app.dialog).toContainText('网关繁忙')
  sendStop()
  await expect(app.dialog).toContainText('指令已发送')
})

test('no command goes out without the farm’s answer, or once the page is left or locked', async ({
  app,
  sandbox,
}) => {
  await openDetail(app, sandbox, 1105)
  sandbox.faults.refuse('/api/user/farm/1', '场地服务繁忙', { times: 2 })
  await app.tap('开关盖')
  await app.tap('关盖')
  await app.expectToast('场地服务繁忙')

  // Whoever leaves while the device is looked up waits for no answer of the farm on the page beneath.
  const answerDevice = sandbox.faults.hold('/api/towerPro/detail')
  const answerFarm = sandbox.faults.hold('/api/user/farm/1')
  await app.tap('关盖')
  await expect(app.waiting).toBeVisible()
  await app.systemBack()
  await expect(app.button('开关盖')).toBeVisible()
  answerDevice()
  await app.expectToast(NOT_SENT)
  await expect(app.waiting).toBeHidden()
  answerFarm()

  const releaseFarm = sandbox.faults.hold('GET /api/farm/1')
  await app.tap('开关盖')
  await app.tap('关盖')
  await expect(app.waiting).toBeVisible()
  await app.phone.lock()
  await app.phone.unlock()
  releaseFarm()
  await answer(app, NOT_SENT)
  await expect(app.text(OPEN_TEXT)).toBeVisible()
  expect(commands(sandbox)).toEqual([])
})

test('a measurement hands a lid’s run over once, and its failure can be overridden', async ({
  app,
  sandbox,
}) => {
  const { world, broker } = sandbox
  limitRange(sandbox)
  await app.phone.set(FAR)
  const tower = await openDetail(app, sandbox, 1101)
  await app.tap('余料测量')
  await expect(app.text('测量成功')).toBeVisible()
  await app.phone.lock()
  broker.mute()
  startRun(world, tower, BEFORE_OPENING)
  await app.phone.unlock()
  await app.expectRoute('/feed-tower-pro/pages/switch-cover/switch-cover')
  const reads = () => sent(sandbox, 'towerPro/measure/info').length
  await expect(app.button('设备启动中')).toBeVisible()
  const before = reads()
  await app.back()
  await expect.poll(reads).toBe(before + 1)
  await app.back()

  await app.tap('开关盖')
  await expect(app.button('设备启动中')).toBeVisible()
  endRun(world, tower, 'exception', '粉尘过大')
  await app.phone.lock()
  await app.phone.unlock()
  await expect(app.text('开盖前扫描失败，请重新扫描!')).toBeVisible()
  await app.tap('强制开盖')
  await answer(app, '指令已发送')
  expect(commands(sandbox)).toEqual(['OPEN'])
})

test('an offline tower offers no button but the stop of a closing lid', async ({ app, sandbox }) => {
  const tower = await openDetail(app, sandbox, 1105)
  await app.tap('开关盖')
  await expect(app.button('关盖')).toBeVisible()
  await expect(app.text('加载中…')).toBeHidden()
  tower.online = false
  sendRefresh(sandbox.world, tower)
  await expect(app.text('设备离线')).toBeVisible()
  await expect(app.button('关盖')).toBeHidden()

  tower.online = true
  tower.lid = 'CLOSING'
  sendRefresh(sandbox.world, tower)
  await expect(app.text('正在关盖中…')).toBeVisible()
  tower.online = false
  sendRefresh(sandbox.world, tower)
  await expect(app.text('设备离线')).toBeVisible()
  await expect(app.button('急停')).toBeEnabled()
})

test('only the ticked lid opens, on the tower that it was ticked for', async ({ app, sandbox }) => {
  const listed = [1101, 1102].map((id) => ({ name: `塔${id}`, deviceNo: `LP2600${id}` }))
  sandbox.faults.succeed('listByCoverStatus', listed)
  await app.open(LIST)
  await app.tap('批量开盖')
  await tick(app, '塔1101').click()
  // Whoever starts afresh must not open a lid that he no longer thinks of.
  await app.pullDown()
  await expect(tick(app, '塔1101')).not.toBeChecked()
  await tick(app, '塔1102').click()
  listed[1]!.name = '塔1103'
  await app.tap('批量开盖')
  await app.expectToast('内容已更新，请再点一次')
  await expect(tick(app, '塔1103')).not.toBeChecked()
  await tick(app, '塔1103').click()
  await app.tap('批量开盖')
  await app.expectRoute(LIST)
  expect(sent(sandbox, 'batchCloseOrOpenCover')).toEqual([{ status: 'OPEN', deviceNos: 'LP26001102' }])
})

test('lids open together only within the farm’s range', async ({ app, sandbox }) => {
  limitRange(sandbox)
  for (const tower of proTowers(sandbox.world)) tower.stepwise = true
  await app.phone.set(FAR)
  await app.open(LIST)
  await app.tap('批量开盖')
  await expect(tick(app, '全选')).toBeVisible()
  await app.tap('批量开盖')
  await answer(app, '请选择料塔')
  await tick(app, '全选').click()
  await app.tap('批量开盖')
  await app.answerDialog('同意')
  await app.tap('确定', app.popup)
  await expect(app.text('请移动至开关盖范围内')).toBeVisible()
  await expect(app.screen.locator('.map-range')).toBeVisible()
  expect(sent(sandbox, 'batchCloseOrOpenCover')).toEqual([])

  await app.back()
  await app.phone.set(NEAR)
  await tick(app, '东区分娩2号塔').click()
  sandbox.faults.refuse('batchCloseOrOpenCover', '网关繁忙', { times: 1 })
  await app.tap('批量开盖')
  await app.expectToast('网关繁忙')
  await app.doubleTap(app.button('批量开盖'))
  await app.expectRoute(LIST)
  const command = { status: 'OPEN', deviceNos: 'LP26001101,LP26001102,LP26001103,LP26001107' }
  expect(sent(sandbox, 'batchCloseOrOpenCover')).toEqual([command, command])

  for (const tower of proTowers(sandbox.world)) advance(sandbox.world, tower)
  await app.tap('批量关盖')
  await expect(tick(app, '东区妊娠1号塔')).toBeVisible()
  await expect(tick(app, '东区分娩2号塔')).toBeHidden()
})

test('a closing asked for anew on the same page takes the place of the one that was left', async ({
  app,
  sandbox,
}) => {
  await openDetail(app, sandbox, 1105)
  const path = '/api/user/farm/1'
  const release = sandbox.faults.hold(path, { times: Infinity })
  // So the closing has to ask for the farm itself, which shows how far it has got.
  sandbox.faults.refuse(path, '场地服务繁忙', { times: 1 })
  await app.tap('开关盖')
  await app.tap('关盖')
  await expect.poll(() => sandbox.requests(path)).toHaveLength(2)
  await app.systemBack()
  await app.tap('开关盖')
  await app.tap('关盖')
  await expect(app.waiting).toBeVisible()
  release()
  await expect(app.dialog).toContainText('指令已发送')
  expect(await app.toast.count()).toBe(0)
  expect(commands(sandbox)).toEqual(['CLOSE'])
})
