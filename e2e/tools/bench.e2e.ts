import { today } from '@/common/dates'
import { finishCheck, onBench, report } from '../../sandbox/tools/bench'
import { sent } from '../installation/steps'
import { expect, test, type App, type Sandbox } from '../support'
import { chooseFrom, openTool } from './steps'

const PRINTERS = '/connect_device/pages/printer'

const FAMILIES = [
  {
    card: '料塔',
    prefix: 'LT',
    root: '/api',
    quality: '/tower/LT26008001/STATUS',
    aging: '/tower/LT26008006/REFRESH',
  },
  {
    card: 'Drannic筒仓',
    prefix: 'TC',
    root: '/api/granary',
    quality: 'granary/TC26008001/REFRESH',
    aging: 'granary/TC26008006/STATUS',
  },
  {
    card: 'Skelvo料塔',
    prefix: 'LP',
    root: '/api/towerPro',
    quality: 'towerPro/LP26008001/STATUS',
    aging: 'towerPro/LP26008006/STATUS',
  },
]

function deviceOf({ world }: Sandbox, deviceNum: string) {
  const device = onBench(world, deviceNum)
  if (!device) throw new Error(`The factory has no ${deviceNum}`)
  return device
}

const select = (app: App, deviceNum: string) => app.text(deviceNum).click()

async function expectNotice(app: App, text: string) {
  await expect(app.dialog).toContainText(text)
  await app.answerDialog()
}

async function expectLiveTemperature(app: App, sandbox: Sandbox, deviceNum: string, topic: string) {
  await expect.poll(sandbox.broker.topics).toContain(topic)
  report(sandbox.world, Object.assign(deviceOf(sandbox, deviceNum), { temperature: 37 }))
  await expect(app.row('37℃')).toHaveText([new RegExp(deviceNum)])
}

test('two towers are checked, and one passes once there is a printer', async ({ app, sandbox }) => {
  const [first, second] = [deviceOf(sandbox, 'LT26008001'), deviceOf(sandbox, 'LT26008002')]
  await openTool(app, '料塔', '质检')
  await select(app, first.deviceNum)
  await app.pullDown()
  await expect(app.row(first.deviceNum).getByRole('checkbox')).not.toBeChecked()
  await app.tap('启动检测')
  await app.expectToast('请选择设备!')
  await app.doubleTap(app.text(second.deviceNum))
  await select(app, first.deviceNum)
  await app.doubleTap(app.button('启动检测'))
  await app.expectToast('检查已启动，时间较长请耐心等待')
  await expect(app.button('停止检测')).toHaveCount(2)
  expect(sent(sandbox, 'batchStart')).toEqual([[second.check?.id, first.check?.id]])
  await select(app, first.deviceNum)
  await app.expectToast('设备正在检测中')

  finishCheck(sandbox.world, first)
  const row = app.row(first.deviceNum)
  await expect(row).toContainText('精度：98.62%')
  await app.tap('展开', row)
  await expect(row).toContainText(/多次测量结果.*通过方式：自动/)
  await app.tapDeliberate('通过并打印', row)
  await app.expectToast('去配置打印机!')
  await app.tap('确认')
  await app.expectToast('请选择打印机')
  await app.tap('添加打印机')
  await app.type('打印机名称', '质检台')
  await app.type('IP', '192.168.1.256')
  await app.type('端口', '9100')
  await app.tap('保存')
  await app.expectToast('请输入正确的IP地址')
  await app.type('IP', '192.168.1.62')
  await app.doubleTap(app.button('保存'))
  await app.screen.getByRole('checkbox', { name: '质检台' }).click()
  expect(sent(sandbox, 'saveOrUpdate')).toEqual([
    { printerName: '质检台', printerIp: '192.168.1.62', printerPort: '9100' },
  ])
  await app.tap('确认')
  await app.expectToast('设置成功')

  sandbox.faults.loseAnswer('device-check/handle')
  await app.tapDeliberate('通过并打印', row)
  await expect(app.dialog).toContainText('请先在“历史记录”中核对')
  await app.answerDialog('知道了')
  await app.tapDeliberate('通过并打印', row)
  await expect(app.dialog).toContainText(`上次“通过并打印”（${first.deviceNum}）未收到处理结果`)
  await app.answerDialog('取消')
  expect(sent(sandbox, 'device-check/handle')).toEqual([{ id: String(first.check?.id), pass: 'true' }])
  await app.tap('历史记录')
  await app.expectRoute('/tools/pages/tower/quality-testing/record')
  await app.text(first.deviceNum).click()
  await expect(row).toContainText(/打印.*结果：通过\s*通过方式：手动/)
  await app.tap('全部')
  await expect
    .poll(() => sent(sandbox, 'device-check/history').at(-1))
    .toEqual({ pageNum: '1', pageSize: '20', startTime: '2023-09-01', endTime: today() })
  await expect(row).not.toContainText('结果')
})

for (const { card, prefix, root, ...topics } of FAMILIES) {
  test(`${card}: a check is followed live, stopped and failed`, async ({ app, sandbox }) => {
    const device = deviceOf(sandbox, `${prefix}26008001`)
    const row = app.row(device.deviceNum)
    await openTool(app, card, '质检')
    await expectLiveTemperature(app, sandbox, device.deviceNum, topics.quality)

    const live = app.screen.getByRole('switch', { name: '实时更新' })
    await live.click()
    await select(app, device.deviceNum)
    await app.tap('启动检测')
    await app.tap('停止检测', row)
    await app.answerDialog()
    await expect(row).toContainText('结果：取消')
    expect(sent(sandbox, 'measure/stop')).toEqual([
      { deviceNo: device.deviceNum, taskNo: device.check?.taskNo },
    ])
    await expect.poll(sandbox.broker.topics).toEqual([])
    await live.click()
    await expect.poll(sandbox.broker.topics).toContain(topics.quality)

    await select(app, device.deviceNum)
    sandbox.faults.refuse('device-check/handle', '系统繁忙', { times: 1 })
    await app.tap('不通过', row)
    await expect(app.popup).toContainText(device.deviceNum)
    await app.type('备注', '外壳划伤', app.popup)
    await app.tap('确认', app.popup)
    await app.expectToast('系统繁忙')
    await app.tap('确认', app.popup)
    await expect(row).toContainText(/结果：不通过\s*备注：外壳划伤/)
    await expect(row.getByRole('checkbox')).not.toBeChecked()
    expect(sent(sandbox, `${root}/device-check/handle`)).toHaveLength(2)

    await app.scrollUntil(app.text(`${prefix}26008005`))
    await select(app, `${prefix}26008005`)
    await app.expectToast('请选择在线设备!')
  })

  test(`${card}: a device ages, is checked again and leaves the store`, async ({ app, sandbox }) => {
    const device = deviceOf(sandbox, `${prefix}26008006`)
    const { deviceNum, towerId, aging } = device
    const row = app.row(deviceNum)
    await openTool(app, card, '老化检测')
    await expectLiveTemperature(app, sandbox, deviceNum, topics.aging)
    await app.tap('全部启动')
    await expect(app.popup).toContainText('未选择设备，将启动全部2台未开始的设备')
    await app.tap('关闭', app.popup)

    // The tick outlives a reload, or one device would turn into all of them.
    await select(app, deviceNum)
    const reloaded = app.page.waitForResponse(/listAging/)
    await app.phone.lock()
    await app.phone.unlock()
    await reloaded
    await expect(row.getByRole('checkbox')).toBeChecked()
    await app.tap('全部启动')
    await expect(app.popup).toContainText('将启动所选的1台设备')
    await app.field(/请输入检测时长/, app.popup).clear()
    await app.tap('确认', app.popup)
    await app.expectToast('请输入检测时长')

    await app.type(/请输入检测时长/, '0.5', app.popup)
    await app.tap('确认', app.popup)
    await app.tap('停止', row)
    await expectNotice(app, '确定停止要吗？')

    await app.tap('不通过', row)
    await app.type('备注', '外壳划伤', app.popup)
    await app.tap('关闭', app.popup)
    await app.tap('不通过', app.row(`${prefix}26008009`))
    await expect(app.field('备注', app.popup)).toHaveValue('')
    await app.tap('关闭', app.popup)
    await app.tapDeliberate('再次质检', row)
    expect(sent(sandbox, `${root}/device-aging/batchStartAging`)).toEqual([
      { duration: '0.5', ids: String(aging?.id) },
    ])
    expect(sent(sandbox, 'device-aging/stop')).toEqual([
      { agingId: String(aging?.id), deviceNo: deviceNum, taskNo: aging?.taskNo },
    ])

    await app.scrollUntil(app.text('老化后再次质检'))
    expect(sent(sandbox, 'handleAgingAgain')).toEqual([{ id: towerId, remark: '' }])
    await select(app, deviceNum)
    await app.tap('启动检测')
    await app.expectToast(/检查已启动/)
    await expect.poll(() => sandbox.requests('device-check/list')).toHaveLength(2)
    finishCheck(sandbox.world, device)
    await app.scrollUntil(app.button('出库'))
    // Should a reload move the button just now, it wants another tap.
    await expect(async () => {
      await app.tapDeliberate('出库')
      await expect(app.toast).toHaveText('操作成功', { timeout: 2000 })
    }).toPass()
    expect(device.check).toBeUndefined()

    await app.back()
    await chooseFrom(app, '状态', '已结束')
    await expect(app.rows).toHaveText([/8009.*时长：2880min0s.*异常次数：2次/])
    const reconnect = sandbox.faults.disconnect(/AgingTwo/)
    await app.tap('展开')
    await expect(app.rows).toHaveText([/异常结果\s*加载失败，点击重试/])
    reconnect()
    await app.tap('加载失败，点击重试')
    await expect(app.rows).toHaveText([/异常结果.*异常原因：雷达无回波/])
    await app.tap('全部停止')
    await expect(app.rows).toHaveCount(2)
    await app.tap('出库', app.row('8009'))
    await expect(app.rows).toHaveText([/8008/])
    expect(sent(sandbox, 'device-aging/stop')[1]).toEqual({})

    await app.tap('历史记录')
    await app.tap('全部')
    await app.tap('展开', app.row('8009'))
    await expect(app.row('8009')).toContainText(/时长：2d\s*运行次数：288/)
  })
}

test('a tester keeps their place in the list when another device’s check ends', async ({ app, sandbox }) => {
  await openTool(app, '料塔', '质检')
  await select(app, 'LT26008001')
  await app.tap('启动检测')
  await expect(app.button('停止检测')).toBeVisible()
  const last = app.text('LT26008005')
  await app.scrollUntil(last)
  await select(app, 'LT26008005')
  await app.expectToast('请选择在线设备!')
  finishCheck(sandbox.world, deviceOf(sandbox, 'LT26008001'))
  await expect(app.row('LT26008001')).toContainText('精度：98.62%')
  await expect(last).toBeInViewport()
})

test('a tower passes on a bench whose list changes all the time', async ({ app, sandbox }) => {
  const device = deviceOf(sandbox, 'LP26008001')
  await openTool(app, 'Skelvo料塔', '质检')
  await select(app, device.deviceNum)
  await app.tap('启动检测')
  await expect(app.button('停止检测')).toBeVisible()
  finishCheck(sandbox.world, device)
  const pass = app.button('通过并打印', app.row(device.deviceNum))
  await pass.scrollIntoViewIfNeeded()
  const pushing = setInterval(() => sandbox.world.publish('towerPro/TOWERPRO_QUALITY_LIST', {}), 400)
  await app.page.waitForTimeout(2500)
  await pass.click()
  await app.expectToast('去配置打印机!')
  clearInterval(pushing)
})

test('a burst of pushes starts one read at a time', async ({ app, sandbox, page }) => {
  const list = '/api/towerPro/device-check/list'
  await openTool(app, 'Skelvo料塔', '质检')
  await expectLiveTemperature(app, sandbox, 'LP26008001', 'towerPro/LP26008001/STATUS')
  const answer = sandbox.faults.hold(list, { times: Infinity })
  // Counted in the browser, which makes equal requests wait for each other.
  let reads = 0
  page.on('request', (request) => (reads += Number(request.url().includes(list))))
  for (let push = 0; push < 30; push++) sandbox.world.publish('towerPro/TOWERPRO_QUALITY_LIST', {})
  await expect.poll(() => reads).toBeGreaterThan(0)
  await app.button('急停', app.row('LP26008003')).click()
  await expect.poll(() => sent(sandbox, 'closeOrOpenCover')).toHaveLength(1)
  expect(reads).toBe(1)
  answer()
})

test('every touch of a lid’s stop goes out at once, and a stop that fails is plain to see', async ({
  app,
  sandbox,
}) => {
  const path = 'closeOrOpenCover'
  const { deviceNum: deviceNo, towerId, check } = deviceOf(sandbox, 'LP26008003')
  const row = app.row(deviceNo)
  const commands = () => sent(sandbox, path).map(({ status }) => status)
  await openTool(app, 'Skelvo料塔', '质检')
  await app.tapDeliberate('关盖', row)
  await expect(row).toContainText('关盖：操作成功')
  sandbox.faults.refuse(path, '网关繁忙', { times: 3 })
  await app.drum(app.button('急停', row), 250, 250)
  await expect.poll(commands).toEqual(['CLOSE', 'STOP', 'STOP', 'STOP'])
  await expect(row.getByRole('alert')).toHaveText('急停失败：网关繁忙')
  await expect(row).not.toContainText('操作成功')

  const answer = sandbox.faults.hold(path)
  await app.tapDeliberate('开盖', row)
  await expect(row.getByRole('status')).toHaveText('开盖指令发送中…')
  const reconnect = sandbox.faults.disconnect(path)
  await app.tap('急停', row)
  await expect(row.getByRole('alert')).toContainText('急停失败')
  answer()
  reconnect()
  await app.tap('急停', row)
  await expect(row.getByRole('status')).toHaveText('急停：操作成功')

  const answerStop = sandbox.faults.hold(path)
  await app.tap('急停', row)
  await expect(row.getByRole('status')).toHaveText('急停指令发送中…')
  await app.tapDeliberate('开盖', row)
  await expect(row.getByRole('status')).toHaveText('开盖：操作成功')
  const late = app.page.waitForEvent('requestfinished', (request) => request.url().includes(path))
  answerStop()
  await late
  await expect(row.getByRole('status')).toHaveText('开盖：操作成功')

  await expect(row.getByRole('checkbox')).not.toBeChecked()
  await app.tap(/^ID：\s*482003$/)
  await app.expectRoute('/pages/webview/webview')
  expect(app.query().url).toContain(`?towerProId=${towerId}&logId=${check?.logId}&role=0`)
})

test('printers are edited and deleted, refusals are told, and a history notices the new default', async ({
  app,
  sandbox,
}) => {
  const history = '/tools/pages/tower/quality-testing/record'
  const print = () => app.tap('打印', app.row('LT26008003'))
  await app.open(history)
  await print()
  await app.tap(/包装线标签机/)
  await app.type('端口', '9101')
  await app.tap('保存')
  await expect(app.rows).toHaveText([/192.168.1.61\s*端口：9101/])
  expect(sent(sandbox, 'saveOrUpdate')).toMatchObject([{ id: '1' }])

  sandbox.faults.refuse('setDefault', '打印机不在线', { times: 1 })
  await app.screen.getByRole('checkbox').click()
  await app.tap('确认')
  await app.expectToast('打印机不在线')

  // The choice outlasts a failed look at the default.
  sandbox.faults.refuse('myDefaultPrinter', '系统繁忙', { times: 1 })
  await app.phone.lock()
  await Promise.all([app.page.waitForResponse(/myDefaultPrinter/), app.phone.unlock()])
  const answer = sandbox.faults.hold('myDefaultPrinter')
  await app.tap('确认')
  await app.expectRoute(history)
  await print()
  await expect(app.waiting).toBeVisible()
  answer()
  await expect(app.waiting).toBeHidden()
  await app.expectRoute(history)

  await app.open(PRINTERS)
  sandbox.faults.refuse('printer/del', '打印机使用中', { times: 1 })
  const remove = async () => {
    await app.text('192.168.1.61').hover()
    await app.page.mouse.down()
    await expect(app.dialog).toContainText('确定要删除吗')
    await app.page.mouse.up()
    await app.answerDialog()
  }
  await remove()
  await app.expectToast('打印机使用中')
  await remove()
  await expect(app.rows).toHaveCount(0)
  await expect(app.button('确认')).toBeHidden()
})
