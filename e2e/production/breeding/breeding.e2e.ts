import { today } from '@/common/dates'
import { PigStatus } from '@/common/farm-codes'
import { daysAgo, times } from '../../../sandbox/core/helpers'
import { expect, test } from '../../support'
import {
  addFromMenu,
  breedingHerd,
  chooseHouse,
  confirmSuccess,
  expectNews,
  fact,
  givePassword,
  pigNamed,
  shownRows,
  sleepUntilToday,
  tapChip,
  tickPig,
  WORKBENCH,
} from '../steps'

const MATINGS = `${WORKBENCH}/pig_mating/index`
const CHECKS = `${WORKBENCH}/pregnancy_check/index`

test('a semen batch is recorded, a pending sow is mated with it, and the mating is withdrawn', async ({
  app,
  sandbox,
}) => {
  await app.page.clock.setSystemTime(Date.now() - 24 * 3600_000)
  await app.open('/production/pages/productionpage')
  await app.tab('工作台').click()
  await app.tap('采精')
  await app.tap('新增')
  await app.tap('保存')
  await app.expectToast('请输入批次号')
  await app.field('批次号').fill('CJ&01')
  await app.field('公猪耳号').click()
  await app.row('D8002').click()
  await expect(app.field('所在栋舍')).toHaveText('公猪站')
  await app.tap('增加备制份数')
  const measures = {
    '采精量（ml）': '260',
    '畸形率（%）': '0',
    '活力（%）': '0',
    '密度（%）': '80.456',
    PH: '7.2',
  }
  for (const [label, text] of Object.entries(measures)) await app.field(label).fill(text)
  await expect(app.text('活力必须大于0')).toBeVisible()
  await app.tap('保存')
  await app.expectToast('活力值不能为负且不超过 100')
  await app.field('活力（%）').fill('90')
  await app.choose('气味', '正常')
  await app.choose('颜色', '乳白色')

  // Bought semen drops the boar, and a cost of 0 stops the save by its tip alone.
  await app.choose('录入方式', '外购')
  await app.field('外购金额（元）').fill('0')
  await app.field('外购品牌').fill('豫南种业')
  await app.field('备注').click()
  await expect(app.text('外购金额必须大于0')).not.toBeInViewport()
  await app.tap('保存')
  await expect(app.text('外购金额必须大于0')).toBeInViewport()
  await app.field('外购金额（元）').fill('880')
  await app.tap('保存并新增')
  await confirmSuccess(app)
  expect(sandbox.requests('POST /api/pig-semen-collection').map(({ body }) => body)).toMatchObject([
    {
      batchNo: 'CJ&01',
      sourceType: 1,
      cost: '880',
      pigBreedingId: '',
      dilutionFraction: 1,
      density: '80.45',
      smellStr: '正常',
      collectionDate: daysAgo(1),
    },
  ])
  await expect(app.field('录入方式')).toHaveText('采精')
  await expect(app.field('批次号')).toHaveValue('')
  await sleepUntilToday(app)
  await expect(app.field('采精日期')).toHaveText(today())
  await app.back()
  await expect(app.rows.first()).toContainText('批次号：CJ&01')

  await app.back()
  await app.tap('配种')
  await app.tab('待配种').click()
  await expect(app.tab('待配种')).toContainText('26')
  await app.screen.getByRole('searchbox').fill('H3004')
  await app.tap('搜索')
  await expect(shownRows(app)).toHaveCount(1)
  await app.tap('去配种')
  await expect(app.field('母猪耳号')).toBeDisabled()
  await app.choose('首配方式', '自然交配')
  await app.choose('首配公猪', 'D8001')
  await app.choose('首配方式', '人工授精')
  await expect(app.field('首配猪精')).toHaveText('请选择')
  await app.choose('首配方式', '自然交配')
  await expect(app.field('首配公猪'), 'the boar outlasts a wrong method').toHaveText('D8001')
  await app.choose('首配方式', '人工授精')
  await app.choose('首配猪精', 'CJ&01')
  await app.choose('首配方式', '清除')
  await app.choose('首配方式', '人工授精')
  await app.choose('三配方式', '自然交配')
  await app.choose('三配方式', '清除')
  await expect(app.field('三配方式')).toHaveText('请选择')
  await app.field('转入栏位').click()
  await expect(app.dialog).toContainText('请选择转入栋舍')
  await app.answerDialog()
  await chooseHouse(app, '转入栋舍', '妊娠舍', '妊娠二舍')
  await app.field('转入栏位').click()
  await app.tap('A-1')
  expect(sandbox.requests('/api/house/columns/page')[0]?.query).not.toHaveProperty('code')
  await expect(app.dialog).toContainText('该A-1栏位有猪，请重新选择')
  await app.answerDialog()
  await app.tap('B-2')
  await expect(app.field('转入栏位')).toHaveText('B-2')

  sandbox.faults.refuse('POST /api/pig-mating', '服务繁忙', { times: 1 })
  for (const outcome of ['服务繁忙', '操作成功']) {
    await app.doubleTap(app.button('保存'))
    await expect(app.dialog).toContainText('当前猪只未在配种舍')
    await app.answerDialog()
    await expect(app.dialog).toContainText(outcome)
    await app.answerDialog()
  }
  await app.expectRoute(MATINGS)
  const sow = pigNamed(sandbox.world, 'H3004')
  const sent = {
    matingDate: today(),
    pigBreedingId: sow.id,
    type: 1,
    boarIdStr: 'CJ&01',
    thirdType: '',
    inHouseId: sow.pigHouseId,
    inColIdStr: 'B-2',
    operatorStr: '王建国',
  }
  expect(sandbox.requests('POST /api/pig-mating').map(({ body }) => body)).toMatchObject([sent, sent])
  await app.screen.getByRole('searchbox').fill('')
  await app.tap('搜索')
  await expect(app.tab('待配种')).toContainText('25')

  await app.tab('记录').click()
  const record = shownRows(app).filter({ hasText: 'H3004' })
  await expect(record).toContainText(/首配猪精：CJ&01.*转入栏位：B-2转入栋舍：妊娠二舍/)
  await app.tapDeliberate('撤回', record)
  const longest = 'x'.repeat(99)
  await givePassword(app, longest)
  await app.expectToast('密码错误')
  expect(sandbox.requests('/api/user/checkPassword')[0]?.body).toEqual({ password: longest })
  expect(sandbox.requests(/rollBack/)).toEqual([])
  sandbox.faults.refuse(/rollBack/, '记录已锁定', { times: 1 })
  await givePassword(app)
  await app.expectToast('记录已锁定')
  sandbox.faults.refuse(/rollBack/, '已有后续记录', { code: 2001, times: 1 })
  await app.tapDeliberate('撤回', record)
  await givePassword(app)
  await app.expectToast('已有后续记录')
  await app.tapDeliberate('撤回', record)
  await givePassword(app)
  await app.expectToast('撤回成功')
  await expect(record).toHaveCount(0)
  await expect(app.tab('待配种')).toContainText('26')
  expect(pigNamed(sandbox.world, 'H3004')).toMatchObject({ pigStatus: 1, pigHouse: '后备一舍' })
})

test('sows are mated in a batch, each with her own services, and then checked in a batch', async ({
  app,
  sandbox,
}) => {
  const ofSow = (earNumber: string) => app.row(earNumber)
  await app.open(MATINGS)
  await addFromMenu(app, '批量新增')
  await app.tap('确定')
  await app.expectToast('请选择猪只')
  for (const earNumber of ['Y2045', 'H3001', 'H3002']) await tickPig(app, earNumber)
  await app.tap('确定(3)')

  await app.tap('保存')
  await app.expectToast('请选择配种方式')
  await app.choose('首配方式', '人工授精')
  await app.screen.getByRole('switch').click()
  await app.field('二配公猪/猪精', ofSow('Y2045')).click()
  await app.expectToast('请选择二配方式')
  await app.field('首配方式', ofSow('Y2045')).click()
  await app.popup.getByRole('option', { name: '自然交配' }).click()
  await app.field('首配公猪/猪精', ofSow('Y2045')).click()
  await tapChip(app, 'D8003', app.popup)
  await app.tap('确定', app.popup)

  await app.tap('选猪')
  for (const earNumber of ['H3002', 'H3003']) await tickPig(app, earNumber)
  await app.tap('确定(3)')
  await app.screen.getByRole('switch').click()
  await expect(app.field('首配方式')).toHaveText('人工授精')
  await app.screen.getByRole('switch').click()
  await expect(app.field('首配公猪/猪精', ofSow('Y2045'))).toHaveText('D8003')
  await app.systemBack()
  await expect(app.dialog).toContainText('您有未保存的数据')
  await app.answerDialog('取消')

  await app.tap('保存')
  await expect(app.dialog).toContainText(
    '猪只H3001、H3003未在配种舍，猪只H3001、H3003未选择配种方式，是否确认进行配种操作',
  )
  await app.answerDialog()
  await confirmSuccess(app)
  await app.expectRoute(MATINGS)
  const [first, second] = sandbox.requests<object[]>('/api/pig-mating/batch/add')[0]?.body ?? []
  expect(first).toMatchObject({
    earNumber: 'Y2045',
    type: 2,
    boarId: pigNamed(sandbox.world, 'D8003').id,
    matingDate: today(),
  })
  expect(second).not.toHaveProperty('type')
  expect(sandbox.requests('/boar/list')).toHaveLength(1)

  const mated = ['Y2045', 'H3001', 'H3003']
  await app.open(CHECKS)
  await expect(app.tab('待妊检')).toContainText('15')
  await addFromMenu(app, '批量新增')
  // They fill three pages, of which only the first has been scrolled to.
  const all = app.screen.getByRole('checkbox', { name: '全选' })
  await all.click()
  await expect(app.button('确定(42)')).toBeVisible()
  await all.click()
  // The rows of a new search are waited for.
  const search = app.screen.getByRole('searchbox')
  await search.fill('Y200')
  await app.tap('搜索')
  await all.click()
  await expect(app.button('确定(9)')).toBeVisible()
  await all.click()
  await search.fill('')
  for (const earNumber of mated) await tickPig(app, earNumber)
  await app.tap('确定(3)')
  await app.screen.getByRole('switch').click()
  await tapChip(app, '返情', ofSow('Y2045'))
  await app.tap('保存')
  await app.expectToast('请选择H3001的妊检结果')
  await app.screen.getByRole('switch').click()
  await tapChip(app, '妊娠')
  // Colleagues have checked two of them.
  for (const { earNumber, state } of breedingHerd(sandbox.world).pigs)
    if (earNumber === 'H3001') state.pigStatus = PigStatus.Pregnant
    else if (earNumber === 'H3003') state.pigStatus = PigStatus.Returned
  await expectNews(app, 'H3001的状态已更新为妊娠，H3003的状态已更新为返情')
  await app.tap('保存')
  await confirmSuccess(app)
  await expect(app.tab('待妊检')).toContainText('12')
  await expect(shownRows(app).first()).toContainText(/H3003.*妊检结果：妊娠/)
  expect(sandbox.requests('/api/pig-pregnancy/batch/add')[0]?.body).toEqual(
    mated.map((earNumber) => ({
      pigBreedingId: pigNamed(sandbox.world, earNumber).id,
      pregnancyResult: 1,
      pregnancyDate: today(),
    })),
  )

  // "保存并新增" stays on the form, and the lists beneath learn of it all the same.
  await addFromMenu(app, '新增')
  await app.field('母猪耳号').click()
  await app.row('Y2003').click()
  await app.choose('妊检结果', '空怀')
  const checked = breedingHerd(sandbox.world).pigs.find(({ earNumber }) => earNumber === 'Y2003')!
  checked.state.statusTime = today()
  await expectNews(app, `Y2003的状态已更新为配种（${today()}）`, '保存并新增')
  checked.state.pigStatus = PigStatus.Pregnant
  await expectNews(app, 'Y2003的状态已更新为妊娠', '保存并新增')
  await app.tap('保存并新增')
  await confirmSuccess(app)
  await expect(app.field('妊检结果')).toHaveText('妊娠')
  await app.back()
  await expect(app.tab('待妊检')).toContainText('11')

  await app.open(`${WORKBENCH}/breeding_pig/record`)
  for (const earNumber of mated) {
    await app.screen.getByRole('searchbox').fill(earNumber)
    await app.tap('搜索')
    await app.row(earNumber).click()
    await expect(fact(app, '当前状态')).toHaveText('妊娠')
    await expect(app.button('去分娩')).toBeVisible()
    await app.back()
    await app.expectRoute(`${WORKBENCH}/breeding_pig/record`)
  }
})

test('a batch of 300 sows draws those in view, and keeps what was chosen for each', async ({
  app,
  sandbox,
}) => {
  const sow = { ...pigNamed(sandbox.world, 'Y2045'), pigHouseType: 2 }
  const rows = times(300, (index) => ({ ...sow, id: 9000 + index, earNumber: `M${1000 + index}` }))
  sandbox.faults.succeed('GET /api/pig-breeding', { rows, total: 300 })
  sandbox.faults.succeed('/api/pig-mating/batch/add', null)
  await app.open(MATINGS)
  await addFromMenu(app, '批量新增')
  await app.screen.getByRole('checkbox', { name: '全选' }).click()
  await app.back()
  await expect(app.dialog).toContainText('您有未保存的数据')
  await app.answerDialog('取消')
  await app.tap('确定(300)')
  await expect(app.row('M1000')).toBeVisible()
  expect(await app.rows.count()).toBeLessThan(30)
  expect(app.page.url().length).toBeLessThan(500)

  await app.screen.getByRole('switch').click()
  const chooseMethod = async (earNumber: string) => {
    await app.scrollUntil(app.row(earNumber))
    await app.field('首配方式', app.row(earNumber)).click()
    await app.popup.getByRole('option', { name: '人工授精' }).click()
  }
  await chooseMethod('M1001')
  await chooseMethod('M1060')
  await app.tap('移除M1059')
  await expect(app.field('首配方式', app.row('M1060'))).toHaveText('人工授精')
  await app.tap('保存')
  await expect(app.dialog).toContainText('M1299未选择配种方式')
  await app.answerDialog()
  await expect.poll(() => sandbox.requests('/api/pig-mating/batch/add')).toHaveLength(1)
  const sent = sandbox.requests<{ earNumber: string; type?: number }[]>('/api/pig-mating/batch/add')[0]?.body
  expect(sent).toHaveLength(299)
  expect(sent?.filter(({ type }) => type).map(({ earNumber }) => earNumber)).toEqual(['M1001', 'M1060'])
})

test('picking another sow starts the mating form afresh, and leaves no second form beneath', async ({
  app,
  sandbox,
}) => {
  await app.open(MATINGS)
  await app.tap('更多')
  await app.tab('待配种').click({ force: true, position: { x: 4, y: 20 } })
  await expect(app.screen.getByRole('menu')).toBeHidden()
  await expect(app.tab('记录'), 'the tap that closes the menu presses nothing').toHaveAttribute(
    'aria-selected',
    'true',
  )
  await addFromMenu(app, '新增')
  await app.row('Y2043').click()
  await app.field('配种日期').click()
  await app.pickDay(daysAgo(1))
  await app.choose('仔猪品种', '长白')
  await app.field('母猪耳号').click()
  await app.row('Y2043').click()
  await expect(app.field('仔猪品种'), 'the same sow again empties nothing').toHaveText('长白')
  await app.choose('首配方式', '自然交配')
  for (const answer of ['取消', '确定']) {
    await expect(app.field('仔猪品种')).toHaveText('长白')
    await app.field('母猪耳号').click()
    await app.row('Y2044').click()
    await expect(app.dialog).toContainText('更换母猪将清空已填的配种信息')
    await app.answerDialog(answer)
  }
  await expect(app.field('母猪耳号')).toHaveText('Y2044')
  await expect(app.field('仔猪品种')).toHaveText('请选择')
  await expect(app.field('配种日期'), 'a date is not the sow’s').toHaveText(daysAgo(1))
  await app.tap('保存')
  await confirmSuccess(app)
  expect(sandbox.requests(/GET .*pig-breeding\/\d/), 'a sow who stays need not be looked for').toEqual([])
  await app.expectRoute(MATINGS)
})

test('a dashboard link filters the first request, and only a confirmed search changes the filter', async ({
  app,
  sandbox,
}) => {
  const asked = (path: string) => sandbox.requests(path).map(({ query }) => query)
  const rangeTime = { startTime: daysAgo(30), endTime: today() }
  await app.open(CHECKS, { handed: { rangeTime, pregnancyResult: 3 } })
  await expect(shownRows(app)).toHaveText(Array(3).fill(/妊检结果：返情/))
  expect(asked('/api/pig-pregnancy/event')).toEqual([
    { ...rangeTime, pregnancyResult: '3', earNumber: '', pigHouseId: '', page: '1', size: '20' },
  ])
  await app.tap('筛选')
  await expect(app.popup.getByRole('radio', { checked: true })).toHaveText('返情')
  await tapChip(app, '返情', app.popup)
  await app.tap('确定', app.popup)
  await expect(shownRows(app).filter({ hasText: '妊检结果：妊娠' }).first()).toBeVisible()

  await app.open(MATINGS, { handed: { rangeTime, parityType: 2 } })
  await app.tap('筛选')
  await app.tap('取消', app.popup)
  await expect
    .poll(() => asked('/api/pig-mating/event').at(-1))
    .toMatchObject({ startTime: '', parityType: '2' })
  await app.tap('筛选')
  await app.field('结束时间').click()
  await app.pickDay(today())
  await app.field('猪只耳号').fill('nobody')
  await app.tap('确定', app.popup)
  await app.expectToast('请选择开始时间')
  await app.systemBack()
  await expect(async () => {
    await app.screen
      .locator('.scroll-area')
      .first()
      .evaluate((area) => area.scrollTo(0, area.scrollHeight))
    expect(asked('/api/pig-mating/event').find(({ page }) => page === '2')).toMatchObject({
      earNumber: '',
      endTime: '',
    })
  }).toPass()

  await app.tap('筛选')
  await app.tap('更多', app.popup)
  await tapChip(app, '公猪站', app.popup)
  await app.tap('确定', app.popup)
  await expect(shownRows(app)).toHaveCount(0)
  const house = breedingHerd(sandbox.world).houses.find(({ name }) => name === '公猪站')
  expect(asked('/api/pig-mating/event').at(-1)).toMatchObject({
    page: '1',
    earNumber: '',
    pigHouseId: String(house?.id),
  })
})

test('a tab without its permission is neither drawn nor loaded', async ({ app, sandbox }) => {
  await app.open(MATINGS, { as: 'worker', query: { current: 1 } })
  await expect(app.rows.first()).toContainText('配种时间')
  await expect(app.screen.getByRole('tab')).toHaveCount(0)
  expect(sandbox.requests('/api/pig-mating-task/task')).toEqual([])
})
