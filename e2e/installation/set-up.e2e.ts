import { towerById, towerRecord } from '../../sandbox/tower/towers'
import { expect, test, type App } from '../support'
import { allowSearch, choose, DISCOVERY, joinWifi, sent, setUpDevice } from './steps'

const TOWERS = '/tower/pages/tower/tower'
const SILOS = '/feed-silo/pages/feed-silo/feed-silo'
const NETWORK_MODE = '/connect_device/pages/connect_net_newmode_page'
const CONNECT_NET = '/connect_device/pages/connect-net'
const GET_NUMBER = '{"get":"deviceid"}'
const ACKNOWLEDGEMENT = '{"receive":"success"}'

const frames = (app: App) => app.phone.calls('bluetoothWrite')
const scanRow = (app: App) => app.button(/点击附近扫描WIFI/)

async function expectAlert(app: App, text: string, button?: string) {
  await expect(app.dialog).toContainText(text)
  await expect(app.waiting).toBeHidden()
  await app.answerDialog(button)
}

test.beforeEach(({ page }) => page.clock.install())

test('a new tower joins the Wi-Fi, is named, and stands in the list', async ({ app, sandbox, page }) => {
  await app.open(TOWERS)
  await app.tap('新增设备')
  await choose(app, '新版')
  await app.tap('确定')
  await app.choose('默认联网方式：', 'WIFI')
  await scanRow(app).click()
  await allowSearch(app)
  await expect(app.rows).toHaveText(['TP-LINK_5F2A', '青禾一场料塔区', 'Qinghe-Office'])
  await expect(scanRow(app)).toContainText(/\d\d秒后可以再次刷新/)
  await scanRow(app).click()
  expect(await app.phone.calls('wifiScan')).toHaveLength(1)

  await app.tap('青禾一场料塔区')
  await expect(app.field('WIFI密码')).toHaveAttribute('type', 'password')
  await app.field('WIFI密码').fill('short')
  await app.tap('确定', app.popup)
  await app.expectToast('WIFI密码长度不能小于8位')
  await app.tap('取消', app.popup)
  await joinWifi(app, '青禾一场料塔区', 'pig&#%="2026')
  expect(page.url()).not.toContain('pig')
  await expect(app.rows).toHaveText([/A_QV_9002\s*距离最近/, 'A_QV_9003', 'A_QV_0101'])

  const unmute = sandbox.broker.mute()
  await setUpDevice(app, 'A_QV_9002')
  expect(await frames(app)).toEqual([
    '{"command":"set mode","value":"2","state":"1"}',
    '+DATA:34,{"ssid":"青禾一场料塔区","pwd":"pig&#%=\\"2026"}',
    GET_NUMBER,
    ACKNOWLEDGEMENT,
  ])
  expect(await app.phone.calls('bluetoothDisconnect')).toHaveLength(1)
  await expect.poll(sandbox.broker.topics).toContain('/tower/LT26009002/STATUS')
  await expect(app.text('网络连接中...')).toBeVisible()
  unmute()
  await expect(app.text('网络连接成功')).toBeVisible()
  expect(sent(sandbox, 'tower/chooseNetMode')).toEqual([{ deviceNo: 'LT26009002', netMode: '2' }])

  await app.tap('绑定')
  await app.expectToast('请输入名称！')
  await app.type('料塔名称', '妊娠1号塔')
  await app.tap('绑定')
  await app.expectToast('料塔名称已存在')
  await app.type('料塔名称', '东区配怀舍一号塔西')
  await app.doubleTap(app.button('绑定'))
  await expect(app.screen).toContainText(/请将当前设备安装在\s*东区配怀舍一号塔\s*上/)
  await expect(app.screen).toContainText('时间点3:18:00')
  await app.back()
  await app.tap('绑定')
  await app.tap('完成')
  expect(sent(sandbox, 'tower/bind').slice(1)).toEqual([
    { deviceNo: 'LT26009002', towerName: '东区配怀舍一号塔' },
  ])
  await app.expectRoute(TOWERS)
  await expect(app.text('东区配怀舍一号塔')).toBeVisible()
})

test('an old device is bound to a tower from its detail page', async ({ app, sandbox }) => {
  const detail = '/tower/pages/tower-detail/detail'
  await app.open(detail, { handed: { data: towerRecord(sandbox.world, towerById(sandbox.world, 108)) } })
  await app.tap('余料测量')
  await app.tap('去绑定')
  await choose(app, '旧版')
  await app.tap('确定')
  await allowSearch(app)
  const answer = sandbox.faults.hold('tower/bind')
  await setUpDevice(app, 'QRV_9001')
  expect(await frames(app)).toEqual([GET_NUMBER, ACKNOWLEDGEMENT])
  await expect.poll(() => sent(sandbox, 'tower/bind')).toEqual([{ deviceNo: 'LT24009001', towerId: '108' }])
  await app.systemBack()
  await expect(app.text('设备绑定中...')).toBeVisible()
  answer()
  await expect(app.text('设备绑定成功')).toBeVisible()
  await expect(app.text('备用料塔')).toBeVisible()
  await app.tap('完成')
  await app.expectRoute(detail)
  await app.tap('余料测量')
  await app.expectRoute('/tower/pages/feed-residue-measure/feed-residue-measure')
})

test('a silo’s device is bound after a retry, and its heating switched on', async ({ app, sandbox }) => {
  await app.open(SILOS)
  await app.scrollUntil(app.row('备用筒仓'))
  await app.tap(/绑定/, app.row('备用筒仓'))
  await app.tap('确定')
  await allowSearch(app)
  sandbox.faults.refuse('granary/chooseNetMode', '设备忙', { times: 1 })
  await setUpDevice(app, 'G_QV_9021')
  await expectAlert(app, '网络模式设置失败，是否重试？')
  await expect(app.text('设备绑定中...')).toBeVisible()
  await expect(app.text('备用筒仓')).toBeVisible()
  const mode = { deviceNo: 'TC26009021', netMode: '1' }
  expect(sent(sandbox, 'granary/chooseNetMode')).toEqual([mode, mode])
  expect(sent(sandbox, 'granary/bind')).toEqual([{ deviceNo: 'TC26009021', towerId: '2106', hotModule: '0' }])

  const heating = app.screen.getByRole('switch', { name: '是否有加热模块' })
  sandbox.faults.refuse('saveHotModule', '保存失败', { times: 1 })
  await app.doubleTap(heating)
  await app.expectToast('保存失败')
  await expect(heating).not.toBeChecked()
  await app.doubleTap(heating)
  await expect(heating).toBeChecked()
  expect(sent(sandbox, 'saveHotModule')).toEqual(Array(2).fill({ towerId: '2106', hotModule: '1' }))
  // The set-up beneath was for this silo, and is over.
  await app.back()
  await app.expectRoute(SILOS)
  await app.scrollUntil(app.row('备用筒仓'))
  await expect(app.button(/绑定/, app.row('备用筒仓'))).toBeHidden()
})

test('a device whose binding went unanswered is found bound, here and in the list', async ({
  app,
  sandbox,
}) => {
  await app.open(SILOS)
  const row = app.row('备用筒仓')
  await app.scrollUntil(row)
  await app.tap(/绑定/, row)
  await app.tap('确定')
  await allowSearch(app)
  sandbox.faults.loseAnswer('granary/bind')
  await setUpDevice(app, 'G_QV_9021')
  await expectAlert(app, '本次操作可能已经成功', '知道了')
  await app.tap('重新绑定')
  await expect(app.text('备用筒仓')).toBeVisible()
  expect(sent(sandbox, 'granary/bind')).toHaveLength(1)
  // Nothing is left in doubt for the device's next binding.
  expect(await app.stored('inDoubt')).toEqual({})
  await app.tap('完成')
  await app.expectRoute(SILOS)
  await app.scrollUntil(row)
  await expect(app.button(/绑定/, row)).toBeHidden()
})

test('changing a tower’s network tells the platform, and goes back', async ({ app, sandbox }) => {
  const basicInfo = '/tower/pages/tower-detail/basic-info'
  await app.open(basicInfo, { handed: { towerId: 101, deviceNo: 'LT26000101', network: '强' } })
  await app.tap('联网模式')
  await scanRow(app).click()
  await allowSearch(app)
  await joinWifi(app, 'Qinghe-Office', '12345678')
  await setUpDevice(app, 'A_QV_0101', app.button('扫灰'))
  await app.expectRoute(basicInfo)
  expect((await frames(app))[0]).toBe('{"command":"set mode","value":"2","state":"2"}')
  expect(towerById(sandbox.world, 101).netMode).toBe(2)

  await app.tap('联网模式')
  await app.tap('确定')
  await setUpDevice(app, 'A_QV_9002', app.dialog)
  await expectAlert(app, '已设置的是设备LT26009002，不是本料塔的设备LT26000101')
  await app.expectRoute(basicInfo)
})

test('a lidded tower set up from the factory’s list returns to that list', async ({ app, sandbox }) => {
  const qualityList = '/tools/pages/tower-pro/quality-testing/index'
  await app.open(qualityList)
  await app.tap('添加设备')
  await app.expectRoute(NETWORK_MODE)
  expect(app.query()).toEqual({ deviceType: 'tower_pro', deviceSource: '2' })
  await app.tap('确定')
  await allowSearch(app)
  await setUpDevice(app, 'T_WG_9012')
  await app.type('料塔名称', '样机')
  await app.tap('绑定')
  const pushRod = app.screen.getByRole('switch', { name: '设备是否有自动推杆' })
  await expect(pushRod).toBeChecked()
  expect(sent(sandbox, 'towerPro/bind')).toEqual([{ deviceNo: 'LP26009012', towerName: '样机', cover: '1' }])
  await pushRod.click()
  await expect(pushRod).not.toBeChecked()
  expect(sent(sandbox, 'saveCover')).toMatchObject([{ cover: '0' }])
  await app.tap('完成')
  await app.expectRoute(qualityList)
})

test('each way a device fails is told once, and it can be tried again', async ({ app, page }) => {
  await app.phone.set({ osName: 'ios', wifiPassword: 'the-right-one' })
  await app.open(NETWORK_MODE, { handed: { deviceType: 'feed_silo', netMode: 1 } })
  await scanRow(app).click()
  await expect(app.rows).toHaveText(['Qinghe-Office'])
  await joinWifi(app, 'Qinghe-Office', 'a-wrong-one')
  for (const [deviceFault, alert] of [
    ['refuses', '连接失败！'],
    ['failsWrites', '设备蓝牙连接失败，请重试'],
    ['silent', '设备蓝牙连接失败，请重试'],
    ['', '请输入正确的Wifi密码'],
  ] as const) {
    await app.phone.set({ deviceFault })
    await setUpDevice(app, 'G_QV_9021', app.dialog)
    await expectAlert(app, alert)
    await page.clock.fastForward(40_000)
    await expect(app.dialog).toBeHidden()
  }

  await app.row('G_QV_9021').getByRole('button').click()
  await expect(app.waiting).toContainText('正在连接中...')
  const written = await frames(app)
  await app.systemBack()
  await app.expectRoute(NETWORK_MODE)
  await page.clock.runFor(10_000)
  expect(await frames(app)).toEqual(written)
  expect(await app.phone.calls('bluetoothDisconnect')).toHaveLength(4)
  expect((await app.phone.calls('bluetoothScan')).at(-1)).toBe('stop')
})

test('an iPhone that names no network leads to the settings, and can then scan at once', async ({ app }) => {
  await app.phone.set({ osName: 'ios', locationPermission: 'denied', connectedWifi: null })
  await app.open(NETWORK_MODE, { handed: { deviceType: 'tower_new', netMode: 1 } })
  await scanRow(app).click()
  await app.answerDialog('立即前往')
  await app.phone.set({ locationPermission: 'granted' })
  await scanRow(app).click()
  await expect.poll(() => app.phone.calls('openSettings')).toEqual(['app', 'wifi'])
  for (const connectedWifi of ['Qinghe-Office', '青禾一场料塔区']) {
    await app.phone.set({ connectedWifi })
    await scanRow(app).click()
    await expect(app.rows).toHaveText([connectedWifi])
  }
})

test('Android says why it finds no network, and can then scan at once', async ({ app }) => {
  await app.phone.set({ locationPermission: 'undecided', connectedWifi: null, wifiNetworks: [] })
  await app.open(NETWORK_MODE, { handed: { deviceType: 'tower_new', netMode: 1 } })
  await scanRow(app).click()
  await allowSearch(app)
  await app.expectToast('请允许使用精确位置')
  await app.phone.set({ locationPermission: 'denied' })
  await scanRow(app).click()
  await expectAlert(app, '请前往系统设置进行打开，并允许使用精确位置', '取消')
  await app.phone.set({ locationPermission: 'granted' })
  await scanRow(app).click()
  await app.expectToast('未发现WIFI，请确认手机已打开WIFI')
  await app.phone.set({ connectedWifi: 'Qinghe-Office' })
  await scanRow(app).click()
  await expect(app.rows).toHaveText(['Qinghe-Office'])
})

test('a search that lacks the exact position asks for it, not for Bluetooth', async ({ app }) => {
  await app.phone.set({ locationPermission: 'undecided', bluetoothPermission: 'denied' })
  await app.open(DISCOVERY, { handed: { deviceType: 'feeder', netType: 1 } })
  await allowSearch(app)
  await expectAlert(app, '请允许使用精确位置')
})

test('the search waits for Bluetooth, and rests while the page is hidden', async ({ app }) => {
  const scans = () => app.phone.calls('bluetoothScan')
  await app.phone.set({ bluetooth: 'off' })
  await app.open(DISCOVERY, { handed: { deviceType: 'feeder', netType: 1 } })
  await allowSearch(app)
  await expectAlert(app, '蓝牙扫描失败，请检查蓝牙权限是否开启！')
  await app.tap('请点击这里获取相关权限')
  expect(await app.phone.calls('openSettings')).toEqual(['app'])
  await app.phone.emit('bluetooth', true)
  await expect(app.rows).toHaveCount(2)

  await app.tap('帮助')
  await expect(app.text('扫描不到要添加的设备怎么办？')).toBeVisible()
  await expect.poll(scans).toEqual(['start', 'stop'])
  await app.back()
  await expect.poll(scans).toEqual(['start', 'stop', 'start'])

  await app.phone.emit('bluetooth', false)
  await app.row('FMF_9031').getByRole('button').click()
  await expectAlert(app, '请检查蓝牙权限是否开启！')
})

test('the search starts once the position has been allowed in the settings', async ({ app }) => {
  await app.phone.set({ osName: 'ios', locationPermission: 'denied' })
  await app.open(DISCOVERY, { handed: { deviceType: 'feeder', netType: 1 } })
  await app.answerDialog('取消')
  await expect(app.text('自动搜寻附近设备中...')).toBeHidden()
  await app.tap('请点击这里获取相关权限')
  await expect.poll(() => app.phone.calls('openSettings')).toHaveLength(1)
  await app.phone.lock()
  await app.phone.set({ locationPermission: 'granted' })
  await app.phone.unlock()
  await expect(app.rows).toHaveCount(2)
  await expect(app.text('请点击这里获取相关权限')).toBeHidden()
})

test('the search starts once the phone’s position is on', async ({ app }) => {
  await app.phone.set({ locationPermission: 'off' })
  await app.open(DISCOVERY, { handed: { deviceType: 'feeder', netType: 1 } })
  await app.answerDialog('立即前往')
  await expect.poll(() => app.phone.calls('openSettings')).toEqual(['location'])
  await app.phone.set({ locationPermission: 'undecided' })
  await allowSearch(app)
  await expect(app.rows).toHaveCount(2)
})

test('an address alone binds nothing, and adding a device takes the right', async ({ app, sandbox }) => {
  const query = { loadingType: 'device', deviceType: 'tower', deviceNumber: 'LT26000101', deviceId: 108 }
  await app.open(CONNECT_NET, { query })
  await expect(app.text('请从列表进入')).toBeVisible()
  await app.back()
  await app.expectRoute('/pages/index/index')
  expect(sent(sandbox, /bind/i)).toEqual([])

  await app.open(CONNECT_NET, { handed: { ...query, deviceSource: 2 } })
  await expectAlert(app, '设备已被绑定')
  expect(sent(sandbox, 'device-check/checkBind')).toEqual([{ deviceNo: 'LT26000101', towerId: '108' }])

  await app.open(DISCOVERY, { handed: { deviceType: 'tower' } })
  await app.expectToast('netType 不能为空！')
  expect(await app.phone.calls('bluetoothScan')).toEqual([])

  await app.open('/connect_device/pages/goto-bind', { as: 'worker', handed: {} })
  await app.tap('去绑定')
  await app.expectToast('您未分配添加设备权限，请联系管理员！')
})
