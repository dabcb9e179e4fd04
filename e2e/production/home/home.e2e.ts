import QRCode from 'qrcode'
import { today } from '@/common/dates'
import { periodSoFar, wholePeriod } from '@/modules/production/dashboard/periods'
import { FARM } from '../../../sandbox/accounts/directory'
import { herdOf } from '../../../sandbox/production/herd/index'
import { pendingSows } from '../../../sandbox/production/herd/views'
import { headCount } from '../../../sandbox/production/herd/stock-movements'
import { expect, test, type App } from '../../support'
import { drawBarCode } from '../../support/bar-code'
import { MAIN_CAMERA, simulateCameras } from '../../support/camera'
import { WORKBENCH } from '../steps'

const HOME = '/production/pages/productionpage'
const HOUSE_SUMMARY = '/production/pages/datas/hoghouse_count'

const block = (app: App, name: string) => app.screen.getByRole('region', { name, exact: true })
const chip = (app: App, title: string, name: string) =>
  block(app, title).getByRole('radio', { name, exact: true })
const figure = (app: App, name: string) => app.screen.getByRole('group', { name }).locator('b')
const ring = (app: App, name: string) => app.screen.getByRole('figure', { name })

test('the data summary shows the farm as the server counts it', async ({ app, sandbox }) => {
  const herd = herdOf({ world: sandbox.world, farmId: FARM.breeding })
  await app.open(HOME)
  await expect(app.button(`${pendingSows(herd, 'mating').length} 待配种`)).toBeVisible()
  await expect(app.button('公猪 6')).toBeVisible()
  await expect(
    ring(app, '总存栏')
      .getByRole('img', { name: /总存栏 \d+/ })
      .locator('path'),
  ).toHaveCount(5)
  await expect(figure(app, '分娩窝数')).toHaveText('2')
  await expect(app.text('存栏数')).toBeHidden()
  expect(sandbox.requests('/home/laborReport').map(({ query }) => query)).toEqual([
    { startDate: today(), endDate: today() },
  ])

  await test.step('a late answer does not fill the period chosen after it', async () => {
    const release = sandbox.faults.hold('/home/laborReport')
    await chip(app, '分娩汇总', '本周').click()
    await expect.poll(() => sandbox.requests('/home/laborReport').length).toBe(2)
    sandbox.faults.succeed('/home/laborReport', { ws: 77, swl: 12.5 }, { times: 1 })
    await chip(app, '分娩汇总', '当月').click()
    await expect(figure(app, '分娩窝数')).toHaveText('77')
    await Promise.all([app.page.waitForResponse(/laborReport/), release()])
    await expect(app.screen.getByRole('group', { name: '死胎率' })).toContainText('12.5%')
    expect(sandbox.requests('/home/laborReport')[2]?.query.endDate).toBe(wholePeriod('month').endTime)
  })

  await test.step('the note that figures are old stays through further failures, until they are new', async () => {
    const note = app.text('内容可能不是最新的')
    const endFault = sandbox.faults.refuse('/home/laborReport', '维护中')
    for (const period of ['今日', '本周']) {
      await Promise.all([app.page.waitForResponse(/laborReport/), chip(app, '分娩汇总', period).click()])
      await expect(note).toBeVisible()
    }
    endFault()
    const release = sandbox.faults.hold('/home/laborReport')
    await app.tap('点击刷新')
    await expect(app.text('正在核对最新内容…')).toBeVisible()
    release()
    await expect(app.screen.getByRole('status').filter({ hasText: '最新' })).toBeHidden()
    await expect(chip(app, '分娩汇总', '本周')).toBeChecked()
  })

  await test.step('groups and leave periods redraw without asking again', async () => {
    await chip(app, '生产汇总', '离场').click()
    await chip(app, '生产汇总', '月').click()
    await chip(app, '生产汇总', '配种').click()
    await expect(app.button(/^经产/)).toHaveCount(3)
    await chip(app, '生产汇总', '离场').click()
    await expect(chip(app, '生产汇总', '日')).toBeChecked()
    expect(sandbox.requests('/home/production')).toHaveLength(2)
  })

  await test.step('a refresh reaches the leave rings too', async () => {
    sandbox.faults.succeed('/home/production', { deadAmoy: { day: { swzz: 41 } } }, { times: 1 })
    await app.pullDown()
    await expect(chip(app, '生产汇总', '出栏')).toBeChecked()
    await chip(app, '生产汇总', '离场').click()
    await expect(app.button('种猪 41', ring(app, '死亡'))).toBeVisible()
  })

  await test.step('coming back to the tab reloads it, and failed to-do counts offer a retry', async () => {
    sandbox.faults.refuse('/home/task', '维护中', { times: 1 })
    await app.tab('报表').click()
    await app.tab('数据汇总').click()
    await app.tap('点击刷新')
    await expect(app.button('公猪 6')).toBeVisible()
  })
})

test('figures lead to the lists behind them, which count the same', async ({ app, sandbox }) => {
  await app.open(HOME)
  await app.tap('公猪 6')
  await app.expectRoute(`${WORKBENCH}/breeding_pig/record`)
  await expect(app.rows).toHaveCount(6)
  await app.back()

  for (const task of ['待配种', '待妊检', '待分娩', '待断奶']) {
    const tile = app.button(new RegExp(`${task}$`))
    const count = await tile.locator('b').innerText()
    await tile.click()
    await expect(app.screen.getByRole('tab', { selected: true })).toHaveText(`${task} ${count}`)
    await app.back()
  }

  for (const [group, ringName, entry, request, filter] of [
    ['配种', '本周', '经产', '/pig-mating/event', { parityType: '2', ...periodSoFar('week') }],
    ['妊检', '当月', '返情', '/pig-pregnancy/event', { pregnancyResult: '3', ...periodSoFar('month') }],
    ['离场', '淘汰', '种猪', '/pig-breeding-leave/event', { leaveType: '2', ...periodSoFar('day') }],
  ] as const) {
    await app.open(HOME)
    const earlier = sandbox.requests(request).length
    await chip(app, '生产汇总', group).click()
    await app.tap(new RegExp(`^${entry}`), ring(app, ringName))
    await expect.poll(() => sandbox.requests(request).slice(earlier)).toMatchObject([{ query: filter }])
  }
})

test('tabs, cards and blocks follow the permission codes', async ({ app, sandbox }) => {
  const openWith = (...codes: string[]) => {
    app.account().permissions = codes
    return app.open(HOME)
  }
  const entries = app.screen.getByRole('region').filter({ visible: true }).getByRole('button')

  await openWith('produce_workbenches', 'produce_report_forms', 'produce_dsgl')
  await expect(app.screen.getByRole('tab')).toHaveText(['工作台', '报表'])
  await expect(entries).toHaveText(['栋舍管理', '转后备'])
  await expect(app.screen.locator('#tour-step-1-1 #tour-step-1-6')).toHaveText('栋舍管理')
  await app.tab('报表').click()
  await expect(entries).toHaveText(['物资日报', '物资月报'])
  expect(sandbox.requests('/home/task')).toEqual([])

  await openWith('produce_data_summary', 'produce_chart_fm', 'produce_chart_total_lc', 'produce_fm_wait')
  await expect(entries).toHaveText([/\d+\s*待分娩/])
  await expect(app.screen.getByRole('radio')).toHaveText(['本周'])
  expect(sandbox.requests(/home\/(production|summary)/)).toEqual([])

  await openWith()
  await expect(app.button('扫一扫')).toBeVisible()
  await expect(app.screen.getByRole('tab')).toHaveCount(0)
})

test('a commercial farm has eight blocks that load for themselves', async ({ app, sandbox }) => {
  const herd = herdOf({ world: sandbox.world, farmId: FARM.fattening })
  const house = herd.houses.find(({ name }) => name === '育肥二舍')!
  const statistics = () => sandbox.requests(/\/sta\//)
  async function choose(title: string, label: string, name: string) {
    await app.tap(label, block(app, title))
    await app.screen.getByRole('option', { name }).click()
  }
  app.account().currentFarmId = FARM.fattening
  const releaseSlowBlock = sandbox.faults.hold('/sta/waitOutCol')
  await app.open(HOME)
  await expect(app.screen.getByRole('region').filter({ visible: true })).toHaveCount(8)
  await chip(app, '出栏信息', '累计').click({ trial: true })
  releaseSlowBlock()
  await expect(figure(app, '出栏数量')).not.toHaveText(/^0/)
  const today = await figure(app, '出栏数量').innerText()

  await chip(app, '出栏信息', '累计').click()
  await expect(figure(app, '出栏数量')).not.toHaveText(today)
  await choose('肉猪存栏汇总', '栋舍', house.name)
  const stock = headCount(herd.groups.filter(({ pigHouseId }) => pigHouseId === house.id))
  await expect(app.screen.getByRole('img', { name: `总存栏 ${stock}头` })).toBeVisible()
  const losses = block(app, '历史死淘').getByRole('img', { name: /头/ })
  const allLosses = (await losses.getAttribute('aria-label'))!
  await choose('历史死淘', '类型', '淘汰')
  await expect(losses).not.toHaveAttribute('aria-label', allLosses)
  await choose('肉猪死淘', '栋舍', house.name)
  await expect
    .poll(() => statistics().slice(8))
    .toMatchObject([
      { path: '/api/index/pig-pork/sta/outCol', query: { startTime: '', endTime: '' } },
      { query: { pigHouseIds: String(house.id) } },
      { path: '/api/index/pig-pork/sta/dead', query: { pigHouseId: String(house.id) } },
    ])

  await test.step('one failed block keeps the error view, whatever succeeds after it', async () => {
    await app.tap('查看预警信息')
    await expect(app.screen.getByRole('row').nth(1)).toContainText('育肥一舍')
    await Promise.all([app.page.waitForResponse(/sta\/waitOutCol/), app.back()])
    // Whoever comes back finds his choices, and a pull starts from the first ones.
    await expect(figure(app, '出栏数量')).not.toHaveText(today)
    sandbox.faults.refuse('/sta/waitOutCol', '维护中', { times: 1 })
    const release = sandbox.faults.hold('/sta/stock')
    await app.pullDown()
    await expect(app.text('维护中')).toBeVisible()
    await Promise.all([app.page.waitForResponse(/sta\/stock/), release()])
    await app.tap('点击刷新')
  })

  await expect(figure(app, '出栏数量')).toHaveText(today)
  await expect(app.screen.getByRole('button', { name: '栋舍', exact: true })).toHaveText([
    '全部栋舍',
    house.name,
    '全部栋舍',
  ])
})

test('the house summary pages through the houses and exports them', async ({ app, sandbox }) => {
  await app.open(HOME)
  await app.tap('栋舍汇总')
  await app.scrollUntil(app.row('后备一舍'))
  await expect(app.row('公猪站')).toContainText('母猪0公猪6')

  await app.tap('导出')
  await app.answerDialog('取消')
  await app.tap('导出')
  await expect(app.dialog).toContainText('确定要导出吗？')
  await app.answerDialog()
  await expect.poll(() => app.phone.calls('openDocument')).toEqual(['栋舍汇总.csv'])

  sandbox.faults.disconnect('/house-summary-export')
  await app.tap('导出')
  await expect(app.dialog).toContainText('下载失败')
})

test('a scanned code opens a production page, and nothing else', async ({ app }) => {
  const code = (url: string) => JSON.stringify({ url, query: { earNumber: 'Y2&001' }, type: 'url', qv: 'qv' })
  await app.phone.set({ scanResult: code('/pages/index/index') })
  await app.open(HOME)
  await app.tap('扫一扫')
  await app.answerDialog('同意')
  await app.expectToast('无法识别该二维码')
  await app.expectRoute(HOME)

  await test.step('the camera view reads a real code, with a decoder that the app serves itself', async () => {
    await app.phone.set({ realCamera: true })
    const { opened, running, show } = await simulateCameras(app)

    await app.tap('扫一扫')
    await expect.poll(running).toEqual([MAIN_CAMERA])
    await app.systemBack()
    await expect.poll(running).toEqual([])

    // A phone may have taken the camera from the locked app.
    await app.tap('扫一扫')
    await expect.poll(running).toEqual([MAIN_CAMERA])
    await app.phone.lock()
    await app.phone.unlock()
    await expect.poll(opened).toEqual([expect.any(String), MAIN_CAMERA, MAIN_CAMERA, MAIN_CAMERA])
    await show(await drawBarCode('SF1234567890123'))
    await expect.poll(running).toEqual([])

    await show(await QRCode.toDataURL(code(HOUSE_SUMMARY)))
    await app.tap('扫一扫')
    await app.expectRoute(HOUSE_SUMMARY)
    expect(app.query()).toEqual({})
    await expect.poll(running).toEqual([])
    const fetched = await app.page.evaluate(() =>
      performance.getEntriesByType('resource').map(({ name }) => name),
    )
    expect(fetched.filter((address) => address.endsWith('.wasm'))).toEqual([
      expect.stringContaining('127.0.0.1'),
    ])
  })
})
