import { today } from '@/common/dates'
import { FARM } from '../../../sandbox/accounts/directory'
import { cullingRules } from '../../../sandbox/production/settings/culling-rules'
import { immunisation } from '../../../sandbox/production/settings/immunisation-rules'
import { expect, test, type App } from '../../support'
import { expectRefusal, openSetting, SETTINGS, tapChip } from '../steps'

// A switch that is drawn disabled still answers a tap.
async function flip(app: App, name: string) {
  const control = app.row(name).getByRole('switch')
  await control.hover()
  await control.click({ force: true })
}

async function confirm(app: App, question: string) {
  await expect(app.dialog).toContainText(question)
  await app.answerDialog()
}

test('thresholds are changed and switched, and production parameters changed', async ({ app, sandbox }) => {
  const sent = (path: string) => sandbox.requests(new RegExp(`PUT .*${path}`)).map(({ body }) => body)
  const id = expect.any(Number)
  await openSetting(app, '生产预警')

  await app.tap('编辑', app.row('返情率预警'))
  for (const value of ['1000', '']) {
    await app.field('参数值').fill(value)
    await expectRefusal(app, '超出范围，参数值范围为1~999')
  }
  await app.field('参数值').fill('29')
  await app.tap('增加参数值')
  sandbox.faults.refuse(/PUT .*production-tips/, '参数已锁定', { times: 1 })
  await expectRefusal(app, '参数已锁定')
  await app.doubleTap(app.button('保存'))
  await expect(app.button('保存')).toBeHidden()

  await flip(app, '流产率预警')
  await app.answerDialog('取消')
  sandbox.faults.refuse(/PUT .*production-tips/, '预警不能关闭', { times: 1 })
  await flip(app, '流产率预警')
  await app.answerDialog()
  await app.expectToast('预警不能关闭')
  await flip(app, '流产率预警')
  await confirm(app, '确定要禁用 流产率预警 吗？')
  await expect(app.row('流产率预警').getByRole('switch')).not.toBeChecked()
  expect(sent('production-tips')).toEqual([
    { id, days: 30 },
    { id, days: 30 },
    { id, status: 2 },
    { id, status: 2 },
  ])
  await app.tap('返情率预警')
  await expect(app.popup).toContainText('判断指标：当月返情率关系：>=参数值（%)：30')
  await app.tap('关闭')

  await app.back()
  await app.tap('生产配置')
  await app.tap('编辑', app.row('哺乳天数'))
  await app.field('参数值').fill('1000000000')
  await expectRefusal(app, '超出范围，参数值范围为1~999999999')
  await app.field('参数值').fill('28')
  await app.tap('保存')
  await app.expectToast('更新成功')
  expect(sent('farm_production_config')).toEqual([{ id, merit: '哺乳天数', days: 28 }])
})

test('culling rules are changed by their creator, and by no other ordinary user', async ({
  app,
  sandbox,
}) => {
  const rule = cullingRules({ world: sandbox.world, farmId: FARM.breeding }).find(({ type }) => type === '9')!
  rule.createBy = String(app.account('worker').id)
  await app.open(`${SETTINGS}/pigBreedingElimination`, { as: 'worker' })

  await flip(app, '母猪胎次')
  await app.expectToast('只有创建者或管理员可以更新')
  for (const verb of ['编辑', '删除']) {
    await app.tap(verb, app.row('母猪胎次'))
    await app.expectToast(`只有创建者或管理员可以${verb}`)
  }

  await app.tap('筛选')
  await app.choose('判断指标', '公猪日龄')
  await app.tap('确定')
  await app.tap('编辑', app.row('公猪日龄'))
  await expect(app.field('判断指标')).toHaveText('公猪日龄超过850天')
  await app.field('参数值').fill('100000')
  await expectRefusal(app, '超出范围，参数值范围为0~99999')
  await app.type('参数值', '1200。5')
  await app.tap('保存')
  await expect(app.rows).toHaveText(['公猪日龄超过1200天'])
  expect(sandbox.requests('PUT /pig_elimination_warning/update').map(({ body }) => body)).toEqual([
    { id: rule.id, type: '9', value: 1200, remark: '' },
  ])

  await app.tap('删除')
  await confirm(app, '确定要删除 公猪日龄超过1200天 吗？')
  await expect(app.text('暂无数据')).toBeVisible()
  await app.tap('筛选')
  await app.tap('取消')
  await expect(app.rows).toHaveCount(4)
})

test("an immunisation rule's condition follows its target", async ({ app, sandbox }) => {
  const { rules } = immunisation({ world: sandbox.world, farmId: FARM.breeding })
  const rule = rules.find(({ immuneCondition }) => immuneCondition === '4')!
  const remark = (rule.remark = 'A&B=100% #2')
  await openSetting(app, '免疫预警')
  await app.tap('筛选')
  await app.choose('免疫项目', '伪狂犬')
  await app.tap('确定')
  await expect(app.rows).toHaveText([rule.programName])

  await app.tap('编辑')
  await app.choose('免疫对象', '经产母猪')
  await expect(app.field('免疫日期')).toHaveText(String(rule.value))
  await app.field('判断指标').click()
  await expect(app.popup.getByRole('option')).toHaveText(['配种后', '产前', '产后', '固定日期'])
  await app.popup.getByRole('option', { name: '产后' }).click()
  await expect(app.field('参数值(天)')).toHaveValue('0')
  await app.field('参数值(天)').fill('30')
  await app.choose('免疫对象', '肥猪')
  await expectRefusal(app, '请选择判断指标')
  await app.choose('判断指标', '日龄')
  await expect(app.field('参数值(天)')).toHaveValue('30')
  await app.choose('判断指标', '固定日期')
  await expect(app.field('免疫日期')).toHaveText(today())
  await app.choose('判断指标', '日龄')
  await app.field('参数值(天)').fill('1000')
  await tapChip(app, '新增项目')
  await expectRefusal(app, '请输入免疫项目')
  await app.field('免疫项目名称').fill('猪丹毒')
  await expectRefusal(app, '超出范围，参数值范围为0~999')
  await app.field('参数值(天)').fill('70')
  await app.tap('保存')

  await expect(app.rows).toHaveCount(rules.length)
  expect(sandbox.requests('PUT /immune_program_configuration/update').map(({ body }) => body)).toMatchObject([
    {
      id: rule.id,
      mode: '2',
      immuneItemId: '',
      immuneItemName: '猪丹毒',
      immuneType: '0',
      immuneTypeName: '肥猪',
      immuneCondition: '0',
      immuneConditionName: '日龄',
      value: 70,
      remark,
    },
  ])

  // A colleague's value is not undone by the switch.
  rule.value = 65
  await flip(app, rule.programName)
  await confirm(app, `确定要禁用 ${rule.programName} 吗？`)
  await expect(app.row(rule.programName).getByRole('switch')).not.toBeChecked()
  expect(rule.value).toBe(65)
})

test('a supplies rule fires until it is switched off', async ({ app, sandbox }) => {
  const NAME = '伪狂犬疫苗补货'
  const WARNINGS = '/production/pages/datas/goodsWarning/index'
  await openSetting(app, '物资预警')
  await app.tap('新增')
  await app.field('程序名称').fill(NAME)
  await expectRefusal(app, '请选择物资')
  await app.field('物品名称').click()
  await app.expectToast('请先选择判断指标')
  await app.field('参数值').fill('25')
  await app.choose('判断指标', '失效日期')
  await expect(app.field('参数值(天)')).toHaveValue('25')
  await app.choose('判断指标', '库存数量')
  await expect(app.field('参数值')).toHaveValue('0')
  await app.field('物品名称').click()
  await app.screen.getByRole('searchbox').fill('伪狂犬')
  await expect(app.rows).toHaveText([/伪狂犬活疫苗库存：45/])
  await app.rows.click()
  await expect(app.field('生产厂家')).toHaveText('豫康生物')
  await app.choose('判断公式', '<')
  await app.field('参数值').fill('1000')
  await expectRefusal(app, '超出范围，参数值范围为0~999')
  await app.field('参数值').fill('0')
  await app.doubleTap(app.button('保存'))

  await test.step('a rule that fails to load cannot be saved as a new one', async () => {
    await expect(app.row(NAME)).toBeVisible()
    sandbox.faults.refuse(/GET .*suppliesWarn\/config\/\d+/, '维护中', { times: 1 })
    await app.tap('编辑', app.row(NAME))
    await app.expectToast('维护中')
    await expect(app.button('保存')).toBeHidden()
    await app.tap('点击刷新')
  })
  await app.field('参数值').fill('50')
  await app.choose('判断指标', '库存数量')
  await app.tap('保存')
  await expect(app.row(NAME)).toBeVisible()
  expect(sandbox.requests('POST /suppliesWarn/config').map(({ body }) => body)).toEqual([
    {
      id: '',
      name: NAME,
      conditionIndex: '0',
      conditionExp: '0',
      conditionVal: 0,
      suppliesId: expect.any(Number),
      suppliesName: '伪狂犬活疫苗',
      vender: '豫康生物',
      remark: '',
    },
  ])

  await app.open(WARNINGS)
  await expect(app.row(NAME).locator('b')).toHaveText('1')
  await openSetting(app, '物资预警')
  await flip(app, NAME)
  await confirm(app, `确定要禁用 [ ${NAME} ] 吗？`)
  await app.expectToast('更新成功')
  await app.open(WARNINGS)
  await expect(app.rows).toHaveCount(4)
})
