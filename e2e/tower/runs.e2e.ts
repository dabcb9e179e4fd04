import dayjs from 'dayjs'
import { DATE, today } from '@/common/dates'
import { sendRefresh } from '../../sandbox/tower/radar'
import { towerById } from '../../sandbox/tower/towers'
import { expect, test } from '../support'
import { sent } from './steps'

const LIST = '/tower/pages/tower/tower'

test('a measurement runs by pushes, a second is stopped, and the report lists it', async ({
  app,
  sandbox,
}) => {
  sandbox.world.speed = 20
  const tower = towerById(sandbox.world, 101)
  const ring = app.screen.getByRole('progressbar')
  await app.open(LIST)
  await app.tap('妊娠1号塔')
  await expect(app.field('设备状态')).toHaveText('待机')
  await expect.poll(sandbox.broker.topics).toContain('/tower/LT26000101/REFRESH')
  await app.tap('余料测量')

  await test.step('starting, running, the weight', async () => {
    sandbox.faults.refuse('/api/tower/measure/start', '设备升级中', { times: 1 })
    await app.tap('测量')
    await expect(app.dialog).toContainText('设备升级中')
    await app.answerDialog()

    tower.stallsAt = 0
    await app.doubleTap(app.button('测量'))
    await expect(app.button('设备启动中')).toBeDisabled()
    await expect(app.text('--T')).toBeVisible()
    expect(sent(sandbox, '/api/tower/measure/start').slice(1)).toEqual([
      { deviceNo: 'LT26000101', taskNo: 'T101' },
    ])
    tower.stallsAt = 40
    await expect(ring).toHaveText('40%')
    tower.stallsAt = undefined
    await expect(app.text('10.95T')).toBeVisible()
  })

  await test.step('a run that is stopped before it has been read', async () => {
    tower.stallsAt = 0
    const release = sandbox.faults.hold('/api/tower/measure/info')
    await app.tap('测量')
    await expect(app.text('启动中')).toBeVisible()
    tower.stallsAt = 20
    await expect(ring).toHaveText('20%')
    const answer = sandbox.faults.hold('/api/tower/measure/stop')
    await app.tap('停止')
    release()
    await expect.poll(() => sent(sandbox, '/api/tower/measure/stop')).toHaveLength(1)
    await app.systemBack()
    await expect(app.waiting).toBeVisible()
    answer()
    await expect(app.text('主动取消')).toBeVisible()
    await expect(app.button('测量')).toBeEnabled()
    expect(sent(sandbox, '/api/tower/measure/stop')).toEqual([
      { deviceNo: 'LT26000101', taskNo: tower.runs.Manual.taskNo },
    ])
  })

  await app.back()
  await expect(app.text('10.95T')).toBeVisible()
  await app.tap('报表查询')
  await expect(app.text('今日用料')).toBeVisible()
  await expect(app.rows.first()).toContainText(/用料：0.45T\s*余料：10.95T/)
  await app.tap(today())
  await expect(app.text('本月用料')).toBeVisible()
  await expect(app.rows.first()).toContainText('余料：10.95T')
  expect(sent(sandbox, '/api/tower/reportByTime').at(-1)).toEqual({
    towerId: '101',
    type: 'month',
    time: today(),
  })
})

test('a run starts on the device that the tower has now, while somebody watches', async ({
  app,
  sandbox,
}) => {
  sandbox.world.speed = 20
  const [tower, other] = [101, 102].map((id) => towerById(sandbox.world, id))
  const exchange = () => ([tower!.deviceNo, other!.deviceNo] = [other!.deviceNo, tower!.deviceNo])
  const starts = () => [
    ...sent(sandbox, '/api/tower/measure/start'),
    ...sent(sandbox, '/api/tower/measure/init'),
  ]
  const { deviceNo } = tower!
  const open = (page: string, handed: object) =>
    app.open(`/tower/pages/${page}`, { handed: { towerId: 101, network: '强', ...handed } })

  for (const [page, handed, button] of [
    ['volume-calibration/volume-calibration', { towerDeviceNo: deviceNo }, '校准'],
    ['feed-residue-measure/feed-residue-measure', { deviceNo }, '测量'],
  ] as const) {
    await open(page, handed)
    await expect(app.text('妊娠1号塔')).toBeVisible()
    exchange()
    await app.tap(button)
    await app.expectToast('料塔的设备已更换，请返回后重新进入')
    exchange()
    sandbox.faults.refuse('/api/tower/detail', '料塔服务繁忙', { times: 1 })
    await app.tap(button)
    await app.expectToast('指令未发送：料塔服务繁忙')
    const release = sandbox.faults.hold('/api/tower/detail')
    await app.tap(button)
    await expect(app.waiting).toBeVisible()
    await app.phone.lock()
    await app.phone.unlock()
    release()
    await expect(app.dialog).toContainText('指令未发送')
    await app.answerDialog()
  }
  expect(starts()).toEqual([])

  // The run's pushes overtake the answer to its start, and no read brings them again.
  tower!.stallsAt = 20
  const answerStart = sandbox.faults.hold('/api/tower/measure/start')
  await app.tap('测量')
  await expect(app.screen.getByRole('progressbar')).toHaveText('20%')
  sandbox.faults.hold('/api/tower/measure/info', { times: Infinity })
  answerStart()
  await expect(app.waiting).toBeHidden()
  await expect(app.button('停止')).toBeVisible()
})

test('a badge leads to the device that its tower has now, once the page has been entered again', async ({
  app,
  sandbox,
}) => {
  const [tower, other] = [104, 101].map((id) => towerById(sandbox.world, id))
  await app.open(LIST)
  await expect(app.button('未校准')).toBeVisible()
  ;[tower!.deviceNo, other!.deviceNo] = [other!.deviceNo, tower!.deviceNo]
  await app.tap('未校准')
  await app.tap('校准')
  await app.expectToast('料塔的设备已更换，请返回后重新进入')
  await app.back()
  await app.tap('未校准')
  await app.tap('校准')
  await expect
    .poll(() => sent(sandbox, '/api/tower/measure/init'))
    .toEqual([{ checkNo: '3', deviceNo: tower!.deviceNo }])
})

test('the report turns to other months, and to a period of its own', async ({ app, sandbox }) => {
  const lastMonth = dayjs().startOf('month').subtract(1, 'month').format(DATE)
  const swipe = (x: number) => app.swipe(app.screen.locator('.calendar-card .pages'), { x })
  const pane = app.screen.locator('[role=tabpanel]:not([inert])')
  await app.open('/tower/pages/report-query/report-query?towerId=101')

  await swipe(-150)
  await app.expectToast('不能选择未来日期')
  await swipe(150)
  await swipe(150)
  await expect(app.text('当日加料')).toBeVisible()
  await app.tap(lastMonth)
  await expect(app.text('当月加料')).toBeVisible()
  await app.tab('加料').click()
  await expect(pane.getByRole('listitem').first()).toContainText('加料：')
  await expect(pane).not.toContainText('用料：')

  // Neither the totals shown before nor a late answer may stand under a period whose own have failed.
  const totalsAsked = () => sent(sandbox, '/api/tower/reportByTime').length
  await expect(app.screen.locator('.report-board dd').first()).toContainText('T')
  const asked = totalsAsked()
  const release = sandbox.faults.hold('/api/tower/reportByTime')
  await app.tap(lastMonth)
  await expect.poll(totalsAsked).toBe(asked + 1)
  sandbox.faults.refuse('/api/tower/reportByTime', '统计服务繁忙', { times: 1 })
  await app.tap(lastMonth)
  await app.expectToast('统计服务繁忙')
  const late = app.page.waitForEvent('requestfinished', (request) => request.url().endsWith('/reportByTime'))
  release()
  await late
  await expect(app.screen.locator('.report-board dd')).toHaveText(['--', '--'])

  await app.tap('年视图')
  await expect(app.tab('全部')).toBeHidden()
  await app.tap('01月')
  await expect(app.tab('全部')).toBeVisible()

  await app.tap('自定义查询')
  const chooseYear = async (label: string, year: number) => {
    await app.tap(label)
    await app.popup.getByText(`${year}年`).dispatchEvent('click')
    await app.tap('确定', app.popup)
    await expect(app.button(label)).toContainText(String(year))
  }
  await chooseYear('开始日期', dayjs().year() - 1)
  await chooseYear('结束日期', dayjs().year() + 1)
  await expect(app.text('总加料')).toBeVisible()
  await expect(app.rows.first()).toBeVisible()
  await chooseYear('结束日期', dayjs().year() - 2)
  await app.expectToast('结束日期不能小于开始日期！')
  await expect(app.rows.first()).toBeVisible()
  // Only the year was turned, so the days are meant whole.
  const whole = {
    time: expect.stringMatching(/ 00:00:00$/),
    endTime: expect.stringMatching(/ 23:59:59$/),
  }
  expect(sent(sandbox, '/api/tower/reportByTimeList').filter(({ type }) => type === 'default')).toEqual(
    Array(3).fill(expect.objectContaining(whole)),
  )
})

test('an uncalibrated tower is calibrated at the second try', async ({ app, sandbox }) => {
  sandbox.world.speed = 20
  const tower = Object.assign(towerById(sandbox.world, 104), { stallsAt: 30 })
  await app.open(LIST)
  await expect.poll(sandbox.broker.topics).toContain('/tower/LT26000104/REFRESH')
  await app.tap('分娩2号塔')
  // The hint lasts three seconds, and comes again with the reload that each push causes.
  await expect(async () => {
    sendRefresh(sandbox.world, tower)
    await expect(app.screen.getByRole('tooltip')).toHaveText('未校准时所测料量误差较大，请尽快校准料塔', {
      timeout: 2000,
    })
  }).toPass()
  await app.back()
  await app.tap('未校准')
  await expect(app.text('是否容积校准：')).toBeVisible()

  await app.tap('校准')
  await expect(app.text('30%')).toBeVisible()
  await app.tap('取消')
  await expect(app.text('等待校准')).toBeVisible()
  const { initId, taskNo } = tower.runs.Init
  expect(sent(sandbox, '/api/tower/measure/init')).toEqual([{ checkNo: '3', deviceNo: 'LT26000104' }])
  expect(sent(sandbox, '/api/tower/measure/stop')).toEqual([
    { deviceNo: 'LT26000104', initId: String(initId), taskNo },
  ])

  tower.stallsAt = Infinity
  await app.tap('校准')
  await expect(app.text('已校准')).toBeVisible()
  await expect(app.text('31.2')).toBeVisible()
  await app.tap('模板点云')
  await app.expectRoute('/pages/webview/webview')
  expect(app.query()).toEqual({
    title: '检测状态',
    url: `${sandbox.url}/files/Three?towerId=104&logId=${tower.runs.Init.initSuccessId}&role=0`,
  })
  await app.back()
  await app.back()
  await expect(app.row('分娩2号塔')).toContainText('更新时间')
})

test('a report left open overnight no longer calls its day today', async ({ app }) => {
  await app.page.clock.install()
  await app.open('/tower/pages/report-query/report-query?towerId=101')
  await expect(app.text('今日用料')).toBeVisible()
  await app.page.clock.fastForward('24:00:00')
  await expect(app.text('当日用料')).toBeVisible()
})
