import dayjs from 'dayjs'
import { formatDate, today } from '@/common/dates'
import { FARM } from '../../../sandbox/accounts/directory'
import { daysAgo } from '../../../sandbox/core/helpers'
import { expect, test, type App, type Sandbox } from '../../support'
import { turnWheels } from '../steps'

const STATEMENT = '/production/pages/statement'
const STATISTICS = `${STATEMENT}/production_statistics`
const ORANGE = 'rgb(168, 96, 0)'

const monthStart = (ahead = 0) => formatDate(dayjs().add(ahead, 'month').startOf('month'))
const bodies = (sandbox: Sandbox, path: string | RegExp) => sandbox.requests(path).map(({ body }) => body)
const table = (app: App) => app.screen.getByRole('table')
const line = (app: App, label: string) =>
  table(app)
    .getByRole('row')
    .filter({ has: app.page.getByRole('cell', { name: label, exact: true }) })
    .getByRole('cell')
const chooseMonth = (app: App, day: string) =>
  turnWheels(app, '汇总月份', `${day.slice(0, 4)}年`, `${day.slice(5, 7)}月`)

async function chooseDay(app: App, label: string, day: string) {
  await app.field(label).click()
  await app.pickDay(day)
}

test('the day report follows the chosen day, whichever answer comes last', async ({ app, sandbox }) => {
  await app.open('/production/pages/productionpage')
  await app.tab('报表').click()
  await app.tap('生产日报')
  await expect(line(app, '配种头数').nth(1)).toHaveText('2')
  await expect(line(app, '-经产').first()).toHaveCSS('padding-left', '32px')
  await expect(line(app, '窝均活仔').nth(1)).not.toHaveCSS('color', ORANGE)
  await expect(line(app, '窝均活仔').nth(2)).toHaveCSS('color', ORANGE)

  await app.field('汇总日期').click()
  await expect(app.button(today(), app.popup)).toBeEnabled()
  await expect(app.popup.getByRole('button', { name: daysAgo(-1), disabled: false })).toHaveCount(0)
  const release = sandbox.faults.hold('getProductionDayReport')
  await app.pickDay(daysAgo(3))
  await expect(table(app)).toHaveAttribute('aria-busy', 'true')
  await chooseDay(app, '汇总日期', daysAgo(1))
  await expect(line(app, '配种头数').nth(1)).toHaveText('1')
  await expect(table(app)).toHaveAttribute('aria-busy', 'false')
  await Promise.all([app.page.waitForResponse(/DayReport/), release()])
  await expect(line(app, '配种头数').nth(1)).toHaveText('1')
  expect(bodies(sandbox, /DayReport/).at(-1)).toEqual({ startTime: daysAgo(1), endTime: daysAgo(1) })

  // A failure covers the rows, and leaves the date to be changed.
  const reconnect = sandbox.faults.disconnect(/DayReport/)
  await app.pullDown()
  await expect(app.text('网络异常')).toBeVisible()
  reconnect()
  await chooseDay(app, '汇总日期', today())
  await expect(line(app, '配种头数').nth(1)).toHaveText('2')
})

for (const [page, keys] of [
  ['production_month_statement', ['startTime', 'endTime']],
  ['materials_month_statement', ['dateTime']],
] as const)
  test(`${page} takes a past month and refuses the next`, async ({ app, sandbox }) => {
    await app.open(`${STATEMENT}/${page}`)
    const thisMonth = String(await table(app).textContent())
    await chooseMonth(app, monthStart(1))
    await app.expectToast('选择日期不能大于当前月份')
    await expect(app.field('汇总月份')).toHaveText(today().slice(0, 7))
    await expect(table(app)).toHaveText(thisMonth)

    await chooseMonth(app, monthStart(-1))
    await expect(table(app)).not.toHaveText(thisMonth)
    expect(bodies(sandbox, /Report\//).slice(1)).toEqual([
      Object.fromEntries(keys.map((key) => [key, monthStart(-1)])),
    ])
  })

test('the year report takes a past year and refuses the next', async ({ app, sandbox }) => {
  const year = dayjs().year()
  await app.open(`${STATEMENT}/production_year_statement`)
  const thisYear = String(await table(app).textContent())
  await turnWheels(app, '汇总年份', `${year + 1}年`)
  await app.expectToast('选择年份不能大于当前年份')
  expect((await app.toast.boundingBox())?.y).toBeLessThan(100)
  await turnWheels(app, '汇总年份', `${year - 1}年`)
  await expect(table(app)).not.toHaveText(thisYear)
  expect(bodies(sandbox, /YearReport/).slice(1)).toEqual([{ startTime: `${year - 1}-01-01`, endTime: '' }])
})

test('the materials report draws what is missing without inventing it', async ({ app, sandbox }) => {
  const itemList = [
    { name: '猪瘟活疫苗', unit: '瓶', in: 0, out: '1.50', stock: 12 },
    { name: '手套', unit: null },
  ]
  sandbox.faults.succeed('suppliesReport/day', [{ type: '', itemList }, { type: '兽药' }], { times: 1 })
  await app.open(`${STATEMENT}/materials_day_statement`)
  await expect(table(app).getByRole('cell')).toHaveText([
    '-',
    '-猪瘟活疫苗（瓶）',
    '0',
    '1.50',
    '12',
    '-手套',
    '',
    '',
    '',
    '兽药',
  ])

  sandbox.faults.succeed('suppliesReport/day', [])
  await chooseDay(app, '汇总日期', daysAgo(1))
  await expect(app.text('暂无数据')).toBeVisible()
  await expect(app.text('今日库存数')).toBeVisible()
  expect(bodies(sandbox, 'suppliesReport/day')).toEqual([{ dateTime: today() }, { dateTime: daysAgo(1) }])
})

test('the menu shows the statistics that the codes allow', async ({ app }) => {
  app.account('worker').permissions = [
    'produce_weaned',
    'produce_7day_estrus_rate',
    'produce_statistics_sow_died',
  ]
  await app.open(`${STATISTICS}/index`, { as: 'worker' })
  await expect(app.screen.locator('.link-row')).toHaveText([
    '基础母猪死淘',
    '断奶7天内发情配种率',
    '断奶分析',
  ])
})

const BLOCKS = '月份 类型 小计'
const HEADERS = {
  基础母猪存栏: '状态 存栏',
  基础母猪死淘: '月份 死亡数 淘汰数 死亡率 淘汰率',
  配种分析: '月份 后备配种 返配 断奶后配 合计',
  妊娠期: '月份 分娩母猪数 怀孕总天数 平均妊娠天数',
  配种分娩率: '月份 类型 后备 经产 小计 分娩率',
  分娩统计: BLOCKS,
  断奶7天内发情配种率: BLOCKS,
  断奶发情配种间隔天数: '月份 断奶配种间隔总天数 已配母猪 平均间隔天数',
  '35天妊娠率': BLOCKS,
  断奶分析: BLOCKS,
  商品猪成活率: BLOCKS,
  哺乳期: '月份 断奶母猪 断奶母猪哺乳总天数 平均哺乳天数',
  母猪生产力: '月份 NPD LSY PSY MSY',
  胎次分布: '胎次 头数 占比',
}

test('the operating company opens every statistic, and each is filled and fits a narrow phone', async ({
  app,
  sandbox,
}) => {
  Object.assign(app.account(), { companyId: 100002, permissions: [] })
  await app.page.setViewportSize({ width: 360, height: 740 })
  await app.open(`${STATISTICS}/index`)
  await expect(app.screen.locator('.link-row')).toHaveText(Object.keys(HEADERS))
  for (const [name, headers] of Object.entries(HEADERS))
    await test.step(name, async () => {
      await app.tap(name)
      await expect(app.screen.getByRole('heading', { name })).toBeVisible()
      await expect(table(app).getByRole('columnheader')).toHaveText(headers.split(' '))
      await expect(table(app).getByRole('cell', { name: /^%?$/ })).toHaveCount(0)
      if (name !== '胎次分布') await expect(line(app, '合计').last()).toHaveCSS('color', ORANGE)
      expect((await table(app).boundingBox())?.width).toBeLessThanOrEqual(360)
      await app.back()
    })

  const query = { startTime: monthStart(), farmIds: [FARM.breeding], endTime: today() }
  expect(bodies(sandbox, /analysis\/(?!curHand)/)).toEqual(Array(16).fill(query))
  expect(bodies(sandbox, 'analysis/curHand')).toEqual([{ ...query, startTime: today() }])
})

test('each survival tab has its own range and its own failure', async ({ app, sandbox }) => {
  const reconnect = sandbox.faults.disconnect('pork-live-rate')
  await app.open(`${STATISTICS}/commercial_pig_survival_rate`)
  await expect(line(app, '出生数').first()).toBeVisible()
  await expect.poll(() => new Set(sandbox.requests(/analysis/).map(({ path }) => path)).size).toBe(3)

  await app.tab('保育成活率').click()
  await expect(app.field('开始时间')).toHaveCount(1)
  await chooseDay(app, '开始时间', monthStart(-1))
  await expect(table(app).locator('tbody')).toHaveCount(3)
  expect(bodies(sandbox, 'conservationSurvivalRate')).toMatchObject([{}, { startTime: monthStart(-1) }])
  await chooseDay(app, '结束时间', monthStart(-1))
  await expect(table(app).locator('tbody')).toHaveCount(2)
  await app.field('开始时间').click()
  await expect(app.button(formatDate(dayjs(monthStart(-1)).add(1, 'day')), app.popup)).toBeDisabled()
  await app.systemBack()

  await app.tab('育肥成活率').click()
  await expect(app.text('网络异常')).toBeVisible()
  await expect(app.field('开始时间')).toBeHidden()
  reconnect()
  await app.tap('点击刷新')
  await expect(line(app, '成活率').last()).toHaveText(/^[\d.]+%$/)
  await expect(app.field('开始时间')).toHaveText(monthStart())
  expect(sandbox.requests('survivalRateBeforeWeaning')).toHaveLength(1)
})

test('an answer without data leaves the dates to be changed, where there are any', async ({
  app,
  sandbox,
}) => {
  sandbox.faults.succeed(/analysis/, null)
  await app.open(`${STATISTICS}/base_sow_hand`)
  await expect(app.text('暂无数据')).toBeVisible()
  await app.tab('平均存栏').click()
  await expect(app.field('开始时间')).toBeVisible()
  await expect(table(app).getByRole('row')).toHaveText(['月份平均存栏'])
})

test('a statistic is of the farm that is current', async ({ app, sandbox }) => {
  await app.open(`${STATISTICS}/hybridization`)
  await expect(line(app, '合计').last()).toHaveText(/^[1-9]/)
  await app.back()
  await app.tap('场地切换')
  await app.tap('青禾二号育肥场')
  await app.expectToast('操作成功')
  await app.text('生产管理').click()
  await app.tab('报表').click()
  await app.tap('生产统计')
  await app.tap('配种分析')
  await expect(line(app, '合计').last()).toHaveText('0')
  expect(sandbox.requests('analysis/hybridization').at(-1)).toMatchObject({
    body: { farmIds: [FARM.fattening] },
    headers: { 'pig-farm-id': String(FARM.fattening) },
  })
})
