import { today } from '@/common/dates'
import { PigStatus } from '@/common/farm-codes'
import { daysAgo } from '../../../sandbox/core/helpers'
import { rollBack } from '../../../sandbox/production/herd/events'
import { expect, test } from '../../support'
import type { App } from '../../support/app'
import {
  addFromMenu,
  breedingHerd,
  chooseHouse,
  confirmSuccess,
  expectNews,
  expectNotice,
  expectRefusal,
  givePassword,
  openPig,
  pigNamed,
  shownRows,
  sleepUntilToday,
  tapChip,
  tickPigs,
  WORKBENCH,
} from '../steps'

const TRANSFERS = `${WORKBENCH}/delivery/transfer_page`
const FARROWINGS = `${WORKBENCH}/delivery/index`
const WEANINGS = `${WORKBENCH}/weaning/index`

const fieldOf = (app: App, earNumber: string, label: string) => app.field(label, app.row(earNumber))

test('a pregnant sow is moved to a farrowing pen and farrows there', async ({ app, sandbox }) => {
  await app.open('/production/pages/productionpage')
  await app.screen.getByRole('button', { name: /转分娩/ }).click()
  await app.expectRoute(TRANSFERS)
  await app.screen.getByRole('searchbox').fill('Y2030')
  await expect(app.rows).toHaveCount(1)
  await app.tap('转分娩')
  await expectRefusal(app, '请选择转入栋舍')
  await chooseHouse(app, '转入栋舍', '分娩舍', '分娩二舍')
  expect(sandbox.requests('GET /api/house/list').at(-1)?.query).toMatchObject({ type: '1' })
  await app.field('转入栏位').click()
  await app.tap('B-3')
  // A colleague moves her meanwhile.
  const { pigs, houses } = breedingHerd(sandbox.world)
  const house = houses.find(({ name }) => name === '配种一舍')!
  const { state } = pigs.find(({ earNumber }) => earNumber === 'Y2030')!
  Object.assign(state, { pigHouseId: house.id, penId: undefined })
  await expectNews(app, 'Y2030已转至配种一舍')
  await expect(app.field('所在栋舍')).toHaveText('配种一舍')
  await app.tap('保存')
  await confirmSuccess(app)
  await app.expectRoute(TRANSFERS)
  await expect(app.rows).toHaveCount(0)
  await expect(app.button('批量转分娩')).toBeHidden()
  const sow = pigNamed(sandbox.world, 'Y2030')
  expect(sow).toMatchObject({ pigHouse: '分娩二舍', pigColumnsCode: 'B-3' })

  await app.back()
  await app.screen.getByRole('button', { name: /待分娩/ }).click()
  await expect(app.tab('待分娩')).toContainText('20')
  await app.tap('去分娩', app.row('Y2030'))
  await expectRefusal(app, '请输入健仔数')
  const typed = { 健仔数: '10', 弱仔数: '1', 死胎数: '2', 活仔母: '6', '均重（kg）': '1.456' }
  for (const [label, text] of Object.entries(typed)) await app.field(label).fill(text)
  await expect(app.field('总产仔')).toHaveText('13')
  await app.back()
  await expect(app.dialog).toContainText('您有未保存的数据')
  await app.answerDialog('取消')
  await app.choose('分娩状况', '助产')
  await app.doubleTap(app.button('保存'))
  await confirmSuccess(app)
  expect(sandbox.requests('POST /api/pig-labor').map(({ body }) => body)).toEqual([
    {
      pigBreedingId: sow.id,
      earNumber: 'Y2030',
      laborDate: today(),
      laborResult: 3,
      laborResultStr: '助产',
      healthyNumber: '10',
      weakNumber: '1',
      deformityNumber: '',
      deadNumber: '2',
      mummyNumber: '',
      liveNumber: '6',
      avgWeight: '1.45',
      operatorId: app.account().id,
      operatorStr: app.account().realName,
    },
  ])
  await expect(app.tab('待分娩')).toContainText('19')
  await app.tab('记录').click()
  await expect(shownRows(app).first()).toContainText(/Y2030.*分娩结果：助产.*总产仔数：13/)

  await app.tap('筛选')
  await app.field('猪只耳号', app.popup).fill('Y2030')
  await tapChip(app, '配种一舍', app.popup)
  await app.tap('确定', app.popup)
  await expect(shownRows(app)).toHaveCount(0)
})

test('a sow keeps the pen that a colleague has given her while her farrowing was written', async ({
  app,
  sandbox,
}) => {
  await app.open(FARROWINGS, { query: { current: 1 } })
  await app.tap('去分娩', app.row('Y2030'))
  await app.field('健仔数').fill('11')
  await chooseHouse(app, '转入栋舍', '分娩舍', '分娩二舍')
  const { pigs, pens, houses } = breedingHerd(sandbox.world)
  const house = houses.find(({ name }) => name === '分娩二舍')!
  const pen = pens.find(({ pigHouseId, code }) => pigHouseId === house.id && code === 'B-3')!
  const sow = pigs.find(({ earNumber }) => earNumber === 'Y2030')!
  Object.assign(sow.state, { pigHouseId: house.id, penId: pen.id })
  await expectNews(app, 'Y2030已转至分娩二舍/B-3')
  await expect(app.field('转入栋舍')).toHaveText('分娩二舍')
  await app.tap('保存')
  await confirmSuccess(app)
  expect(sow.state).toMatchObject({ pigStatus: PigStatus.Nursing, penId: pen.id })
})

test('a sow stays in her pen when the house chosen for her is the one she is in', async ({
  app,
  sandbox,
}) => {
  const { pigHouse, pigColumnsCode } = pigNamed(sandbox.world, 'Y2032')
  await app.open(FARROWINGS, { query: { current: 1 } })
  await app.tap('去分娩', app.row('Y2032'))
  await app.field('健仔数').fill('11')
  await chooseHouse(app, '转入栋舍', '分娩舍', pigHouse!)
  await app.field('转入栏位').click()
  await app.tap(pigColumnsCode!)
  await expect(app.dialog).toContainText('栏位有猪，请重新选择')
  await app.answerDialog()
  await app.back()
  await app.tap('保存')
  await confirmSuccess(app)
  expect(pigNamed(sandbox.world, 'Y2032')).toMatchObject({
    pigStatus: PigStatus.Nursing,
    pigHouse,
    pigColumnsCode,
  })
})

test('weaned sows stay in their pens if their own house is chosen, and not if another one has its name', async ({
  app,
  sandbox,
}) => {
  const [stays, moves] = ['Y2041', 'Y2042'].map((sow) => pigNamed(sandbox.world, sow))
  await app.open(WEANINGS)
  await addFromMenu(app, '批量新增')
  await tickPigs(app, ['Y2041', 'Y2042'])
  for (const sow of ['Y2041', 'Y2042']) await fieldOf(app, sow, '断奶数').fill('0')
  await chooseHouse(app, '母猪转入栋舍', '分娩舍', stays!.pigHouse!)
  await app.tap('保存')
  await confirmSuccess(app)
  expect(pigNamed(sandbox.world, 'Y2041').pigColumnsCode).toBe(stays!.pigColumnsCode)
  expect(moves!.pigHouse).not.toBe(stays!.pigHouse)
  expect(pigNamed(sandbox.world, 'Y2042').pigHouse).toBe(stays!.pigHouse)

  for (const house of breedingHerd(sandbox.world).houses)
    if (/^(配种|分娩)/.test(house.name)) house.name = house.name.slice(2)
  const { pigHouse, pigHouseId } = pigNamed(sandbox.world, 'Y2040')
  await app.open(`${WORKBENCH}/weaning/weaning_page`)
  await app.field('母猪耳号').click()
  await app.row('Y2040').click()
  await app.field('断奶仔猪数').fill('0')
  await chooseHouse(app, '断奶母猪转入栋舍', '配种舍', pigHouse!)
  await app.tap('保存')
  await expect.poll(() => pigNamed(sandbox.world, 'Y2040').pigHouseId).not.toBe(pigHouseId)
  expect(pigNamed(sandbox.world, 'Y2040').pigHouse).toBe(pigHouse)
})

test('several sows are moved into one farrowing house, or each into her own', async ({ app, sandbox }) => {
  await app.open(TRANSFERS)
  await app.tap('批量转分娩')
  await tickPigs(app, ['Y2029', 'Y2030'])
  await app.tap('保存')
  await expectNotice(app, '请选择转入栋舍')

  const mode = app.screen.getByRole('switch')
  await chooseHouse(app, '转入栋舍', '分娩舍', '分娩一舍')
  await mode.click()
  await app.tap('保存')
  await expectNotice(app, '耳号[Y2029]请选择转入栋舍')
  // A pen that another sow has been given meanwhile does not return with its house.
  for (const [earNumber, house, pen] of [
    ['Y2029', '分娩一舍', 'B-5'],
    ['Y2029', '分娩二舍'],
    ['Y2030', '分娩一舍', 'B-5'],
    ['Y2029', '分娩一舍'],
  ] as const) {
    await fieldOf(app, earNumber, '转入栋舍').click()
    await app.popup.getByText(house, { exact: true }).dispatchEvent('click')
    await app.tap('确认', app.popup)
    await expect(fieldOf(app, earNumber, '转入栋舍')).toHaveText(house)
    await expect(fieldOf(app, earNumber, '转入栏位')).toHaveText('请选择')
    if (!pen) continue
    await fieldOf(app, earNumber, '转入栏位').click()
    await app.tap(pen)
  }
  await mode.click()
  await expect(app.field('转入栋舍')).toHaveText('分娩一舍')

  for (const house of ['分娩一舍', '分娩二舍']) {
    await chooseHouse(app, '转入栋舍', '分娩舍', house)
    await expect(fieldOf(app, 'Y2029', '转入栏位')).toHaveText('请选择')
    await fieldOf(app, 'Y2029', '转入栏位').click()
    await app.tap('B-5')
  }
  await app.tap('选猪')
  await tickPigs(app, ['Y2028'], 3)
  await app.tap('保存')
  await confirmSuccess(app)
  await app.expectRoute(TRANSFERS)
  expect(['Y2028', 'Y2029', 'Y2030'].map((earNumber) => pigNamed(sandbox.world, earNumber))).toMatchObject([
    { pigHouse: '分娩二舍', pigColumnsCode: undefined },
    { pigHouse: '分娩二舍', pigColumnsCode: 'B-5' },
    { pigHouse: '分娩二舍', pigColumnsCode: undefined },
  ])
})

test('a litter is weaned into a new group, and the weaning is withdrawn', async ({ app, sandbox }) => {
  const sow = pigNamed(sandbox.world, 'Y2042')
  await app.open(WEANINGS, { query: { current: 1 } })
  await expect(app.tab('待断奶')).toContainText('10')
  await app.tap('去断奶', app.row('Y2042'))
  await expect(app.field('断奶仔猪数')).toHaveValue(String(sow.piggyNumber))
  await expectRefusal(app, '请输入断奶窝重')

  // A count of 0 hides the weight and the group, but costs neither.
  await app.field('断奶窝重（kg）').fill('65')
  await app.field('选择群号').click()
  await app.rows.first().click()
  await expect(app.field('断奶仔猪转入栋舍')).toHaveText('保育一舍')
  await app.field('断奶仔猪数').fill('0')
  await expect(app.field('猪群')).toBeHidden()
  await expect(app.field('断奶窝重（kg）')).toBeDisabled()
  await app.field('断奶仔猪数').fill('99')
  await expect(app.field('断奶窝重（kg）')).toHaveValue('65')
  await expect(app.field('断奶仔猪转入栋舍')).toHaveText('保育一舍')
  await app.choose('猪群', '新增群号')
  await expectRefusal(app, '请输入断奶仔猪转入栋舍')
  await chooseHouse(app, '断奶仔猪转入栋舍', '保育舍', '保育二舍')
  await expectRefusal(app, '请输入新增群号')
  await app.field('新增群号').fill('春&01')
  await app.choose('猪群', '新增群号')
  await chooseHouse(app, '断奶母猪转入栋舍', '配种舍', '配种二舍')
  await app.tap('保存')
  await expectNotice(app, '断奶数不能大于活仔数')

  // A weaning of yesterday is recorded with the piglets' age of that day.
  const age = sow.piggyDayAge! - 1
  await app.field('断奶日期').click()
  await app.pickDay(daysAgo(1))
  await expect(app.screen).toContainText(`仔猪日龄（天）：${age}`)
  await app.field('断奶仔猪数').fill('10')
  const { pigs, pens } = breedingHerd(sandbox.world)
  const { state } = pigs.find(({ id }) => id === sow.id)!
  const pen = pens.findLast(({ pigHouseId }) => pigHouseId === state.pigHouseId)!
  Object.assign(state, { piggyNumber: state.piggyNumber! + 2, penId: pen.id })
  Object.assign(sow, pigNamed(sandbox.world, 'Y2042'))
  await expectNews(app, `Y2042的活仔数已更新为${sow.piggyNumber}头，Y2042已转至${sow.pigHouse}/${pen.code}`)
  await expect(app.screen).toContainText(`所在栏位：${pen.code}`)
  await app.doubleTap(app.button('保存'))
  await app.expectToast('操作成功')
  await app.expectRoute(WEANINGS)
  const saves = sandbox.requests('POST /api/pig-weaned/weanedNew')
  expect(saves).toHaveLength(2)
  expect(saves[1]?.body).toMatchObject([
    {
      pigBreedingId: sow.id,
      pigPiggyDayAge: age,
      weanedNumber: '10',
      weanedWeight: 65,
      pigGroupType: 2,
      inGroupId: '',
      inGroupName: '春&01',
      inPigHouseIdChildStr: '保育二舍',
      inPigHouseStr: '配种二舍',
    },
  ])
  await expect(app.tab('待断奶')).toContainText('9')

  await app.tab('记录').click()
  const record = shownRows(app).filter({ hasText: '春&01' })
  await expect(record).toContainText(/Y2042.*均重（kg）：6.5/)
  await app.tapDeliberate('撤回', record)
  await givePassword(app, 'wrong')
  await app.expectToast(/密码/)
  await givePassword(app)
  await app.expectToast('撤回成功')
  await expect(record).toHaveCount(0)
  await expect(app.tab('待断奶')).toContainText('10')
  expect(pigNamed(sandbox.world, 'Y2042')).toEqual(sow)

  await addFromMenu(app, '新增')
  await expectRefusal(app, '请选择母猪耳号')
  await app.field('断奶仔猪数').fill('7')
  await app.field('母猪耳号').click()
  await app.row('Y2042').click()
  await expect(app.screen).toContainText(`活仔数（头）：${sow.piggyNumber}`)
  await expect(app.field('断奶仔猪数')).toHaveValue('7')
})

test('three sows farrow together and are weaned together', async ({ app, sandbox }) => {
  await app.page.clock.setSystemTime(Date.now() - 24 * 3600_000)
  await app.open(FARROWINGS)
  await addFromMenu(app, '批量新增')
  await tickPigs(app, ['Y2031', 'Y2032'])
  // Whoever has chosen the sows has begun: their day stays.
  await sleepUntilToday(app)
  // A tap before the 0 that stands there must not make 110 of it.
  await fieldOf(app, 'Y2031', '健仔数').click({ position: { x: 8, y: 18 } })
  await app.page.keyboard.type('11')
  await fieldOf(app, 'Y2031', '均重（kg）').fill('1.4')
  await fieldOf(app, 'Y2032', '健仔数').fill('9')
  await app.tap('增加弱仔数', app.row('Y2032'))
  await app.tap('选猪')
  await tickPigs(app, ['Y2029'], 3)
  await expectRefusal(app, '请输入Y2029的健仔数')
  await fieldOf(app, 'Y2029', '健仔数').fill('0')
  await app.tap('保存')
  await expect(app.dialog).toContainText('猪只Y2029未在分娩舍，猪只Y2029的产仔数为0，是否确认进行分娩操作')
  await app.answerDialog('取消')
  await fieldOf(app, 'Y2029', '健仔数').fill('12')
  await app.tap('保存')
  await expectNotice(app, '猪只Y2029未在分娩舍，是否确认进行分娩操作')
  await confirmSuccess(app)
  await app.expectRoute(FARROWINGS)
  expect(sandbox.requests('POST /api/pig-labor/batch/add')[0]?.body).toMatchObject([
    {
      earNumber: 'Y2031',
      laborDate: daysAgo(1),
      healthyNumber: '11',
      weakNumber: '0',
      avgWeightMaxlength: 7,
    },
    { earNumber: 'Y2032', healthyNumber: '9', weakNumber: 1 },
    { earNumber: 'Y2029', healthyNumber: '12', weakNumber: '' },
  ])

  await app.open(WEANINGS)
  await addFromMenu(app, '批量新增')
  await tickPigs(app, ['Y2031', 'Y2032'])
  await fieldOf(app, 'Y2031', '断奶数').fill('8.')
  await fieldOf(app, 'Y2031', '断奶窝重（KG）').fill('53.1')
  await app.tap('减少断奶窝重（KG）', app.row('Y2031'))
  await chooseHouse(app, '母猪转入栋舍', '配种舍', '配种二舍')
  await fieldOf(app, 'Y2031', '母猪转入栏位').click()
  await app.tap('20')
  await app.tap('选猪')
  await tickPigs(app, ['Y2029'], 3)
  await expect(app.screen).toContainText(/总断奶头数\s*30\s*总断奶窝重\(KG\)\s*52.1/)
  await fieldOf(app, 'Y2029', '母猪转入栏位').click()
  await app.tap('20')
  await expectNotice(app, '该20栏位已被选中')
  await app.tap('19')
  // Another house has other pens, and the first one still its own.
  await chooseHouse(app, '母猪转入栋舍', '配种舍', '配种一舍')
  await expect(fieldOf(app, 'Y2029', '母猪转入栏位')).toHaveText('请选择')
  await chooseHouse(app, '母猪转入栋舍', '配种舍', '配种二舍')
  await expect(fieldOf(app, 'Y2029', '母猪转入栏位')).toHaveText('19')

  await expectRefusal(app, '请选择转入群号')
  await app.choose('转入群号', '系统自编')
  await expectRefusal(app, '请选择仔猪转入栋舍')
  await chooseHouse(app, '仔猪转入栋舍', '保育舍', '保育二舍')
  await app.choose('转入群号', '已有群号')
  await expect(app.field('仔猪转入栋舍')).toHaveText('保育二舍')
  await expectRefusal(app, '请选择群号')
  const group = { ...breedingHerd(sandbox.world).groups[0]! }
  await app.field('选择群号').click()
  await app.row(group.name).click()
  await expect(app.field('仔猪转入栋舍')).toBeDisabled()
  await fieldOf(app, 'Y2031', '断奶数').fill('')
  await expectRefusal(app, '请输入Y2031的断奶数')
  await fieldOf(app, 'Y2031', '断奶数').fill('8.')
  const farrowingHouse = pigNamed(sandbox.world, 'Y2031').pigHouseId
  for (const { earNumber, state } of breedingHerd(sandbox.world).pigs) {
    if (/^Y203[12]$/.test(earNumber)) state.piggyNumber! += 2
    if (earNumber === 'Y2029') Object.assign(state, { pigHouseId: farrowingHouse, penId: undefined })
  }
  const { pigHouse } = pigNamed(sandbox.world, 'Y2029')
  await expectNews(app, `Y2031的活仔数已更新为13头，Y2032的活仔数已更新为12头，Y2029已转至${pigHouse}`)
  await app.tap('保存')
  await expectNotice(app, '猪只Y2032、Y2029的断奶窝重为0，是否确认进行断奶操作')
  await confirmSuccess(app)
  await app.expectRoute(WEANINGS)
  const shared = { weanedDate: today(), inGroupId: group.id, inPigHouseColumnsIdChild: group.penId }
  const sent = sandbox.requests('POST /api/pig-weaned/weanedNew')[0]?.body
  expect(sent).toMatchObject([
    {
      ...shared,
      earNumber: 'Y2031',
      weanedNumber: '8',
      weanedWeight: 52.1,
      inPigHouseColumnsIdChildStr: '20',
    },
    { ...shared, earNumber: 'Y2032', weanedNumber: 12, weanedWeight: 0 },
    { ...shared, earNumber: 'Y2029', weanedNumber: 12, inPigHouseColumnsIdChildStr: '19' },
  ])
  expect(sent).not.toHaveProperty('0.pigGroupType')
  await expect(shownRows(app).first()).toContainText(`仔猪群号：${group.name}`)
})

test('what a colleague has done is no longer offered after a refused save', async ({ app, sandbox }) => {
  const herd = breedingHerd(sandbox.world)
  await app.open(FARROWINGS, { query: { current: 1 } })
  await app.tap('去分娩', app.row('Y2032'))
  await app.field('健仔数').fill('10')
  herd.pigs.find(({ earNumber }) => earNumber === 'Y2032')!.state.present = false
  await app.tap('保存')
  await expectNotice(app, '猪只Y2032当前状态不能进行该操作')
  await expect(app.field('健仔数')).toHaveValue('10')
  const answerList = sandbox.faults.hold('/api/pig-labor-task/task')
  await app.back()
  await expect(app.row('Y2032')).toBeVisible()
  await expect(app.waiting).toBeHidden()
  answerList()
  await expect(app.row('Y2032')).toBeHidden()

  // Nothing has been sent here, for the form itself has found out.
  await app.open(`${WORKBENCH}/pregnancy_check/index`, { query: { current: 1 } })
  await app.tap('去妊检', app.row('Y2012'))
  await app.choose('妊检结果', '空怀')
  herd.pigs.find(({ earNumber }) => earNumber === 'Y2012')!.state.pigStatus = PigStatus.Pregnant
  await expectNews(app, 'Y2012的状态已更新为妊娠')
  await app.back()
  await expect(app.row('Y2012')).toBeHidden()

  await openPig(app, sandbox.world, 'Y2044')
  await app.tab('生产信息').click()
  const newest = app.button(/^第\d+胎/).first()
  await newest.click()
  await app.tap('编辑断奶')
  const weaning = herd.events
    .filter(({ kind, pig }) => kind === 'weaning' && pig.earNumber === 'Y2044')
    .at(-1)!
  rollBack(herd, 'PIG_WEANED', weaning.id)
  await app.tap('保存')
  await app.expectToast('操作未提交：未找到该记录，可能已被删除')
  await app.back()
  await expect(app.button('编辑断奶')).toBeHidden()
  await expect(newest).toHaveAttribute('aria-expanded', 'true')

  // On the page in front, the lists are read again at once.
  await app.open(`${WORKBENCH}/pig_mating/index`)
  const record = app.row('Y2002')
  await expect(app.button('撤回', record)).toBeVisible()
  const badge = app.tab('待配种')
  const waiting = Number((await badge.innerText()).match(/\d+/)?.[0])
  rollBack(herd, 'PIG_MATING', herd.events.filter(({ pig }) => pig.earNumber === 'Y2002').at(-1)!.id)
  await app.tapDeliberate('撤回', record)
  await givePassword(app)
  await app.expectToast('记录不存在')
  await expect(badge).toContainText(String(waiting + 1))
})
