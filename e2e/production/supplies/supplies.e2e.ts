import { today } from '@/common/dates'
import { daysAgo } from '../../../sandbox/core/helpers'
import { warehouse } from '../../../sandbox/production/supplies/supplies-store'
import { expect, test } from '../../support'
import {
  addFirstPhoto,
  breedingFarm,
  chooseSubject,
  confirmSuccess,
  expectNews,
  expectNotice,
  expectRefusal,
  fact,
  tapChip,
  turnWheels,
  WORKBENCH,
} from '../steps'

test('a new article is received and partly issued; the picker, both details and the report agree', async ({
  app,
  sandbox,
}) => {
  await app.open(`${WORKBENCH}/supplies_add/index`)
  await app.tap('新增')
  await expectRefusal(app, '请输入物品名称')
  const addNo = await app.field('入库编码').inputValue()
  expect(addNo).toMatch(new RegExp(`^${today().replaceAll('-', '')}\\d{7}$`))

  await test.step('a known article is dropped when the kind of receipt changes; what else was filled in stays', async () => {
    await app.field('生产时间').click()
    await app.pickDay(daysAgo(1))
    await addFirstPhoto(app)
    await expect(app.button('添加图片')).toHaveText('1/6')
    await app.field('物品名称').click()
    await app.row('哺乳母猪料').click()
    await expect(app.field('单位')).toHaveText('袋')
    await app.type('总金额（元）', '2500.505')
    await app.type('入库数量', '20')
    await tapChip(app, '新增物品')
    await expect(app.field('单位')).toHaveValue('')
    await expect(app.field('总金额（元）')).toHaveValue('2500.50')
    await expect(app.field('入库数量')).toHaveValue('20')
  })

  await app.type('物品名称', '圆环病毒疫苗')
  await tapChip(app, '已有物品')
  await expect(app.field('物品名称')).toHaveText('哺乳母猪料')
  await tapChip(app, '新增物品')
  await app.type('物品分类', '疫苗')
  await chooseSubject(app, '动保', '药品', '疫苗')
  await app.type('单位', '瓶')
  await app.type('入库数量', '100')
  await app.doubleTap(app.button('保存'))
  await confirmSuccess(app)
  expect(sandbox.requests('POST /suppliesAdd').map(({ body }) => body)).toEqual([
    {
      ...{
        name: '圆环病毒疫苗',
        type: '疫苗',
        unit: '瓶',
        vender: '',
        addNo,
        num: '100',
        totalMoney: '2500.50',
        operateBy: 1,
      },
      ...{ addDate: today(), prodDate: daysAgo(1), exceDate: today() },
      financialBaseConfigId: 212,
      financialBaseConfigName: '动保 / 药品 / 疫苗',
      fileList: [expect.objectContaining({ fileName: 'photo0.png' })],
    },
  ])
  await app.row('圆环病毒疫苗').click()
  await expect(fact(app, '入库数量')).toHaveText('100')
  await expect(fact(app, '生产厂家')).toHaveText('-')
  await expect(app.text('图片')).toBeVisible()

  await app.open(`${WORKBENCH}/supplies_output/index`)
  await app.tap('新增')
  await app.choose('领用类型', '免疫')
  await turnWheels(app, '选择栋舍', '保育舍', '保育二舍')
  await app.field('物品名称').click()
  await app.row('圆环病毒疫苗').click()
  await app.type('成本金额', '900')
  for (const article of ['哺乳母猪料', '圆环病毒疫苗', '圆环病毒疫苗']) {
    await app.field('物品名称').click()
    await app.row(article).click()
  }
  await expect(app.field('成本金额'), 'the right receipt again brings the typed cost').toHaveValue('900')
  await app.type('领用数量', '100000000')
  await app.expectToast('输入的数字不能大于 99999999.99')
  await expectRefusal(app, '输入的数字不能大于 99999999.99')
  await app.type('领用数量', '10000000')
  await app.tap('保存')
  await expectNotice(app, '库存不足')
  await app.type('领用数量', '40')
  await app.tap('保存')
  await confirmSuccess(app)
  expect(sandbox.requests('POST /suppliesSub')[1]?.body).toMatchObject({
    subType: '0',
    subTypeStr: '免疫',
    site: '保育二舍',
    addNo,
    numed: 100,
    num: '40',
  })
  await app.row('圆环病毒疫苗').click()
  await expect(fact(app, '领用类型')).toHaveText('免疫')
  await expect(fact(app, '领用数量')).toHaveText('40')

  await app.back()
  await app.tap('新增')
  await app.field('物品名称').click()
  await expect(app.row('圆环病毒疫苗')).toContainText('库存：60')
  const asked = sandbox.requests('GET /suppliesAdd/listed').map(({ query }) => query.queryExistNum)
  expect([asked[0], asked.at(-1)]).toEqual([undefined, '1'])

  await app.open('/production/pages/statement/materials_day_statement')
  await expect(app.screen.getByRole('row', { name: /圆环病毒疫苗/ })).toHaveText(/100\s*40\s*60$/)
})

test('a goods warning opens either form with its goods fixed', async ({ app, sandbox }) => {
  const { articles, batches } = warehouse(breedingFarm(sandbox.world))
  await app.open('/production/pages/productionpage')
  await app.tap('物资预警')
  await app.row('猪瘟活疫苗库存不足').click()
  await app.tap('入库')
  await expect(app.field('物品名称')).toBeDisabled()
  await expectRefusal(app, '请选择科目类别')
  await chooseSubject(app, '动保')
  await app.type('入库数量', '50')
  // Entered late, when it has expired already.
  const days = { addDate: daysAgo(5), exceDate: daysAgo(3) }
  await app.field('入库日期').click()
  await app.pickDay(days.addDate)
  await app.field('失效时间').click()
  await app.pickDay(days.exceDate)
  const release = sandbox.faults.hold('POST /suppliesAdd')
  await app.tap('保存')
  await expect(app.waiting).toBeVisible()
  await app.systemBack()
  release()
  await confirmSuccess(app)
  await expect(app.text('暂无数据')).toBeVisible()
  expect(sandbox.requests('POST /suppliesAdd')[0]?.body).toMatchObject({
    suppliesId: articles[0]?.id,
    financialBaseConfigName: '动保',
    ...days,
  })

  await app.back()
  await app.row('口蹄疫灭活疫苗即将失效').click()
  await app.tap('领用', app.rows.first())
  await expect(app.field('物品名称')).toBeDisabled()
  await app.choose('领用类型', '其他')
  await app.type('使用位置', '外场')
  await app.type('领用数量', '10')
  // A colleague has just handed out the same.
  batches[1]!.num -= 10
  await expectNews(app, '库存已更新为8瓶')
  await app.type('领用数量', '8')
  await app.tap('保存')
  await confirmSuccess(app)
  await expect(app.rows).toHaveCount(1)
  expect(sandbox.requests('POST /suppliesSub')[0]?.body).toMatchObject({
    suppliesAddId: batches[1]?.id,
    numed: 8,
  })
})
