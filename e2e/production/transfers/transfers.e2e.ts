import { today } from '@/common/dates'
import { FARM } from '../../../sandbox/accounts/directory'
import { expect, test, type App } from '../../support'
import {
  breedingHerd,
  chooseHouse,
  expectNews,
  expectNotice,
  expectRefusal,
  givePassword,
  pigNamed,
  tapChip,
  tickPig,
  tickPigs,
  WORKBENCH,
} from '../steps'

const MENU = `${WORKBENCH}/transfer_pig/index`
const FARM_TRANSFERS = `${WORKBENCH}/transferFarm/index`
const BACKFAT = `${WORKBENCH}/backfat_measurement/index`

const tick = (app: App, name: string | RegExp) =>
  app.screen.getByRole('checkbox', { name, exact: true }).click()

async function walkTree(app: App, ...names: string[]) {
  for (const name of names) await app.popup.getByRole('option', { name, exact: true }).click()
}

async function expectSaveNotice(app: App, text: string) {
  await app.tap('保存')
  await expectNotice(app, text)
}

test('two pigs change house and one its stall; the records show where from and where to', async ({
  app,
  sandbox,
}) => {
  const ids = ['D8002', 'D8001'].map((earNumber) => pigNamed(sandbox.world, earNumber).id)
  await app.open(MENU)
  await app.tap('转栋舍')
  await app.tap('添加猪只')
  await expectNotice(app, '请选择栋舍')
  await chooseHouse(app, '选择转入栋舍', '后备舍', '后备一舍')
  await expectSaveNotice(app, '请添加猪只')
  await app.tap('添加猪只')
  await app.tap('搜索')
  await app.screen.getByRole('searchbox').fill('D800')
  await app.tap('筛选')
  for (const name of ['母猪', '公猪', '后备']) await tick(app, name)
  await app.tap('确定', app.popup)
  await expect(app.screen.getByRole('searchbox')).toHaveValue('D800')
  await expect
    .poll(() => sandbox.requests('GET /api/pig-breeding').at(-1)?.query)
    .toEqual({
      source: '1',
      presenceStatus: '1',
      earNumber: 'D800',
      typeList: '2,1',
      pigStatuses: '1',
      page: '1',
      size: '20',
    })
  const place = await app.rows.first().boundingBox()
  for (const name of [/D8002/, /D8003/, /D8001/]) await tick(app, name)
  // No tick moves the rows under the next one.
  expect(await app.rows.first().boundingBox()).toEqual(place)
  await app.tap('移除D8003')
  await app.tap('确定(2)个')
  await app.expectRoute(`${WORKBENCH}/transfer_pig/transfer_house`)
  // The pen that a colleague has given one of them meanwhile is not taken from it unsaid. The new name of their house
  // moves neither.
  const { pigs, pens, houses } = breedingHerd(sandbox.world)
  const boar = pigs.find(({ earNumber }) => earNumber === 'D8001')!.state
  boar.penId = pens.find(({ pigHouseId, code }) => pigHouseId === boar.pigHouseId && code === '8')!.id
  houses.find(({ id }) => id === boar.pigHouseId)!.name = '公猪一站'
  await expectNews(app, 'D8001已转至公猪一站/8')
  await app.doubleTap(app.button('保存'))
  await app.expectToast('转舍成功')
  await app.expectRoute(MENU)
  expect(sandbox.requests(/transferPig\/\d+/).map(({ body }) => body)).toEqual([[{ pigs: ids }]])

  const [one, other] = breedingHerd(sandbox.world)
    .pigs.filter(({ earNumber }) => /D800[34]/.test(earNumber))
    .map(({ state }) => state)
  const exchangeBoars = () => ([one!.penId, other!.penId] = [other!.penId, one!.penId])
  exchangeBoars()
  await app.tap('转限位栏')
  await tapChip(app, '通过限位栏转')
  await app.tap('添加栏位')
  await app.field('转出栏位').click()
  await walkTree(app, '公猪舍', '公猪一站')
  await expect(app.popup.getByRole('option')).toHaveText(['3', '4', '5', '6'])
  await walkTree(app, '3')
  await app.field('转入栏位').click()
  await walkTree(app, '妊娠舍', '妊娠二舍', 'B-15')
  // A look at the other way costs nothing, and the next move is still another one.
  await tapChip(app, '通过耳号转')
  await tapChip(app, '通过限位栏转')
  await app.tap('添加栏位')
  await app.field('转出栏位').last().click()
  await walkTree(app, '公猪舍', '公猪一站', '3')
  await app.expectToast('该栏位已选择')
  await app.tap('关闭', app.popup)
  await expectRefusal(app, '请选择栏位')
  await app.swipe(app.field('转入栏位').last(), { x: -120 })
  await app.button('删除').last().click()
  await app.answerDialog('删除')
  await expect(app.field('转出栏位')).toHaveText(['公猪舍/公猪一站/3'])
  exchangeBoars()
  await expectNews(app, '公猪舍/公猪一站/3的猪只已变化')
  await app.tap('保存')
  await app.expectRoute(MENU)

  await app.tap('转猪记录')
  await expect(app.rows.first()).toContainText(
    `${today()}转入栋舍：妊娠二舍数量(头)：1转出方式：通过限位栏转`,
  )
  await app.rows.first().click()
  await expect(app.screen).toContainText(
    '耳号：D8003转出位置：公猪舍/公猪一站/3转入位置：妊娠舍/妊娠二舍/B-15',
  )
  await app.back()
  await app.row('通过栋舍转').click()
  await expect(app.screen).toContainText(
    /转出方式转栋舍.*D8001转出位置：公猪舍\/公猪一站\/8转入位置：后备舍\/后备一舍$/,
  )
})

test('pens are given pigs by ear number, each pig only once', async ({ app, sandbox }) => {
  // Her number is part of all the other gilts' numbers, which come before it.
  breedingHerd(sandbox.world).pigs.find(({ earNumber }) => earNumber === 'H3010')!.earNumber = 'H300'
  await app.open(MENU)
  await app.tap('转限位栏')
  await chooseHouse(app, '转入栋舍', '公猪舍', '公猪站')
  await app.tap('添加栏位')
  await tick(app, '1')
  await expectNotice(app, '该1栏位有猪，请重新选择')
  await tick(app, '8')
  await app.tap('确定(1)个')
  await app.field('栏位8的耳号').fill('H300')
  await expectSaveNotice(app, '请选择要转栏的猪只耳号')
  await expect(app.button('H300')).toBeVisible()
  await app.tap('H3001')

  await app.tap('添加栏位')
  await tick(app, '7')
  await app.tap('确定(2)个')
  await tapChip(app, '通过耳号转')
  await expect(app.field('栏位8的耳号')).toHaveValue('H3001')
  await expectSaveNotice(app, '请输入栏位7的猪只耳号')
  // Neighbours' long numbers differ only at their ends.
  await app.page.setViewportSize({ width: 360, height: 740 })
  await app.field('栏位7的耳号').fill('DDHNNY20260000000017')
  expect(await app.field('栏位7的耳号').evaluate((input) => input.scrollWidth - input.clientWidth)).toBe(0)
  await app.field('栏位7的耳号').fill('H300')
  await app.tap('H3001')
  await expectNotice(app, '[H3001]已分配栏位,无法重新分配')
  // Taken out of the wrong pen, she may go into the right one.
  for (const [from, to] of [
    ['8', '7'],
    ['7', '8'],
  ]) {
    await app.field(`栏位${from}的耳号`).fill('')
    await app.field(`栏位${to}的耳号`).fill('H300')
    await app.tap('H3001')
  }
  await app.field('栏位7的耳号').fill('H300')
  await app.tap('H3003')
  // Typing again drops the chosen pig at once, so a quick save cannot move her.
  await app.field('栏位7的耳号').fill('H3002')
  await expectSaveNotice(app, '请选择要转栏的猪只耳号')
  await app.tap('H3002')
  // A look at the other way costs nothing.
  await tapChip(app, '通过限位栏转')
  await tapChip(app, '通过耳号转')
  sandbox.faults.refuse('transferPigColumns', '栏位已停用', { times: 1 })
  await expectSaveNotice(app, '栏位已停用')
  await app.tap('保存')
  await app.expectToast('转限位栏成功')
  const moved = ['H3001', 'H3002'].map((earNumber) => pigNamed(sandbox.world, earNumber))
  expect(moved.map(({ pigColumnsCode }) => pigColumnsCode)).toEqual(['8', '7'])
  expect(sandbox.requests('transferPigColumns').at(-1)?.body).toEqual({
    inHouseId: moved[0]?.pigHouseId,
    details: moved.map(({ id, pigHouseColumnsId }) => ({ pigId: id, colId: pigHouseColumnsId })),
  })
})

test('two pigs go to another farm with a pen each, and come back when it is withdrawn', async ({
  app,
  sandbox,
}) => {
  test.slow()
  await app.open(FARM_TRANSFERS)
  await app.tap('新增')
  await expectRefusal(app, '请选择猪只')
  await app.field('转入栋舍').click()
  await app.expectToast('请先选择场地')
  await app.field('猪只耳号').click()
  await tickPigs(app, ['H3001', 'H3002'])
  await app.field('转入场地').click()
  await app.popup.getByRole('searchbox').pressSequentially('二号育肥')
  await expect(app.popup.getByRole('treeitem')).toHaveCount(2)
  // The farm alone, not its company.
  await expect(app.popup.getByRole('radio')).toHaveCount(1)
  await app.doubleTap(app.popup.getByRole('radio', { name: '青禾二号育肥场' }))
  await app.tap('完成', app.popup)
  await chooseHouse(app, '转入栋舍', '育肥舍', '育肥二舍')
  await tapChip(app, '是')
  await expectRefusal(app, '请选择首选栏位')
  await app.field('首选栏位').click()
  await app.tap('A-1')
  await app.choose('栏位规则', '手动选择')
  for (const earNumber of ['H3001', 'H3002']) {
    await app.field(`${earNumber}的栏位`).click()
    await app.tap('A-1')
  }
  // The pens were the other house's.
  await chooseHouse(app, '转入栋舍', '育肥舍', '育肥三舍')
  for (const earNumber of ['H3001', 'H3002']) {
    await expectRefusal(app, '有猪只未选择栏位')
    await app.field(`${earNumber}的栏位`).click()
    await app.tap('A-2')
  }
  await expect(app.text('重复栏位')).toHaveCount(2)
  await expectRefusal(app, '同一栏位不能转入多头猪只')
  await app.field('H3002的栏位').click()
  await app.tap('A-3')
  // Another rule, tried for a moment, costs no pig her pen, and its own goes nowhere.
  await app.choose('栏位规则', '按照首选栏位依次排序')
  await app.field('首选栏位').click()
  await app.tap('A-4')
  await app.choose('栏位规则', '手动选择')
  await app.tap('保存')
  await app.expectRoute(FARM_TRANSFERS)
  expect(sandbox.requests('POST /api/pig-breeding-change-farm').at(-1)?.body).toEqual({
    changeFarmTime: today(),
    operatorId: app.account().id,
    inFarmId: FARM.fattening,
    inHouseId: expect.any(Number),
    inHouseStr: '育肥三舍',
    field: '1',
    rules: 2,
    firstColId: '',
    firstColCode: '',
    remark: '',
    list: ['H3001', 'H3002'].map((earNumber, index) => ({
      pigBreedingId: pigNamed(sandbox.world, earNumber).id,
      earNumber,
      houseColumnsInId: expect.any(Number),
      houseColumnsInCode: `A-${index + 2}`,
    })),
  })

  await app.row('H3002').getByText('转入场地').click()
  await expect(app.screen).toContainText(/转出栋舍：后备一舍.*青禾二号育肥场转入栋舍：育肥三舍转入栏位：A-3/)
  await app.back()

  // The rows show what the platform holds after a refusal too.
  const loads = () => sandbox.requests('GET /api/pig-breeding-change-farm/event').length
  const before = loads()
  sandbox.faults.refuse(/rollBack/, '猪只已有后续记录', { times: 1 })
  await app.tapDeliberate('撤回', app.row('H3001'))
  await givePassword(app)
  await app.expectToast('猪只已有后续记录')
  await expect.poll(loads).toBe(before + 1)

  for (const earNumber of ['H3001', 'H3002']) {
    await app.tapDeliberate('撤回', app.row(earNumber))
    await givePassword(app)
    await expect(app.row(earNumber)).toHaveCount(0)
  }
  await app.tap('新增')
  await app.field('猪只耳号').click()
  await tickPigs(app, ['H3001', 'H3002'])
  await expect(app.field('猪只耳号')).toHaveText('已选猪只（2）')
})

test('backfat is graded for the pigs that are still ticked, and the record opens to show them', async ({
  app,
  sandbox,
}) => {
  async function grade(earNumber: string, name: string) {
    await app.field('背膘', app.row(earNumber)).click()
    await app.popup.getByRole('option', { name }).click()
  }
  await app.open(BACKFAT)
  await app.tap('新增')
  await chooseHouse(app, '测量栋舍', '后备舍', '后备一舍')
  await expectSaveNotice(app, '请选择测量猪只')
  await app.tap('添加猪只')
  await tickPigs(app, ['H3001', 'H3002'])
  await grade('H3001', '偏瘦')
  await app.field('备注', app.row('H3001')).fill('加料')
  await app.tap('选猪')
  await tickPig(app, 'H3002')
  await tickPigs(app, ['H3003'], 2)
  await app.back()
  await expect(app.dialog).toContainText('您有未保存的数据，是否确认退出？')
  await app.answerDialog('取消')
  await chooseHouse(app, '测量栋舍', '公猪舍', '公猪站')
  await expect(app.button('添加猪只')).toBeVisible()
  await chooseHouse(app, '测量栋舍', '后备舍', '后备一舍')
  await expectSaveNotice(app, '请选择耳号：H3003的背膘值')
  await grade('H3003', '适中')
  await expectSaveNotice(app, '测量成功')

  const [first, second] = ['H3001', 'H3003'].map((earNumber) => pigNamed(sandbox.world, earNumber))
  expect(sandbox.requests('back_fat_record/add').map(({ body }) => body)).toEqual([
    {
      measureTime: today(),
      pigHouseId: first?.pigHouseId,
      operatorId: app.account().id,
      backFatDetailList: [
        { pigBreedingId: first?.id, value: '2', remark: '加料' },
        { pigBreedingId: second?.id, value: '3' },
      ],
    },
  ])
  await app.expectRoute(BACKFAT)
  await app.doubleTap(app.row(today()).getByRole('button'))
  await expect(app.row(today())).toContainText('耳号：H3001背膘：偏瘦备注：加料耳号：H3003背膘：适中备注：--')
})
