import dayjs from 'dayjs'
import { now } from '../../sandbox/core/helpers'
import { debugUsers } from '../../sandbox/silo/debug.handlers'
import { finishRun, sendRefresh } from '../../sandbox/silo/radar'
import { siloById } from '../../sandbox/silo/silos'
import { expect, test, type App } from '../support'
import { answer, lastSent, LIST, sent } from './steps'

const SAVE = '/api/granary/saveBdWeight'
const choose = (app: App, status: string) => app.popup.getByRole('radio', { name: status }).click()

test('a measurement goes through its phases, and its slips are entered in order', async ({
  app,
  sandbox,
}) => {
  const silo = siloById(sandbox.world, 2102)
  // Whatever the hour, today has one measurement so far, and it waits for its slip.
  silo.history = [{ id: 7, time: now(), change: 30, surplus: 40, slip: null }]
  await app.open(LIST)
  await app.tap('玉米2号仓')
  await expect(app.field('设备状态')).toHaveText('待机')
  await app.tap('库存测量')
  await app.doubleTap(app.button('测量'))
  await expect(app.button('停止')).toBeVisible()
  expect(sent(sandbox, '/api/granary/measure/start')).toEqual([{ deviceNo: silo.deviceNo }])

  for (const [seconds, phase] of [
    [5, '舱门开启中···'],
    [35, '数据采集中···'],
    [105, '数据分析中···'],
  ] as const) {
    await app.page.clock.setFixedTime(dayjs(silo.runs.Manual.beginTime).add(seconds, 'second').toDate())
    await expect(app.text(phase)).toBeVisible()
  }
  await app.page.clock.setSystemTime(Date.now())
  finishRun(sandbox.world, silo)
  await expect(app.text('72.5T')).toBeVisible()
  await app.tap('去录入磅单')
  await expect(app.text('-请录入磅单重-')).toHaveCount(2)

  await app.tap('磅单录入', app.rows.first())
  await app.expectToast('请依次录入磅单重！')
  await app.tap('磅单录入', app.rows.last())
  await app.tap('确定', app.popup)
  await app.expectToast('请选择期间状态')
  await choose(app, '边入边出')
  await app.tap('确定', app.popup)
  await app.expectToast('请输入榜单重量（T）')
  await app.type('磅单录入', '0.5678', app.popup)
  sandbox.faults.refuse(SAVE, '请稍后再试', { times: 1 })
  await app.tap('确定', app.popup)
  await answer(app, '相差较大')
  await app.expectToast('请稍后再试')
  await expect(app.field('磅单录入', app.popup)).toHaveValue('0.567')
  await app.tap('确定', app.popup)
  await answer(app, '相差较大')
  await app.expectToast('磅单录入成功')
  await expect(app.rows.last()).toContainText(/入库\s*0.57T/)

  await app.tap('磅单录入', app.rows.first())
  await choose(app, '单次入库')
  await app.type('磅单录入', '33', app.popup)
  await app.doubleTap(app.button('确定', app.popup))
  await expect(app.screen.locator('.report-board dd')).toHaveText(['33.57 T', '0.5 T'])
  expect(sent(sandbox, SAVE).slice(1)).toEqual([
    { logId: '7', haveOut: 'true', bdWeight: '0.567' },
    { logId: String(silo.history[0]!.id), haveOut: 'false', bdWeight: '33' },
  ])

  for (let page = 0; page < 2; page++) await app.back()
  await expect(app.row('玉米2号仓')).toContainText('今日入库：33.57T')
})

test('a custom period is bounded by two measurements, and takes slips one after another', async ({
  app,
  sandbox,
}) => {
  const day = dayjs().format('YYYY-MM-DD')
  siloById(sandbox.world, 2101).history = [3, 2, 1].map((id) => ({
    id,
    time: `${day} 00:00:0${id}`,
    change: -2,
    surplus: 50 - 2 * id,
    slip: null,
  }))
  const pick = async (label: string, interval: RegExp) => {
    await app.tap(label)
    await app.tap('确定', app.popup)
    // A period chosen by its days alone covers all of them.
    const outermost = label === '结束日期' ? /:03$/ : /:01$/
    await expect(app.popup.locator('.van-picker-column__item--selected')).toHaveText([outermost])
    await app.popup.getByText(interval).dispatchEvent('click')
    await app.tap('确定', app.popup)
  }
  await app.open('/feed-silo/pages/check-report/check-report?id=2101')
  await app.tap('自定义查询')
  await pick('结束日期', /:02$/)
  await pick('开始日期', /:03$/)
  await answer(app, '开始日期不能大于结束日期')
  await app.popup.getByText(/:01$/).dispatchEvent('click')
  await app.tap('确定', app.popup)
  await expect(app.rows).toHaveCount(2)
  const chosen = app.field('结束日期').locator('span')
  expect(await chosen.evaluate((text) => text.scrollHeight <= text.clientHeight)).toBe(true)
  expect(lastSent(sandbox, '/api/granary/reportTimeList')?.query).toEqual({
    granaryId: '2101',
    startTime: dayjs().format('YYYY-M-D'),
    endTime: '',
  })

  for (const [row, total] of [
    [app.rows.last(), '2 T'],
    [app.rows.first(), '4 T'],
  ] as const) {
    await app.tap('磅单录入', row)
    await expect(app.popup.getByRole('radio')).toHaveText(['边入边出', '单次出库'])
    await choose(app, '单次出库')
    await app.tap('确定', app.popup)
    await expect(app.screen.locator('.report-board dd').last()).toHaveText(total)
    await expect(row).toContainText(/入库\s*--/)
  }
  expect(sent(sandbox, SAVE).at(-1)).toEqual({ logId: '2', haveOut: 'true', bdWeight: '0' })

  sandbox.faults.refuse('/api/granary/addAndUseStatistics', '统计服务繁忙')
  await app.pullDown()
  await expect(app.button('点击刷新')).toBeVisible()
})

test('in debug mode a bare weight is entered', async ({ app, sandbox }) => {
  debugUsers(sandbox.world).add('demo')
  siloById(sandbox.world, 2101).history = [{ id: 7, time: now(), change: 3, surplus: 40, slip: null }]
  await app.open('/feed-silo/pages/check-report/check-report?id=2101')
  await expect(app.text('内测数据')).toBeVisible()
  await expect(app.button('自定义查询')).toBeHidden()
  await app.tap('磅单录入')
  await app.type('磅单录入', '3', app.popup)
  await app.tap('确定', app.popup)
  await app.expectToast('磅单录入成功')
  expect(sent(sandbox, SAVE)).toEqual([{ logId: '7', haveOut: 'true', bdWeight: '3' }])
})

test('an uncalibrated silo is calibrated at the second try', async ({ app, sandbox }) => {
  const silo = siloById(sandbox.world, 2103)
  const { Init, Manual } = silo.runs
  await app.open(LIST)
  await app.tap('未校准')
  await app.tap('校准')
  await app.tap('取消')
  await expect(app.button('校准')).toBeVisible()
  expect(sent(sandbox, '/api/granary/measure/stop/average')).toEqual([
    { deviceNo: silo.deviceNo, initId: String(Init.initId), taskNo: Init.taskNo },
  ])

  await test.step("a stock run's push is no calibration", async () => {
    const reads = () => sent(sandbox, '/api/granary/measure/info/average').length
    const before = reads()
    const release = sandbox.faults.hold('/api/granary/measure/info/average')
    Object.assign(Manual, { status: 'running', startupMode: '手动' })
    sendRefresh(sandbox.world, silo, 'Manual')
    await expect.poll(reads).toBeGreaterThan(before)
    await expect(app.button('取消')).toBeHidden()
    Manual.status = 'cancel'
    release()
  })

  await app.tap('校准')
  await expect(app.screen.getByRole('progressbar')).toBeVisible()
  finishRun(sandbox.world, silo)
  await expect(app.text('已校准')).toBeVisible()
  await expect(app.text('312.4')).toBeVisible()
  await app.tap('模板点云')
  await app.expectRoute('/pages/webview/webview')
  expect(app.query().url).toBe(`${sandbox.url}/files/Three?granaryId=2103&logId=${Init.meshId}&role=0`)
})
