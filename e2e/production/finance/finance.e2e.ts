import { today } from '@/common/dates'
import { daysAgo, times } from '../../../sandbox/core/helpers'
import { ledger } from '../../../sandbox/production/finance/ledger'
import { expect, test, type App } from '../../support'
import { breedingFarm, chooseSubject, confirmSuccess, expectRefusal, tapChip, WORKBENCH } from '../steps'

const FINANCE = `${WORKBENCH}/general_financial_data`

const entries = (app: App) => app.screen.getByRole('article')
const weeks = (app: App) => app.button(/^第\d+周$/)
const week = (app: App) => weeks(app).first()

async function book(app: App, amount: string) {
  await app.type('总金额（元）', amount)
  await app.type('本次交易金额（元）', amount)
  await app.tap('保存')
  await confirmSuccess(app)
}

test('an income and an unsettled expenditure show in their week and in the profit', async ({
  app,
  sandbox,
}) => {
  ledger(breedingFarm(sandbox.world)).length = 0
  await app.open(`${FINANCE}/index`)
  await app.tap('新增')
  await app.field('科目类别').click()
  await app.expectToast('请选择收支类型')
  await app.choose('收支类型', '收入')
  await app.choose('收支状态', '已结算')
  await chooseSubject(app, '生猪销售', '肥猪销售')
  await expectRefusal(app, '请输入头数')
  await app.type('头', '10')
  await app.type('数量/重量', '1200.5')
  await app.type('单价（元）', '.5')
  // Another type, tried for a moment, costs nothing.
  await app.choose('收支类型', '支出')
  await expect(app.field('科目类别')).toHaveText('请选择')
  await app.choose('收支类型', '收入')
  await book(app, '9000')

  await app.tap('新增')
  await app.choose('收支类型', '支出')
  await app.choose('收支状态', '未结算')
  await chooseSubject(app, '饲料', '母猪料')
  await app.type('品名', '哺乳料')
  await app.field('科目类别').click()
  await app.tap('饲料', app.popup)
  for (const name of ['运营费用', '水电费']) await app.popup.getByRole('option', { name }).click()
  await app.tap('确定', app.popup)
  await book(app, '4000.5')
  const [income, expenditure] = sandbox.requests('POST /general_financial_data/add').map(({ body }) => body)
  expect(income).toMatchObject({
    incomeExpenditureType: '0',
    dataType: 1,
    number: 10,
    unitPrice: '0.5',
    totalPrices: 9000,
  })
  expect(expenditure).toEqual({
    ...{
      occurTime: today(),
      incomeExpenditureType: '1',
      incomeExpenditureTypeStatus: 0,
      financialBaseConfigId: 232,
      dataType: 10,
    },
    ...{
      productName: null,
      numberWeight: null,
      unitPrice: null,
      number: null,
      totalPrices: '4000.5',
      realTransactionAmount: '4000.5',
    },
  })
  expect(sandbox.requests('GET /general_financial_data/page-out')[0]?.query).toEqual({
    ...{
      pageNum: '1',
      pageSize: '20',
      startTime: '',
      endTime: '',
      incomeExpenditureType: '',
      isZero: 'false',
    },
  })
  await app.doubleTap(week(app))
  await expect(entries(app)).toHaveText([/支出.*水电费.*未结算/, /收入.*数量\/重量：1200.5/])

  await app.open(`${FINANCE}/statistics`)
  await expect(app.text('总支出1笔,合计')).toBeVisible()
  await tapChip(app, '已结算')
  await expect(app.text('暂无数据')).toBeVisible()
  await tapChip(app, '总盈亏')
  await expect(app.screen.getByRole('cell')).toHaveText(['124.97%', '4999.5'])
  await tapChip(app, '支出')
  await app.text('￥ 4000.5').click()
  await week(app).click()
  await expect(entries(app)).toHaveText([/水电费/])
  expect(app.query()).toMatchObject({
    startTime: `${today().slice(0, 8)}01`,
    endTime: today(),
    incomeExpenditureType: '1',
  })
  await expect(app.button('筛选')).toHaveAccessibleDescription('已筛选')

  await app.tap('删除')
  await app.answerDialog()
  await expect(app.text('暂无数据')).toBeVisible()
  await app.tap('筛选')
  await app.tap('取消', app.popup)
  await expect(week(app)).toBeVisible()
  await expect(app.button('筛选')).toHaveAccessibleDescription('')

  await app.back()
  await app.tab('年分析').click()
  await tapChip(app, '收入')
  await expect(app.screen.getByRole('cell')).toHaveText(['肥猪销售', '+9000'])
})

test('a week loads page by page, stays open through a reload, and closes when a page fails', async ({
  app,
  sandbox,
}) => {
  const bookings = ledger(breedingFarm(sandbox.world))
  const sale = { ...bookings[0]!, occurTime: daysAgo(1) }
  bookings.splice(0, Infinity, ...times(21, (id) => ({ ...sale, id })))
  await app.open(`${FINANCE}/index`)
  await week(app).click()
  await expect(entries(app)).toHaveCount(20)
  await expect(app.button('删除')).toHaveCount(0)

  sandbox.faults.refuse('/page-in', '维护中', { times: 1 })
  await app.tap('点击加载更多')
  await expect(entries(app)).toHaveCount(0)
  await week(app).click()
  await app.tap('点击加载更多')
  await expect(entries(app)).toHaveCount(21)
  await expect(app.button('点击加载更多')).toHaveCount(0)

  bookings.splice(0, 1)
  await week(app).scrollIntoViewIfNeeded()
  await app.pullDown()
  await expect(entries(app)).toHaveCount(20)
})

test('an open week leaves the same week of the year before closed', async ({ app, sandbox }) => {
  const bookings = ledger(breedingFarm(sandbox.world))
  const sale = bookings[0]!
  bookings.splice(0, Infinity, ...times(55, (id) => ({ ...sale, id, occurTime: daysAgo(7 * id) })))
  await app.open(`${FINANCE}/index`)
  // The newest may be a 53rd week, which the year before had not.
  await weeks(app).nth(1).click()
  await expect(entries(app)).toHaveCount(1)
  await app.scrollUntil(app.text('没有更多数据了'))
  expect(sandbox.requests('/page-in')).toHaveLength(1)
})

test('among subjects of one name, going back a step keeps the one that was chosen', async ({
  app,
  sandbox,
}) => {
  const twin = (id: number) => ({ id, dataName: '其他', children: [{ id: id * 10, dataName: `杂项${id}` }] })
  sandbox.faults.succeed('/select_list', [{ dataType: 1, children: [twin(1), twin(2)] }])
  const option = app.popup.getByRole('option')
  await app.open(`${FINANCE}/add`)
  await app.choose('收支类型', '支出')
  await app.field('科目类别').click()
  await app.tap('确定', app.popup)
  await app.expectToast('请选择科目类别')
  await option.last().click()
  await expect(option).toHaveText(['杂项2'])
  await app.tap('其他', app.popup)
  await app.tap('确定', app.popup)

  await app.field('科目类别').click()
  await expect(option.first()).toHaveAttribute('aria-selected', 'false')
  await expect(option.last()).toHaveAttribute('aria-selected', 'true')
})

test('a quick tap on a subject that has come up under the finger does not book its parent', async ({
  app,
}) => {
  await app.open(`${FINANCE}/add`)
  await app.choose('收支类型', '支出')
  await app.field('科目类别').click()
  const option = (name: string) => app.popup.getByRole('option', { name, exact: true })
  await app.doubleTap(option('饲料'))
  await expect(option('母猪料')).toHaveAttribute('aria-selected', 'false')
  await app.tap('确定', app.popup)
  await app.expectToast('请选择科目类别')
  await app.doubleTap(option('母猪料'))
  await app.tap('确定', app.popup)
  await expect(app.field('科目类别')).toHaveText('饲料 / 母猪料')
})
