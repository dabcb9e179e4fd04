import { today } from '@/common/dates'
import { addFirstPhoto, bodies, confirmSuccess, expectNotice, WORKBENCH } from '../production/steps'
import { expect, test, type App } from '../support'

const SAVE = 'POST /api/pig-piggy/transfer-new'

/** Taps the button, and expects the message as a toast and under that one row. */
async function expectErrorUnder(app: App, label: string, message: string, button = '保存') {
  await app.tap(button)
  await app.expectToast(message)
  await expect(app.screen.locator('.form-item', { has: app.page.getByRole('alert') })).toHaveText(
    label + message,
  )
}

async function pickSow(app: App, label: string, earNumber: string) {
  await app.field(label).click()
  await app.row(earNumber).click()
  await expect(app.field(label)).toHaveValue(earNumber)
}

test('a purchase is saved once, as a fostering record without its photo', async ({ app, sandbox }) => {
  await app.open('/materials/pages/home')
  await app.tap('采购入库')
  await app.tap('新增')
  await expectErrorUnder(app, '猪场名称', '请选择转出母猪')
  await pickSow(app, '猪场名称', 'Y2033')
  await expectErrorUnder(app, '仓库名称', '请选择转入母猪')
  await pickSow(app, '仓库名称', 'Y2034')
  await expect(app.field('采购订单')).toHaveValue('Y2034')
  await expect(app.text('所在栋舍：')).toHaveCount(3)
  await app.type('采购金额', '0')
  await expectErrorUnder(app, '供应商名称', '寄养头数必须大于0')
  await app.type('单据编号', '2.5')
  await expect(app.field('供应商名称')).toHaveValue('2')
  await app.type('备注', '十二月采购')

  sandbox.faults.disconnect('/api/files/common/upload')
  await addFirstPhoto(app)
  await expect(app.dialog).toContainText('网络异常')
  sandbox.faults.succeed('/api/files/common/upload', [{ longUrl: `${sandbox.url}/icon.svg` }])
  await app.answerDialog('重新上传')
  await expect(app.button('添加图片')).toHaveText('1/10')
  expect(bodies(sandbox, SAVE)).toEqual([])

  const release = sandbox.faults.hold(SAVE)
  await app.doubleTap(app.button('保存'))
  await expect(app.waiting).toBeVisible()
  await app.systemBack()
  release()
  await confirmSuccess(app)
  await expect(app.rows.first()).toContainText(/Y2033.*寄养数量：2.*Y2034.*十二月采购/)
  expect(bodies(sandbox, SAVE)).toEqual([
    {
      pigEarNumberOut: 'Y2033',
      pigEarNumberIn: 'Y2034',
      transferDate: today(),
      transferNumber: '2',
      operatorId: app.account().id,
      remark: '十二月采购',
    },
  ])
  await app.open(`${WORKBENCH}/piglet_boarding/index`)
  await expect(app.rows.first()).toContainText('十二月采购')
})

test('a death names no sows, so the platform refuses it and the form keeps its values', async ({
  app,
  sandbox,
}) => {
  const worker = app.account('worker')
  await app.open('/pig-feed/pages/home')
  await app.tap('死亡记录')
  await app.tap('新增')
  await expectErrorUnder(app, '死亡重量(kg)', '请输入寄养头数')
  await app.type('用户名称', '123456')
  await app.choose('防疫耳标号', worker.realName)
  await app.tap('保存')
  await expectNotice(app, '哺乳母猪不存在')
  await expect(app.field('死亡头数(头)')).toHaveValue('123456')
  expect(bodies(sandbox, SAVE)).toEqual([
    { transferDate: today(), transferNumber: '123456', operatorId: worker.id },
  ])
})

test('a plan takes a typed sow, needs its date, and loses only its last detail row', async ({
  app,
  sandbox,
}) => {
  await app.open('/pig-feed/pages/immune-plan/add')
  await app.field('养殖场名称').click()
  await app.tap('取消')
  await expect(app.field('养殖场名称')).toBeFocused()
  await app.page.keyboard.type('Y2033')
  await expect(app.text('所在栋舍：')).toHaveCount(0)
  await app.field('日期').clear()
  await expectErrorUnder(app, '日期', '请选择寄养日期')
  await app.field('日期').click()
  await app.pickDay(today())

  for (const row of [1, 2, 3]) {
    await app.tap('增行')
    await app.type(`第${row}行备注`, `${row}号舍`)
  }
  await app.doubleTap(app.button('删行'))
  await expect(app.field(/行备注/)).toHaveCount(2)
  await expect(app.field('第2行备注')).toHaveValue('2号舍')
  await app.tap('保存')
  await expectNotice(app, '哺乳母猪不存在')
  expect(bodies(sandbox, SAVE)).toEqual([
    { pigEarNumberOut: 'Y2033', transferDate: today(), operatorId: app.account().id },
  ])
})

test("ticks and choices stay on their forms, and a typed sow loses the picked one's litter", async ({
  app,
  sandbox,
}) => {
  const common = { transferDate: today(), transferNumber: '5', operatorId: app.account().id }
  await app.open('/pig-feed/pages/immune/add')
  await expectErrorUnder(app, '猪只类型', '请选择转出母猪')
  await pickSow(app, '猪场名称', 'Y2033')
  await expect(app.screen).toContainText(/活仔数（头）：\d/)
  await app.type('猪只类型', 'Y2034')
  await expect(app.screen).not.toContainText(/活仔数（头）：\d/)
  await app.field('计划标识').click()
  await expect(app.field('计划标识')).toBeChecked()
  await app.type('饲养天数', '5')
  await app.tap('保存')
  await expectNotice(app, '哺乳母猪不存在')

  await app.open('/biosecurity/pages/clean-certificate/add')
  await expect(app.field('清洗次数')).toHaveValue('1')
  await expectErrorUnder(app, '清洗次数', '请输入寄养头数')
  await app.choose('合格证状态', '合格')
  await expect(app.field('合格证状态')).toHaveText('合格')
  await app.type('车牌号', '5')
  await app.type('清洗次数', '3')
  await app.tap('保存')
  await expectNotice(app, '哺乳母猪不存在')
  expect(bodies(sandbox, SAVE)).toEqual([{ ...common, pigEarNumberOut: 'Y2034' }, common])
})

test('a report query always asks for an operator, and sends nothing', async ({ app, sandbox }) => {
  for (const [type, lastRow, button] of [
    ['1', '仓库名称', '报表查询'],
    ['3', '管理员', '猪只销售汇总分析'],
    ['constructor', '批次编号', '报表查询'],
  ] as const) {
    await app.open('/pig-feed/pages/report-query/index', { query: { type } })
    await app.type('服务部', '一部')
    await expect(app.field(lastRow)).toHaveValue('一部')
    await expectErrorUnder(app, lastRow, '请选择操作人', button)
  }
  expect(sandbox.requests(/transfer-new|operators/)).toEqual([])
})
