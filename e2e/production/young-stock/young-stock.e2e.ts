import { today } from '@/common/dates'
import { daysAgo } from '../../../sandbox/core/helpers'
import { stockOf } from '../../../sandbox/production/dashboard/dashboard.handlers'
import { expect, test } from '../../support'
import {
  bodies,
  breedingHerd,
  chooseHouse,
  expectNews,
  expectNotice,
  expectRefusal,
  expectTotal,
  pigNamed,
  saveAndReturn,
  tapChip,
  withdrawFirst,
  WORKBENCH,
} from '../steps'

const SUCKLING = `${WORKBENCH}/lactation_archives/index`
const NURSERY = `${WORKBENCH}/nursery_pig/index`

test('piglets are fostered and one dies; the litters and the total follow, also back', async ({
  app,
  sandbox,
}) => {
  const total = stockOf(breedingHerd(sandbox.world)).piggy
  const [from = 0, to = 0] = ['Y2033', 'Y2034'].map((name) => pigNamed(sandbox.world, name).piggyNumber)
  await app.open(SUCKLING)
  await expectTotal(app, total)
  await app.doubleTap(app.row('Y2033').getByText('活仔数'))
  await app.tap('去寄养')
  await expect(app.screen).toContainText(`活仔数（头）：${from}`)
  await expectRefusal(app, '请选择转入母猪')
  await app.field('转入母猪').click()
  await app.row('Y2034').click()
  await app.field('寄养头数').fill('00')
  await expectRefusal(app, '寄养头数必须大于0')
  await app.field('寄养头数').fill('99')
  await app.tap('保存')
  await expectNotice(app, '母猪Y2033的活仔数不足')
  await app.field('寄养头数').fill('3')
  await saveAndReturn(app, SUCKLING)
  const operatorId = app.account().id
  const fostering = { pigEarNumberOut: 'Y2033', pigEarNumberIn: 'Y2034', transferDate: today(), operatorId }
  expect(bodies(sandbox, 'POST /api/pig-piggy/transfer-new')).toEqual(
    ['99', '3'].map((transferNumber) => ({ ...fostering, transferNumber })),
  )
  await expect(app.row('Y2033')).toContainText(`活仔数：${from - 3}`)
  await expect(app.row('Y2034')).toContainText(`活仔数：${to + 3}`)

  await test.step('a fostering that a colleague has entered already is not entered twice unsaid', async () => {
    await app.tap('去寄养')
    await app.field('转入母猪').click()
    await app.row('Y2034').click()
    await app.field('寄养头数').fill('2')
    const { pigs } = breedingHerd(sandbox.world)
    pigs.find(({ earNumber }) => earNumber === 'Y2033')!.state.piggyNumber = from - 5
    await expectNews(app, `Y2033的活仔数已更新为${from - 5}头`)
    await app.back()
    await expect(app.row('Y2033')).toContainText(`活仔数：${from - 5}`)
  })

  // The row is still unfolded.
  await app.tap('去离场')
  await app.field('离场数量').fill(String(from - 2))
  await app.choose('离场类型', '淘汰')
  await app.choose('死淘原因', '弱仔')
  await app.choose('离场类型', '死亡')
  await expectRefusal(app, '请选择死淘原因')
  await app.choose('死淘原因', '压死')
  await app.tap('保存')
  await expectNotice(app, '离场数量必须小于等于仔猪数')
  await app.field('离场数量').fill('1')
  // A colleague fosters one more meanwhile.
  const left = from - 4
  const { pigs } = breedingHerd(sandbox.world)
  pigs.find(({ earNumber }) => earNumber === 'Y2033')!.state.piggyNumber = left
  await expectNews(app, `Y2033的活仔数已更新为${left}头`)
  await app.field('总重量（kg）').pressSequentially('1.058')
  await app.choosePictures(async () => {
    await app.tap('添加图片')
    await app.answerDialog('同意')
  })
  await expect(app.button('添加图片')).toHaveText('1/6')
  await saveAndReturn(app, SUCKLING)
  await expectTotal(app, total - 2)
  expect(bodies(sandbox, 'leave-refactor')).toMatchObject([
    {
      earNumber: 'Y2033',
      number: '1',
      piggyNum: left,
      type: '1',
      leavingReason: '1',
      weight: '1.05',
      fileList: [{}],
    },
  ])

  await app.open(`${WORKBENCH}/piglet_leave/index`)
  await app.rows.first().getByText('死淘原因').click()
  await expect(app.screen).toContainText(/母猪耳号Y2033离场数1.*死淘原因压死总重量\/kg1.05总金额\/元--/)
  await expect(app.button('查看图片1')).toBeVisible()
  await app.back()
  await withdrawFirst(app)
  await app.expectToast('撤回成功')
  expect(pigNamed(sandbox.world, 'Y2033').piggyNumber).toBe(left)

  await app.open(`${WORKBENCH}/piglet_boarding/index`)
  await app.tap('筛选')
  await app.field('转入母猪耳号').fill('Y2034')
  await app.tap('确定', app.popup)
  await expect(app.rows.first()).toContainText('转出母猪：Y2033寄养数量：3')
})

test('the suckling total follows the search, outlives a failure, and a litter goes on to weaning', async ({
  app,
  sandbox,
}) => {
  const { id, piggyDayAge, piggyNumber = 0 } = pigNamed(sandbox.world, 'Y2041')
  await app.open(SUCKLING)
  await app.screen.getByRole('searchbox').fill('Y2041')
  await expectTotal(app, piggyNumber)
  sandbox.faults.refuse('pagePigPiggySum', '系统繁忙')
  const failed = app.page.waitForResponse(/pagePigPiggySum/)
  await app.screen.getByRole('searchbox').fill('Y204')
  await failed
  await app.row('Y2041').click()
  await expectTotal(app, piggyNumber)
  await app.tap('去断奶')
  await expect(app.field('断奶仔猪数')).toHaveValue(String(piggyNumber))
  await expect(app.screen).toContainText(`仔猪日龄（天）：${piggyDayAge}`)
  expect(JSON.parse(app.query().selectVal ?? '')).toMatchObject({ pigBreedingId: id })

  await app.back()
  await app.tap('去离场')
  await app.field('离场日期').click()
  await app.pickDay(daysAgo(1))
  await app.field('离场数量').fill('1')
  await app.choose('离场类型', '出栏')
  await saveAndReturn(app, SUCKLING)
  expect(bodies(sandbox, 'leave-refactor')).toMatchObject([{ leaveAge: Number(piggyDayAge) - 1 }])
})

test('a nursery group enters, is split three ways and loses two pigs, which are then restored', async ({
  app,
  sandbox,
}) => {
  test.slow()
  const herd = breedingHerd(sandbox.world)
  const { child: total, hog } = stockOf(herd)
  const [other] = herd.groups
  const ENTRIES = `${WORKBENCH}/pig_child_entry/index`
  await app.open(ENTRIES)
  await app.tap('新增')
  await app.choose('进场类型', '购入')
  await app.field('日龄').fill('21')
  await app.choose('猪群', '新增群号')
  await expectRefusal(app, '请输入群号')
  await app.field('新增群号').fill('外购甲')
  await chooseHouse(app, '所在位置', '保育舍', '保育一舍')
  // Another choice, taken back, costs neither name nor house.
  await app.choose('猪群', '系统自编')
  await app.choose('猪群', '新增群号')
  await app.field('进场数量').fill('50')
  await app.field('重量（kg）').fill('0310')
  await app.tap('保存')
  await expectNotice(app, '进场成功')
  await expect(app.rows.first()).toContainText(/猪群：外购甲.*进场类型：购入进场头数（头）：50/)
  const operatorId = app.account().id
  const houseId = (name: string) => herd.houses.find((house) => house.name === name)?.id
  expect(bodies(sandbox, 'pig-child-in/add')).toEqual([
    {
      inDate: today(),
      inType: '2',
      dayAge: '21',
      pigGroupId: '',
      pigGroupName: '外购甲',
      pigHouseId: houseId('保育一舍'),
      pigHouseColumnsId: '',
      number: '50',
      weight: 310,
      operatorId,
    },
  ])
  const groupId = herd.groups.at(-1)?.id

  await app.open(NURSERY)
  await expectTotal(app, total + 50)
  await app.row('外购甲').click()
  await app.tap('去转群')
  await expect(app.field('转群头数')).toHaveValue('50')
  await app.field('转群头数').fill('51')
  await app.field('转入群号').click()
  await app.row(other?.name ?? '').click()
  await expectRefusal(app, '转群数量必须小于等于转出群仔猪总数！')
  await app.field('转群头数').fill('10')
  await saveAndReturn(app, NURSERY)
  expect(bodies(sandbox, 'turnGroup')).toEqual([
    { turnDate: today(), outGroupId: groupId, inGroupId: other?.id, number: '10', operatorId },
  ])
  await expect(app.row('外购甲')).toContainText('仔猪数：40')

  await app.tap('去转舍')
  await app.field('转舍数量').fill('10')
  await expectRefusal(app, '请选择转入栋舍')
  await chooseHouse(app, '转入栋舍', '保育舍', '保育二舍')
  await app.field('转入栏位').click()
  await app.tap('7')
  await saveAndReturn(app, NURSERY)
  await expect(app.row('保育二舍 7')).toContainText('仔猪数：10')
  await expect(app.row('外购甲')).toContainText('仔猪数：30')

  await app.tap('转育肥')
  await app.field('转育肥数').fill('31')
  await app.choose('品种', '长白')
  await app.choose('育肥猪群', '已有群号')
  await app.field('选择群号').click()
  await app.row('YF').first().click()
  await expect(app.field('转入栋舍')).toBeDisabled()
  await app.choose('育肥猪群', '系统自编')
  await chooseHouse(app, '转入栋舍', '育肥舍', '育肥一舍')
  await app.tap('保存')
  await expectNotice(app, '转育肥数不可超过仔猪总数')
  await app.field('转育肥数').fill('20')
  await saveAndReturn(app, NURSERY)
  expect(bodies(sandbox, 'pig-child-to_fat/add')).toEqual([
    {
      fatDate: today(),
      childGroupId: groupId,
      number: '20',
      variety: '2',
      fatGroupId: '',
      fatGroupName: '',
      fatHouseId: houseId('育肥一舍'),
      fatHouseColumnsId: '',
      operatorId,
    },
  ])
  await expectTotal(app, total + 30)

  await app.tap('去离场')
  await app.field('离场数量').fill('2')
  await app.choose('离场类型', '出栏')
  await saveAndReturn(app, NURSERY)
  await expectTotal(app, total + 28)
  expect(bodies(sandbox, 'pig-child-out/add')).toEqual([
    {
      outDate: today(),
      pigGroupId: groupId,
      pigGroupName: '外购甲',
      outDayAge: 21,
      number: '2',
      outType: '4',
      deathCause: '',
      operatorId,
      fileList: [],
    },
  ])

  await app.open(`${WORKBENCH}/pig_child_leave/index`)
  sandbox.faults.refuse(/rollBack/, '记录已结账', { times: 1 })
  await withdrawFirst(app)
  await app.expectToast('记录已结账')
  await withdrawFirst(app)
  await expect(app.row('外购甲')).toHaveCount(0)
  await app.open(`${WORKBENCH}/pig_child_to_fat/index`)
  await withdrawFirst(app)
  await app.expectToast('撤回成功')
  expect(stockOf(herd)).toMatchObject({ child: total + 50, hog })

  for (const [list, line] of [
    ['pig_child_turn_group', '转群数量：10转出群号：外购甲'],
    ['pig_child_turn_house', '转入栋舍：保育二舍转入栏位：7'],
  ] as const) {
    await app.open(`${WORKBENCH}/${list}/index`)
    await expect(app.rows.first()).toContainText(line)
  }
})

test('a dashboard link filters the nursery leaves until they are reset', async ({ app, sandbox }) => {
  const rangeTime = { startTime: daysAgo(7), endTime: today() }
  await app.open(`${WORKBENCH}/pig_child_leave/index`, { handed: { rangeTime, leaveType: 2 } })
  await expect(app.rows).toHaveText([/离场类型：淘汰/])
  await app.tap('筛选')
  await tapChip(app, '死亡', app.popup)
  await app.tap('重置', app.popup)
  await expect(app.row('出栏').first()).toBeVisible()
  const rest = { pigGroupName: '', pigHouseId: '', pageNum: '1', pageSize: '20' }
  expect(bodies(sandbox, 'pig-child-out/list')).toEqual([
    { ...rangeTime, outType: '2', ...rest },
    { startTime: '', endTime: '', outType: '', ...rest },
  ])
})
