import { today } from '@/common/dates'
import { FARM } from '../../../sandbox/accounts/directory'
import { daysAgo } from '../../../sandbox/core/helpers'
import { stockOf } from '../../../sandbox/production/dashboard/dashboard.handlers'
import { stockRows } from '../../../sandbox/production/fattening/records'
import { expect, test, type App, type Sandbox } from '../../support'
import {
  bodies,
  breedingHerd,
  chooseHouse,
  expectNews,
  expectNotice,
  expectRefusal,
  expectTotal,
  saveAndReturn,
  tapChip,
  turnWheels,
  withdrawFirst,
  WORKBENCH,
} from '../steps'

const ARCHIVE = `${WORKBENCH}/pig_pork_stock/index`
const LEAVES = `${WORKBENCH}/pig_pork_leave/index`
const RESERVES = `${WORKBENCH}/fat_pig_to_reserve/index`
const INTAKES = `${WORKBENCH}/feeding/index`

function farmOf({ world }: Sandbox) {
  const herd = breedingHerd(world)
  const [young, middle, due] = stockRows({ world, farmId: FARM.breeding })
  if (!young || !middle || !due) throw new Error('The farm should have three fattening groups')
  const houseId = (name: string) => herd.houses.find((house) => house.name === name)?.id
  return { young, middle, due, houseId, hogs: () => stockOf(herd).hog }
}

async function chooseDay(app: App, label: string, day: string) {
  await app.field(label).click()
  await app.pickDay(day)
}

test('a group is entered, and the archive finds it by house and age', async ({ app, sandbox }) => {
  const { houseId, hogs } = farmOf(sandbox)
  const before = hogs()
  await app.open(`${WORKBENCH}/pig_pork_entry/index`)
  await app.tap('新增')
  await expectRefusal(app, '请选择出生日期')
  await chooseDay(app, '出生日期', daysAgo(70))
  await expect(app.field('日龄')).toHaveText('70')
  await app.choose('猪只品种', '长白')
  await app.choose('进场类型', '购入')
  await chooseHouse(app, '所在栋舍', '保育舍', '保育二舍')
  await app.choose('猪群', '新增群号')
  await expectRefusal(app, '请输入新群编号')
  await app.field('新群编号').fill('外购乙')
  await app.field('数量').fill('100')
  await app.type('总重量（kg）', '2600.567')
  await app.doubleTap(app.button('保存并新增'))
  await expectNotice(app, '进场成功')
  await expect(app.field('新群编号')).toHaveValue('')
  await expect(app.field('猪群')).toHaveText('新增群号')
  expect(bodies(sandbox, 'pig-pork')).toEqual([
    {
      approachTime: today(),
      approachType: 2,
      birthDate: daysAgo(70),
      variety: '2',
      pigGroupName: '外购乙',
      pigHouseId: houseId('保育二舍'),
      pigHouseColumnsId: '',
      number: '100',
      weight: '2600.56',
      operatorId: app.account().id,
    },
  ])
  await app.back()
  await expect(app.rows.first()).toContainText(/外购乙.*进场类型：购入.*数量：100日龄：70/)
  await app.tap('筛选')
  await app.field('所在栋舍').click()
  await expect(app.popup.getByRole('option')).toHaveText([
    '全部栋舍',
    '保育一舍',
    '保育二舍',
    '育肥一舍',
    '后备一舍',
  ])

  await app.open(ARCHIVE)
  await expectTotal(app, before + 100)
  await app.tap('筛选')
  await app.choose('所在栋舍', '保育二舍')
  // A range typed into one box is neither of the two.
  await app.field('开始日龄').fill('60-100')
  await app.tap('确定', app.popup)
  await expect(app.field('开始日龄')).toBeFocused()
  await app.field('开始日龄').fill('60')
  await app.tap('确定', app.popup)
  await expect(app.text('*开始日龄不能比结束日龄大')).toBeVisible()
  await app.field('结束日龄').fill('100')
  await app.tap('确定', app.popup)
  await expect(app.rows).toHaveText([/外购乙/])
  await expectTotal(app, 100)
  expect(sandbox.requests('pageSum').at(-1)?.query).toMatchObject({
    pigHouseIdStr: '保育二舍',
    dayAgeStart: '60',
    dayAgeEnd: '100',
  })

  await test.step('"取消" shows the whole stock again, and a total that fails is missing', async () => {
    sandbox.faults.refuse('pageSum', '维护中', { times: 1 })
    await app.tap('筛选')
    await Promise.all([app.page.waitForResponse(/pageSum/), app.tap('取消', app.popup)])
    await expect(app.rows).toHaveCount(4)
    await expectTotal(app, '--')
  })
})

test('pigs move to another house and to another group', async ({ app, sandbox }) => {
  const { young, middle, houseId, hogs } = farmOf(sandbox)
  const common = { transferDate: today(), operatorId: app.account().id }
  await app.open(ARCHIVE)
  await app.row(young.groupName).click()
  await app.tap('去转舍')
  await expect(app.field('转舍数量')).toHaveValue(String(young.porkNumber))
  await app.field('转舍数量').fill('30')
  // Neither confirming nor correcting the group is a reason to move all of it.
  for (const { groupName } of [young, middle, young]) {
    await app.field('肥猪群号').click()
    await app.row(groupName).click()
    await expect(app.field('转舍数量')).toHaveValue('30')
  }
  await chooseHouse(app, '转入栋舍', '后备舍', '后备一舍')
  await saveAndReturn(app, ARCHIVE)
  await expect(app.row('后备一舍')).toContainText('头数：30')
  expect(bodies(sandbox, 'POST pig-pork-transfer-house')).toEqual([
    { ...common, pigGroupId: young.groupId, num: '30', inHouseId: houseId('后备一舍'), inHouseColumnsId: '' },
  ])

  await app.tap('去转群')
  await expectRefusal(app, '请选择转入群号')
  await app.field('转入群号').click()
  await app.expectRoute(`${WORKBENCH}/pig_pork_turn_group/group_number_select`)
  await app.row(middle.groupName).click()
  await app.field('转群头数').fill(String(young.porkNumber - 29))
  await expectRefusal(app, '转群数量必须小于等于转出群仔猪总数！')
  await app.field('转群头数').fill('20')
  await saveAndReturn(app, ARCHIVE)
  expect(bodies(sandbox, 'POST pig-pork-transfer-groups')).toEqual([
    { ...common, outPigGroupId: young.groupId, inPigGroupId: middle.groupId, num: '20' },
  ])
  await expect(app.row(young.groupName)).toContainText(`头数：${young.porkNumber - 50}`)
  await expect(app.row(middle.groupName)).toContainText(`头数：${middle.porkNumber + 20}`)
  await expectTotal(app, hogs())

  await app.open(`${WORKBENCH}/pig_pork_turn_house/index`)
  await expect(app.rows.first()).toContainText(/转入栋舍：后备一舍.*转舍数量：30/)
  await app.open(`${WORKBENCH}/pig_pork_turn_group/index`)
  await expect(app.rows.first()).toContainText(new RegExp(`转入群号：${middle.groupName}.*转群数量：20`))
})

test('a group moves, and is sold, as colleagues have left it', async ({ app, sandbox }) => {
  const { young, due, houseId } = farmOf(sandbox)
  const groupOf = ({ groupId }: typeof young) =>
    breedingHerd(sandbox.world).groups.find(({ id }) => id === groupId)!
  const [moved, sold] = [groupOf(young), groupOf(due)]
  await app.open(ARCHIVE)
  await app.row(young.groupName).click()
  await app.tap('去转舍')
  await chooseHouse(app, '转入栋舍', '后备舍', '后备一舍')
  moved.number += 10
  await expectNews(app, `猪群头数已更新为${moved.number}头`)
  await expect(app.field('转舍数量')).toHaveValue(String(moved.number))
  await saveAndReturn(app, ARCHIVE)
  expect(moved).toMatchObject({ number: young.porkNumber + 10, pigHouseId: houseId('后备一舍') })

  await app.tap('去转舍')
  await chooseHouse(app, '转入栋舍', '育肥舍', '育肥一舍')
  moved.pigHouseId = houseId('育肥一舍')!
  await expectNews(app, '猪群已转至育肥一舍')
  await app.back()

  await app.open(`${WORKBENCH}/pig_pork_leave/pig_pork_stock_wantgoout`)
  await expect(app.row(due.groupName)).toBeVisible()
  Object.assign(sold, { number: sold.number - 3, pigHouseId: houseId('后备一舍'), penId: undefined })
  await app.tap('去出栏')
  await expectNews(app, `猪群头数已更新为${sold.number}头，猪群已转至后备一舍`)
  await expect(app.field('位置')).toHaveText('后备一舍')
  await saveAndReturn(app, `${WORKBENCH}/pig_pork_leave/pig_pork_stock_wantgoout`)
  await expect(app.rows).toHaveCount(0)
  expect(bodies(sandbox, 'pig-pork-leave')).toMatchObject([
    { number: due.porkNumber - 3, pigHouseId: houseId('后备一舍') },
  ])
})

test('a day’s intake is recorded for two groups, and then for one from the archive', async ({
  app,
  sandbox,
}) => {
  const { young, middle, due } = farmOf(sandbox)
  const intake = (name: string) => app.field('实际采食量(kg/天)', app.row(name))
  const tick = (name: string) => app.screen.getByRole('checkbox', { name }).click()
  const total = app.screen.getByRole('status')
  async function expectStop(message: string) {
    await app.tap('确认')
    await app.expectToast(message)
  }
  await app.open(ARCHIVE)
  await app.tap('采食管理')
  await expect(total).toHaveText(/累计采食量：\s*[1-9]/)
  const eaten = Number((await total.locator('b').innerText()).trim())
  await app.tap('新增')
  await app.tap('添加猪群')
  await app.expectToast('请先选择采食日期')
  await chooseDay(app, '采食日期', today())
  await expectStop('请选择猪群')
  await app.tap('添加猪群')
  await tick(due.groupName)
  await tick(young.groupName)
  await app.tap('确定(2)')
  await app.expectRoute(`${WORKBENCH}/feeding/add`)
  await intake(due.groupName).pressSequentially('300.125')
  await expect(total).toContainText('300.12')
  await app.tap('确认')
  await expect(app.text(`请输入猪群号【${young.groupName}】的实际采食量`)).toBeVisible()
  await intake(young.groupName).fill('10000')
  await expectStop('有采食量数值过大')
  await intake(young.groupName).fill('150.88')

  await test.step('a group that holds 0 stops the save only until it is removed', async () => {
    await app.tap('选群')
    await app.tap('全选')
    await app.tap('确定(3)')
    await expect(intake(due.groupName)).toHaveValue('300.12')
    await intake(middle.groupName).fill('0')
    await expectStop('有采食量小于等于0，请更改')
    await app.tap(`移除${middle.groupName}`)
  })

  await test.step('another day asks for the groups again, but not for their amounts', async () => {
    await chooseDay(app, '采食日期', today())
    await expect(intake(due.groupName)).toHaveValue('300.12')
    await chooseDay(app, '采食日期', daysAgo(1))
    await chooseDay(app, '采食日期', today())
    await app.tap('添加猪群')
    await tick(young.groupName)
    await tick(due.groupName)
    await app.tap('确定(2)')
  })

  await app.doubleTap(app.button('确认'))
  await app.expectRoute(INTAKES)
  expect(bodies(sandbox, 'pig-feed-management/add')).toEqual([
    [
      { pigPorkStockId: young.id, actualFeedIntake: '150.88', feedTime: today() },
      { pigPorkStockId: due.id, actualFeedIntake: '300.12', feedTime: today() },
    ],
  ])
  await expect(total).toContainText(String(eaten + 451))
  const release = sandbox.faults.hold('total_consumption')
  await app.screen.getByRole('searchbox').fill(young.groupName)
  await app.tap('搜索')
  await expect(app.rows).toHaveCount(4)
  await expect(app.rows.first()).toContainText('采食量(kg/天)：150.88')
  await expect(total.locator('b')).toHaveCSS('opacity', '0.3')
  release()
  await expect(total.locator('b')).toHaveCSS('opacity', '1')
  await app.tap('搜索类型')
  await app.screen.getByRole('option', { name: '栋舍' }).click()
  await expect(total).toContainText(String(eaten + 451))

  await app.tap('新增')
  await chooseDay(app, '采食日期', today())
  await app.tap('添加猪群')
  await expect(app.rows).toHaveText([new RegExp(middle.groupName)])

  await app.open(ARCHIVE)
  await app.row(middle.groupName).click()
  await app.tap('去采食')
  await expect(app.field('实际采食量(kg/天)')).toBeVisible()
  await app.systemBack()
  await app.tap('去采食')
  await app.field('实际采食量(kg/天)').fill('240')
  await expectStop('请选择采食日期')
  await app.systemBack()
  await expect(app.dialog).toContainText('您有未保存的数据')
  await app.answerDialog('取消')
  await chooseDay(app, '采食日期', daysAgo(1))
  await app.tap('确认')
  await expectNotice(app, '当天已有采食记录')
  await chooseDay(app, '采食日期', today())
  const loads = sandbox.requests(/pig-pork-stock$/).length
  await app.tap('确认')
  await app.expectRoute(ARCHIVE)
  expect(bodies(sandbox, 'pig-feed-management/add').at(-1)).toEqual([
    { pigPorkStockId: middle.id, actualFeedIntake: '240', feedTime: today() },
  ])
  await expect.poll(() => sandbox.requests(/pig-pork-stock$/).length).toBe(loads + 1)
})

test('a group that is due is sold, and the sale is withdrawn', async ({ app, sandbox }) => {
  const { due, hogs } = farmOf(sandbox)
  const before = hogs()
  await app.open('/production/pages/productionpage')
  await app.tap(`${due.porkNumber} 待出栏`)
  await app.tap('去出栏')
  await app.field('位置').click()
  await app.expectToast('编辑中不可选择位置!')
  await expect(app.field('离场类型')).toBeDisabled()
  await expect(app.button('保存并新增')).toBeHidden()
  await app.type('单价（元/kg）', '15.6')
  await app.field('重量（kg）').focus()
  await expect(app.field('总金额（元）')).toHaveValue('')
  await app.choosePictures(async () => {
    await app.tap('添加图片')
    await app.answerDialog('同意')
  })
  await expect(app.screen.locator('img')).toHaveCount(1)
  for (const [weight, sum] of [
    ['1440', '22464.000'],
    ['', ''],
    ['14400', '224640.000'],
  ] as const) {
    await app.field('重量（kg）').fill(weight)
    await app.field('备注').focus()
    await expect(app.field('总金额（元）')).toHaveValue(sum)
    // A sum without its last zeros is still the same.
    await app.field('总金额（元）').fill(sum.replace('.000', ''))
  }
  // The sum comes up under the finger that is about to type the one agreed on.
  await app.type('重量（kg）', '14450')
  await app.field('总金额（元）').tap()
  await app.page.keyboard.type('225000')
  await expect(app.field('总金额（元）')).toHaveValue('225000')
  // As in Safari, where a tap on a button leaves the focus in the input.
  await app.type('重量（kg）', '14500')
  await app.button('保存').dispatchEvent('click')
  await app.expectRoute(`${WORKBENCH}/pig_pork_leave/pig_pork_stock_wantgoout`)
  await expect(app.rows).toHaveCount(0)
  expect(bodies(sandbox, 'pig-pork-leave')).toEqual([
    {
      leaveTime: today(),
      type: 4,
      pigGroupId: due.groupId,
      pigHouseId: due.pigHouseId,
      pigHouseColumnsId: due.pigHouseColumnsId,
      number: due.porkNumber,
      unitPrice: '15.6',
      weight: 14500,
      price: 225000,
      operatorId: app.account().id,
      fileList: [expect.objectContaining({ longUrl: expect.any(String) })],
    },
  ])

  await app.open(LEAVES)
  await app.rows.first().click()
  await expect(app.text('225000')).toBeVisible()
  await expect(app.screen.locator('img')).toHaveCount(1)
  await app.back()
  await withdrawFirst(app)
  await app.expectToast('撤回成功')
  expect(hogs()).toBe(before)
})

test('a death is recorded by house and group, and the form starts afresh', async ({ app, sandbox }) => {
  const { due, middle } = farmOf(sandbox)
  const chooseMiddle = () => app.choose('猪群', new RegExp(`${middle.groupName}\\s*${middle.porkNumber}头`))
  await app.open(ARCHIVE)
  await app.row(due.groupName).click()
  await app.tap('去离场')
  await expect(app.field('离场数量')).toHaveValue(String(due.porkNumber))
  await chooseMiddle()
  await expect(app.field('离场数量')).toHaveValue(String(middle.porkNumber))

  await app.open(LEAVES)
  await app.tap('新增')
  await app.field('猪群').click()
  await app.expectToast('请选择位置')
  await turnWheels(app, '位置')
  await expect(app.field('位置')).toHaveText('育肥一舍')
  await chooseMiddle()
  await expect(app.field('栏位')).toHaveText(middle.pigColumnsCode ?? '')
  await app.choose('离场类型', '死亡')
  await app.field('离场数量').fill('999')
  await app.tap('保存并新增')
  await expectNotice(app, '存栏不足')
  await app.field('离场数量').fill('2')
  await app.type('重量（kg）', '180')
  // A colleague has just recorded the same two.
  const group = breedingHerd(sandbox.world).groups.find(({ id }) => id === middle.groupId)!
  group.number -= 2
  await expectNews(app, `猪群头数已更新为${group.number}头`, '保存并新增')
  await app.tap('保存并新增')
  await expect(app.field('位置')).toHaveText('请选择')
  expect(bodies(sandbox, 'pig-pork-leave').at(-1)).not.toHaveProperty('price')

  // Groups that arrive after the form has closed open nothing over the list.
  await turnWheels(app, '位置')
  const release = sandbox.faults.hold('pig-group')
  await app.field('猪群').click()
  await expect(app.waiting).toBeVisible()
  await app.systemBack()
  await app.expectRoute(LEAVES)
  await Promise.all([app.page.waitForResponse(/pig-group/).then((answer) => answer.finished()), release()])
  await expect(app.rows.first()).toContainText(/离场数量：2.*离场类型：死亡/)
  await app.tap('筛选')
  await expect(app.screen.getByRole('dialog').filter({ visible: true })).toHaveCount(1)
})

test('pigs join the reserve herd by typed and by counted ear numbers, and one goes back', async ({
  app,
  sandbox,
}) => {
  const { middle, houseId, hogs } = farmOf(sandbox)
  const before = hogs()
  const common = {
    transferDate: today(),
    pigPorkStockId: middle.id,
    variety: '2',
    type: 2,
    operatorId: app.account().id,
  }
  async function start() {
    await app.tap('新增')
    await app.field('育肥猪群').click()
    await app.row(middle.groupName).click()
    await app.choose('品种', '长白')
    await app.choose('猪只类型', '母猪')
  }
  await app.open(RESERVES)
  await start()
  await app.field('首只猪只耳号').fill('X1')
  await app.choose('耳号规则', '手动输入猪只耳号')
  await app.field('转后备数').fill('150')
  await app.expectToast('输入的数字不能大于 100')
  await app.field('转后备数').fill('3')
  await expect(app.rows).toHaveCount(3)
  await expectRefusal(app, '请完善后备猪耳号')
  await app.tap('移除第3头')
  await expect(app.field('转后备数')).toHaveValue('2')
  for (const [index, earNumber] of ['HB01', 'HB02'].entries()) {
    await app.field('耳号').nth(index).fill(earNumber)
    await expectRefusal(app, '请完善转入栋舍')
    await app.field('栋舍').nth(index).click()
    await app.tap('确认', app.popup)
    await expect(app.field('栋舍').nth(index)).toHaveText('配种一舍')
  }
  await app.systemBack()
  await expect(app.dialog).toContainText('您有未保存的数据，是否确认退出？')
  await app.answerDialog('取消')
  // Neither the other rule nor a 1 on the way to a larger count costs what has been typed.
  await app.choose('耳号规则', '按照首只猪耳号依次增加')
  await app.choose('耳号规则', '手动输入猪只耳号')
  await app.field('转后备数').fill('1')
  await expect(app.rows).toHaveCount(1)
  await app.field('转后备数').fill('2')
  await saveAndReturn(app, RESERVES)

  await start()
  await app.field('转后备数').fill('2')
  await app.field('首只猪只耳号').fill('HB09')
  await chooseHouse(app, '转入栋舍', '后备舍', '后备一舍')
  // The other rule tapped by mistake costs nothing.
  await app.choose('耳号规则', '手动输入猪只耳号')
  await app.choose('耳号规则', '按照首只猪耳号依次增加')
  await app.choose('耳号规则', '按照首只猪耳号依次增加')
  await tapChip(app, '是')
  await expectRefusal(app, '请选择首选栏位')
  await tapChip(app, '否')
  const group = breedingHerd(sandbox.world).groups.find(({ id }) => id === middle.groupId)!
  group.number -= 5
  await expectNews(app, `猪群头数已更新为${group.number}头`)
  await saveAndReturn(app, RESERVES)

  const row = {
    inHouseId: houseId('配种一舍'),
    inHouse: '配种一舍',
    inHouseColumnsId: '',
    inHouseColumns: '',
    selectVal: [0, 0],
  }
  expect(bodies(sandbox, 'pigPorkToReserve/add')).toEqual([
    { ...common, rule: 2, number: 2, itemList: ['HB01', 'HB02'].map((earNumber) => ({ ...row, earNumber })) },
    {
      ...common,
      rule: 1,
      num: '2',
      firstEarNumber: 'HB09',
      inHouseId: houseId('后备一舍'),
      inHouseColumnsId: '',
      itemList: [],
    },
  ])
  await expect(app.row('耳号：HB')).toHaveText([/HB10/, /HB09/, /HB02/, /HB01/])
  await withdrawFirst(app)
  await expect(app.row('耳号：HB')).toHaveCount(3)
  expect(hogs()).toBe(before - 5 - 3)
  await app.row('HB09').click()
  await expect(app.text(`育肥一舍/${middle.pigColumnsCode}`)).toBeVisible()

  await app.open(`${WORKBENCH}/breeding_pig/record`)
  await app.screen.getByRole('searchbox').fill('HB')
  await app.tap('搜索')
  await expect(app.rows).toHaveText([/后备/, /后备/, /后备/])
})
