import { allowSearch, choose, joinWifi, sent, setUpDevice } from '../installation/steps'
import { expect, test } from '../support'

const FEEDER_MODE = '/connect_device/pages/feeder-choose-mode'
const HOSTS = '/feeder/pages/brith-host-status/host-status'
const OWN_MODE = '/feeder/pages/connect_device/choose-mode'

test.beforeEach(({ page }) => page.clock.install())

test('a new host joins the Wi-Fi and is bound to a house', async ({ app, sandbox }) => {
  await app.open()
  await app.tap(/饲喂器/)
  await app.tap('主机状态')
  await app.tap('添加主机')
  await app.tap('下一步')
  await expect(app.dialog).toContainText('请选择联网模式')
  await app.answerDialog()
  await choose(app, '无线')
  await app.tap('下一步')
  await app.tap('点击扫描附近WIFI')
  await allowSearch(app)
  await joinWifi(app, 'Qinghe-Office', 'barn-2026')
  sandbox.faults.refuse('house/list', '栋舍加载失败', { times: 1 })
  await setUpDevice(app, 'FMF_9031')
  await expect(app.text('SN26009031')).toBeVisible()
  await app.expectToast('栋舍加载失败')

  await app.tap('绑定')
  await app.expectToast('请选择栋舍！')
  await app.field('栋舍名称').click()
  await app.tap('确认', app.popup)
  await app.tap('绑定')
  await app.expectToast('请输入名称！')
  await app.type('主机名称', '分娩一舍主机')
  await app.tap('绑定')
  await app.expectToast('主机名称已存在')
  await app.type('主机名称', '北侧主机')
  await app.doubleTap(app.button('绑定'))
  await expect(app.text('请去主机列表维护该主机下的饲喂器')).toBeVisible()
  const { pigHouseId, hostDeviceAlias } = app.query()
  expect(hostDeviceAlias).toBe('分娩一舍')
  expect(sent(sandbox, 'feeder_host_device/bind').slice(1)).toEqual([
    { hostDeviceNo: 'FH26009031', hostDeviceAlias: '北侧主机', pigHouseId, deviceSource: '1' },
  ])

  await app.tap('完成')
  await expect(app.button('切换栋舍')).toHaveText('分娩一舍')
  await expect(app.rows).toHaveText([/分娩一舍主机/, /北侧主机/])

  // The list that the set-up began from has been loaded again too.
  expect(sandbox.requests('feeder_host_device/list').length).toBeGreaterThan(2)
  for (const page of ['/connect_device/pages/feeder-wifi-list', FEEDER_MODE, HOSTS]) {
    await app.back()
    await app.expectRoute(page)
  }
  await expect(app.button('切换栋舍')).toHaveText('全部')
  await expect(app.rows).toHaveText([/一舍/, /东侧/, /西侧/, /北侧主机/])
})

for (const [page, netMode] of [
  [FEEDER_MODE, '1'],
  [OWN_MODE, '3'],
] as const)
  test(`a wired host is set to mode ${netMode} from ${page}`, async ({ app, sandbox }) => {
    await app.open(page, { handed: { deviceType: 'feeder' }, as: 'partner' })
    if (page === FEEDER_MODE) await choose(app, '有线')
    await app.tap('下一步')
    await allowSearch(app)
    await setUpDevice(app, 'FMF_9032')
    await expect(app.text('选择安装栋舍')).toBeVisible()
    expect(sent(sandbox, 'switch_network')).toEqual([{ hostDeviceNo: 'FH26009032', netMode }])
    await expect.poll(() => sent(sandbox, 'house/qz_lists')).toHaveLength(1)
  })

test('the feeders’ own Wi-Fi list takes a long password, and keeps it out of the address', async ({
  app,
  page,
}) => {
  const password = 'long-enough'.repeat(4)
  await app.open(OWN_MODE, { handed: {} })
  await choose(app, '无线')
  await app.tap('下一步')
  await app.tap('点击附近扫描WIFI')
  await allowSearch(app)
  await joinWifi(app, 'Qinghe-Office', password)
  expect(page.url()).not.toContain('enough')
  await setUpDevice(app, 'FMF_9031')
  expect(await app.phone.calls('bluetoothWrite')).toContain(
    `+DATA:34,{"ssid":"Qinghe-Office","pwd":"${password}"}`,
  )
})
