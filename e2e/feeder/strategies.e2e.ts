import { FARM } from '../../sandbox/accounts/directory'
import { strategiesOf } from '../../sandbox/feeder/strategies.handlers'
import { expect, test, type App } from '../support'
import { acknowledge, bodies, setShare, setWindow, timeRow } from './steps'

const stage = (app: App, number: number) => app.screen.getByRole('region', { name: `阶段${number}` })

async function openPostpartum(app: App, name: string) {
  await app.tap('产后饲喂策略')
  await app.popup.getByRole('option', { name }).click()
}

test.beforeEach(async ({ app }) => {
  await app.open('/feeder/pages/home/feeder-brith-page', { as: 'partner' })
  await app.tap('饲喂策略')
})

test('a prenatal strategy is made from a template and put in force', async ({ app, sandbox }) => {
  await app.tap('产前饲喂策略')
  await app.tap('系统统一饲喂')
  await expect(app.field('系统饲喂量（g）')).toHaveText('2750')
  await setShare(app, timeRow(app.screen, 1), '20')
  await app.tap('添加饲喂时间')
  await setWindow(app, timeRow(app.screen, 3), '20:00', '21:00')
  await setShare(app, timeRow(app.screen, 3), '40')
  // The new time that a save without an answer has stored is deleted by the next, which stores it anew.
  sandbox.faults.loseAnswer('prenatal_update')
  for (const answer of ['知道了', '确定', '再次提交']) {
    await app.tap('确定')
    await app.answerDialog(answer)
  }
  await app.expectToast('操作成功！')
  expect(bodies(sandbox, 'prenatal_update')).toMatchObject([
    { id: 2, detail: [{ feedWeight: 2750 }], timers: [{ id: 13 }, { id: 14 }, { id: '' }] },
    { timers: [{ id: 13 }, { id: 14 }, { id: '' }, { id: expect.any(Number) }] },
  ])

  await app.tap('新增')
  await app.tap('确定')
  await acknowledge(app, '请选择策略！')
  await app.choose('策略', '按体况饲喂')
  await app.field('饲喂量/g').first().fill('5000')
  await app.expectToast('输入的数字不能大于 4500')
  await app.field('饲喂量/g').first().fill('4500')
  for (const name of ['按体况饲喂', '系统统一饲喂', '按体况饲喂']) await app.choose('策略', name)
  await app.field('水料比').first().clear()
  await app.field('水料比').first().pressSequentially('.5')
  await app.field('水料比').last().pressSequentially('2.25')
  await app.tap('添加饲喂时间')
  await setWindow(app, timeRow(app.screen, 1), '09:00', '10:30')
  await setShare(app, timeRow(app.screen, 1), '100')
  await app.tap('添加饲喂时间')
  await app.tap('删除', timeRow(app.screen, 2))
  await app.answerDialog('删除')
  await app.tap('确定')
  await expect(app.rows).toHaveCount(3)
  expect(bodies(sandbox, 'prenatal_add')).toMatchObject([
    {
      enable: false,
      detail: [
        { feedWeight: '4500', ratio: '0.5' },
        { feedWeight: '4500' },
        {},
        {},
        { backFat: 5, ratio: '2.25' },
      ],
      timers: [{ timers: '09:00', timersEnd: '10:30', feedPercentage: '100' }],
    },
  ])

  const power = app.rows.first().getByRole('switch')
  sandbox.faults.refuse('enable_disable', '策略下发失败', { times: 1 })
  for (const toast of ['策略下发失败', '操作成功！']) {
    await expect(power).not.toBeChecked()
    await power.click()
    await acknowledge(app, '确定要启动 按体况饲喂吗？')
    await app.expectToast(toast)
  }
  await expect(power).toBeChecked()
  await expect(app.rows.nth(1).getByRole('switch')).not.toBeChecked()
  await app.tap('按体况饲喂', app.rows.first())
  await expect(timeRow(app.screen, 1)).toHaveText(/09:00\s*-\s*10:30\s*100%/)
})

test('drops belong to their own free-eating window, saved or new', async ({ app, sandbox }) => {
  const configure = (stageNumber: number, row: number) =>
    app.tap('下料配置', timeRow(stage(app, stageNumber), row))
  await openPostpartum(app, '自由采食')
  await app.tap('哺乳期自由采食')
  await configure(1, 2)
  await expect(app.field('第1次下水量')).toHaveValue('')
  await app.type('第2次饲喂量', '12480')
  await app.tap('确定')
  await app.expectToast('第2次 饲喂量不能超过3000')
  await app.type('第2次饲喂量', '720')
  await app.tap('确定')

  // Its provisional id is 2, like the id of the window just edited.
  await app.tap('添加饲喂时间', stage(app, 2))
  await setWindow(app, timeRow(stage(app, 2), 2), '14:00', '16:00')
  await configure(2, 2)
  await expect(app.field('第2次饲喂量')).toHaveValue('800')
  await app.type('第2次饲喂量', '950')
  await app.tap('确定')
  await configure(1, 2)
  await expect(app.field('第2次饲喂量')).toHaveValue('720')
  await app.type('第3次饲喂量', '480')
  await app.back()
  await app.answerDialog('取消')
  await app.tap('确定')
  await app.type('名称', '夏季高温哺乳母猪少量多餐自由采食策略二号')
  await app.tap('确定')
  await app.tap('夏季高温哺乳母猪少量多餐自由采食策略二号')
  expect(bodies(sandbox, 'qz_freedom_update')).toMatchObject([
    { id: '3', enable: true, detail: [{}, { times: [{ id: 3 }, { id: 2, isAdd: true }] }] },
  ])

  await configure(2, 2)
  await expect(app.field('第2次饲喂量')).toHaveValue('950')
  await app.back()
  sandbox.faults.refuse('feeder_detail/list', '服务繁忙')
  await configure(1, 1)
  await acknowledge(app, '服务繁忙')
  await expect(app.button('确定')).toBeHidden()
})

test('a strategy by age is added, reopened and deleted', async ({ app, sandbox }) => {
  await openPostpartum(app, '日龄采食')
  await expect(app.button('删除')).toHaveCount(1)
  await app.tap('新增')
  await app.tap('添加阶段')
  await acknowledge(app, '请输入开始天数')
  for (const [label, text] of Object.entries({
    开始胎次: '3',
    结束胎次: '5',
    开始天数: '1',
    日饲喂量: '3000',
    水料比: '1.25',
  }))
    await app.type(label, text)
  await setWindow(app, timeRow(app.screen, 1), '08:00', '09:00')
  await setShare(app, timeRow(app.screen, 1), '100')
  await app.tap('确定')
  await app.tap('3-5胎')
  expect(bodies(sandbox, 'qz_days_add')).toMatchObject([
    {
      parityType: 0,
      enable: false,
      detail: [{ stageEnd: '', times: [{ feedWeightRatio: '100', ratio: '1.2' }] }],
    },
  ])
  await expect(app.field('日饲喂量')).toHaveValue('3000')
  await app.back()

  await app.tap('删除', app.row('3-5胎'))
  await acknowledge(app, '确定要删除 3-5胎 吗？')
  await expect(app.rows).toHaveCount(3)
  await app.tap('高胎猪')
  await expect(app.field('开始胎次')).toBeDisabled()
  await app.tap('确定')
  await app.expectRoute('/feeder/pages/brith-feed-tactics/age-eat')
  expect(bodies(sandbox, 'qz_days_update')).toMatchObject([
    { id: '5', enable: true, parityType: 2, endParity: '' },
  ])
})

test('drops that cannot be read again interrupt nobody who types', async ({ app, sandbox }) => {
  await openPostpartum(app, '自由采食')
  await app.tap('哺乳期自由采食')
  sandbox.faults.loseAnswer('qz_freedom_update')
  await app.tap('确定')
  await app.answerDialog('知道了')
  await app.tap('下料配置', timeRow(stage(app, 1), 1))
  await app.type('第2次饲喂量', '720')
  sandbox.faults.refuse('feeder_detail/list', '服务繁忙')
  await expect(app.text(/可能不是最新/)).toBeVisible({ timeout: 10_000 })
  await expect(app.dialog).toBeHidden()
  await expect(app.field('第2次饲喂量')).toHaveValue('720')
})

test('a strategy that a colleague has switched off stays off, whoever edits it', async ({ app, sandbox }) => {
  const farm = { world: sandbox.world, farmId: FARM.customerFirm }
  const { prenatal, freeEating, byAge } = strategiesOf(farm)
  for (const [open, name, strategy, path] of [
    [() => app.tap('产前饲喂策略'), '按体况饲喂', prenatal[0], 'prenatal_update'],
    [() => openPostpartum(app, '自由采食'), '哺乳期自由采食', freeEating[0], 'qz_freedom_update'],
    [() => openPostpartum(app, '日龄采食'), '高胎猪', byAge[1], 'qz_days_update'],
  ] as const) {
    await open()
    await app.tap(name)
    await expect(app.button('确定')).toBeVisible()
    strategy!.enable = false
    const reconnect = sandbox.faults.refuse(/_list$/, '网关超时')
    await app.tap('确定')
    await app.expectToast('操作未提交：网关超时')
    reconnect()
    await app.tap('确定')
    await expect.poll(() => bodies(sandbox, path)).toMatchObject([{ enable: false }])
    await app.back()
  }
})

test('whoever edits a strategy undoes no change of a colleague unsaid', async ({ app, sandbox }) => {
  const { prenatal, freeEating, byAge } = strategiesOf({
    world: sandbox.world,
    farmId: FARM.customerFirm,
  })
  await app.tap('产前饲喂策略')
  await app.tap('按体况饲喂')
  await app.field('饲喂量/g').last().fill('2450')
  prenatal[0]!.detail = prenatal[0]!.detail!.map((row) => ({ ...row, feedWeight: 2900 }))
  prenatal[0]!.timers![0]!.timers = '06:00'
  await app.tap('确定')
  await acknowledge(app, '但记录中已改为：饲喂量（体况1~2 2900g、体况3~4 2900g、体况5 2900g）')
  await app.field('饲喂量/g').first().fill('2900')
  await app.tap('确定')
  await expect
    .poll(() => bodies(sandbox, 'prenatal_update'))
    .toMatchObject([
      {
        detail: [{ feedWeight: '2900' }, {}, {}, {}, { feedWeight: '2450' }],
        timers: [{ timers: '06:00' }, {}],
      },
    ])
  await app.back()

  await openPostpartum(app, '自由采食')
  await app.tap('哺乳期自由采食')
  await app.type('名称', '夏季自由采食')
  freeEating[0]!.detail[1]!.times[0]!.endTimePoint = '11:00'
  freeEating[0]!.name = '哺乳期采食'
  await app.tap('确定')
  await acknowledge(app, '记录内容已更新：饲喂配置。已保留您填写的内容，但记录中已改为：名称（哺乳期采食）')
  await app.tap('确定')
  await expect
    .poll(() => bodies(sandbox, 'qz_freedom_update'))
    .toMatchObject([{ name: '夏季自由采食', detail: [{}, { times: [{ endTimePoint: '11:00' }] }] }])
  await app.back()

  await openPostpartum(app, '日龄采食')
  await app.tap('2-2胎')
  await app.type('日饲喂量', '6300', stage(app, 2))
  byAge[2]!.detail[0]!.feedWeight = 3900
  byAge[2]!.endParity = 3
  await app.tap('确定')
  await acknowledge(
    app,
    '记录内容已更新：胎次。已保留您填写的内容，但记录中已改为：饲喂配置（产后第1至7天3900g、产后第8天6200g）',
  )
  await app.type('日饲喂量', '3900', stage(app, 1))
  await expect(app.field('结束胎次')).toHaveValue('3')
  await app.tap('确定')
  await expect
    .poll(() => bodies(sandbox, 'qz_days_update'))
    .toMatchObject([{ endParity: 3, detail: [{ feedWeight: '3900' }, { feedWeight: '6300' }] }])
})

test('a dialog is not held back by a refused figure that lies behind it', async ({ app }) => {
  await app.open('/feeder/pages/home/feeder-brith-page', { as: 'partner' })
  await app.tap('饲喂策略')
  await app.tap('产前饲喂策略')
  await app.tap('新增')
  await app.choose('策略', '按体况饲喂')
  await app.field('饲喂量/g').first().fill('5000')
  await app.tap('添加饲喂时间')
  await setShare(app, timeRow(app.screen, 1), '100')
  await expect(timeRow(app.screen, 1)).toContainText('100%')
  await app.tap('确定')
  await expect(app.field('饲喂量/g').first()).toBeFocused()
})
