import { today } from '@/common/dates'
import { daysAgo } from '../../../sandbox/core/helpers'
import { expect, test } from '../../support'
import type { App } from '../../support/app'
import {
  addFromMenu,
  chooseHouse,
  confirmSuccess,
  expectNotice,
  expectRefusal,
  givePassword,
  pigNamed,
  tapChip,
  tickPig,
  tickPigs,
  WORKBENCH,
} from '../steps'

const ENTRIES = `${WORKBENCH}/pig_entry/index`
const LEAVES = `${WORKBENCH}/pig_leave/index`

async function chooseOrigin(app: App, houseType: string, house: string) {
  await app.choose('猪只品种', '长白')
  await app.choose('进场类型', '购入')
  await chooseHouse(app, '所在栋舍', houseType, house)
}

test('a boar is entered without what was typed while he was taken for a sow', async ({ app, sandbox }) => {
  await app.open(ENTRIES)
  await addFromMenu(app, '新增')
  await expectRefusal(app, '请选择猪只类型')
  await app.choose('猪只类型', '母猪')
  // With the blank that a keyboard leaves after a completed word.
  await app.field('母猪耳号').fill('D8001 ')
  await chooseOrigin(app, '公猪舍', '公猪站')
  await app.field('栏位').click()
  await app.tap('9')
  await chooseHouse(app, '所在栋舍', '配种舍', '配种一舍')
  await expect(app.field('栏位')).toHaveText('请选择')
  await chooseHouse(app, '所在栋舍', '公猪舍', '公猪站')
  await app.field('栏位').click()
  await app.tap('9')
  await expectRefusal(app, '请选择猪只状态')
  await app.choose('猪只状态', '哺乳')
  await app.field('健仔数').fill('11')
  await app.choose('猪只状态', '空怀')
  await expect(app.field('日龄')).toHaveValue('365')
  await app.field('妊检日期').click()
  await app.pickDay(daysAgo(1))
  // A state tapped by mistake does not turn that day into today.
  await app.choose('猪只状态', '断奶')
  await app.choose('猪只状态', '空怀')
  await expectRefusal(app, '配种日期不能大于妊检日期')
  expect(sandbox.requests('POST /api/pig-breeding')).toEqual([])

  await app.choose('猪只类型', '公猪')
  await app.tap('保存')
  await expectNotice(app, '耳号D8001已存在')
  await app.choose('猪只类型', '母猪')
  await expect(app.field('猪只状态')).toHaveText('空怀')
  await expect(app.field('妊检日期')).toHaveText(daysAgo(1))

  await app.choose('猪只类型', '公猪')
  await app.field('公猪耳号').fill('D8&07')
  await app.doubleTap(app.button('保存'))
  await app.expectRoute(ENTRIES)
  await expect(app.rows.first()).toContainText(/公猪耳号：D8&07.*猪只类型：公猪猪只品种：长白.*栏位：9/)
  const saves = sandbox.requests('POST /api/pig-breeding')
  expect(saves).toHaveLength(2)
  expect(saves[1]?.body).toMatchObject({
    type: 1,
    approachTime: today(),
    approachTypeStr: '购入',
    dayAge: 365,
    pigStatus: 1,
    parity: 0,
    matingDate: '',
    statusTime: '',
    birthDate: '',
  })

  await app.tap('筛选')
  await app.field('猪只耳号').fill('H3002')
  await app.tap('确定', app.popup)
  await expect(app.rows).toHaveText([/母猪耳号：H3002.*猪只状态：后备/])
})

test('one batch is entered by typed ear numbers into pens, and the next by counting', async ({
  app,
  sandbox,
}) => {
  await app.open(ENTRIES)
  await addFromMenu(app, '批量新增')
  await app.choose('猪只类型', '母猪')
  await app.choose('耳号规则', '手动输入猪只耳号')
  await expect(app.text('未输入猪只数量')).toBeVisible()
  await app.field('猪只数量').fill('99999')
  await expectRefusal(app, '手动输入耳号每批最多200头')
  await app.field('猪只数量').fill('4')
  await chooseOrigin(app, '分娩舍', '分娩二舍')
  await app.field('耳号1').fill('N1')
  await app.field('耳号2').fill('N2')
  // Emptying the count on the way to another loses nothing, even if it is left so.
  await app.field('猪只数量').fill('')
  await expectRefusal(app, '请输入猪只数量')
  await app.field('猪只数量').fill('3')
  await tapChip(app, '是')
  await app.choose('猪只状态', '哺乳')
  await expectRefusal(app, '请选择健仔数')
  await app.field('健仔数').fill('12')
  await expectRefusal(app, '请选择首选栏位')
  await app.field('首选栏位').click()
  await app.tap('A-1')
  await expectNotice(app, '该A-1栏位有猪，请重新选择')
  await app.tap('B-2')
  // A pen that was switched off does not return in another house.
  await tapChip(app, '否')
  await chooseHouse(app, '所在栋舍', '配种舍', '配种一舍')
  await tapChip(app, '是')
  await expect(app.field('首选栏位')).toHaveText('请选择')
  await chooseHouse(app, '所在栋舍', '分娩舍', '分娩二舍')
  await app.field('首选栏位').click()
  await app.tap('B-2')
  await expectRefusal(app, '耳号不能为空')
  await app.field('耳号3').fill('N1')
  await expectRefusal(app, '存在重复耳号')
  await app.field('耳号3').fill('N3')
  // What is filled in for the other rule neither travels nor costs what was typed for this one.
  await app.choose('耳号规则', '按照首只猪耳号依次增加')
  await app.field('首只母猪耳号').fill('N7')
  await app.choose('耳号规则', '手动输入猪只耳号')
  await app.field('进场日期').scrollIntoViewIfNeeded()
  await app.tap('保存并新增')
  await expect(app.field('猪只类型')).toHaveText('请选择')

  await app.choose('猪只类型', '公猪')
  await expect(app.field('首选栏位')).toBeHidden()
  await app.field('猪只数量').fill('2')
  await app.choose('耳号规则', '按照首只猪耳号依次增加')
  await expectRefusal(app, '请输入首只猪只耳号')
  await app.field('首只公猪耳号').fill('D9099')
  await chooseOrigin(app, '公猪舍', '公猪站')
  await app.field('日龄').fill('240')
  await app.tap('保存')
  await expect(app.row('D9100')).toBeVisible()
  await expect(app.row('D9099')).toContainText('栏位：--')
  await app.tap('筛选')
  await app.field('猪只耳号').fill('N')
  await app.tap('确定', app.popup)
  await expect(app.rows).toHaveText([/N3.*哺乳.*栏位：B-4/, /N2.*栏位：B-3/, /N1.*栏位：B-2/])

  const [typed, counted] = sandbox.requests<object>('/api/pig-breeding/batchIn').map(({ body }) => body)
  expect(typed).toMatchObject({
    num: '3',
    pigRuleName: '手动输入猪只耳号',
    firstEarNumber: '',
    earNumberList: ['N1', 'N2', 'N3'],
    firstColId: pigNamed(sandbox.world, 'N1').pigHouseColumnsId,
    healthyNumber: '12',
    matingDate: '',
    statusTime: today(),
  })
  expect(Object.keys(typed ?? {})).not.toContain('earRule')
  expect(counted).toMatchObject({ num: '2', firstEarNumber: 'D9099', earNumberList: [], firstColId: '' })
})

test('two pigs leave with a photo; the record is found, opened and withdrawn', async ({ app, sandbox }) => {
  const ids = ['D8006', 'H3001'].map((earNumber) => pigNamed(sandbox.world, earNumber).id)
  await app.open(LEAVES)
  await app.tap('新增')
  await expectRefusal(app, '请选择猪只耳号')
  await app.field('猪只耳号').click()
  await app.tap('确定')
  await app.expectToast('请选择猪群')
  await tickPig(app, 'D8006')
  await app.field('猪只类型').click()
  await app.screen.getByRole('option', { name: '母猪' }).click()
  await expect(app.screen.getByRole('searchbox')).toHaveValue('')
  await expect(app.rows.first()).toContainText('Y2001')
  await tickPigs(app, ['H3001', 'H3002'], 3)
  await app.tap('移除H3002')
  await expect(app.field('猪只耳号')).toHaveText('已选猪只（2）')
  await app.systemBack()
  await expect(app.dialog).toContainText('您有未保存的数据，是否确认退出？')
  await app.answerDialog('取消')

  // The gilt came two days ago.
  for (const [ago, message] of [
    [3, '离场日期必须大于等于进场日期'],
    [2, '请选择离场类型'],
  ] as const) {
    await app.field('离场日期').click()
    await app.pickDay(daysAgo(ago))
    await expectRefusal(app, message)
  }
  await app.choose('离场类型', '其他')
  await app.field('总重量（kg）').fill('0420')
  await app.field('总金额（元）').fill('5200.509')

  const addPhotos = (count: number) => app.choosePictures(() => app.tap('添加图片'), count)
  sandbox.faults.refuse('/api/files/common/upload', '存储不可用', { times: 1 })
  await app.choosePictures(async () => {
    await app.tap('添加图片')
    await app.answerDialog('同意')
  }, 2)
  await expect(app.dialog).toContainText('存储不可用')
  await app.answerDialog('重新上传')
  await expect(app.button('添加图片')).toHaveText('2/6')
  await addPhotos(5)
  await app.expectToast('只取前4张，其余未添加')
  await expect(app.button(/查看图片/)).toHaveCount(6)
  await expect(app.button('添加图片')).toBeHidden()
  await app.tap('删除图片1')
  await expect(app.button('添加图片')).toHaveText('5/6')

  await app.tap('保存并新增')
  await confirmSuccess(app)
  expect(sandbox.requests('POST /api/pig-breeding-leave').map(({ body }) => body)).toEqual([
    {
      leaveTime: daysAgo(2),
      list: ids,
      type: '3',
      typeStr: '其他',
      weight: 420,
      price: '5200.50',
      operatorId: app.account().id,
      operatorStr: app.account().realName,
      fileList: [1, 0, 1, 2, 3].map((index) => expect.objectContaining({ fileName: `photo${index}.png` })),
    },
  ])
  await expect(app.button('添加图片')).toHaveText('0/6')
  await app.back()

  await app.tap('筛选')
  await tapChip(app, '其他', app.popup)
  await app.tap('确定', app.popup)
  await expect(app.rows).toHaveText([/母猪耳号：H3001/, /公猪耳号：D8006/, /L1005/])
  await app.row('D8006').click()
  await expect(app.screen).toContainText(/公猪耳号D8006总重量\/kg210.*离场类型其他.*备注--/)
  await app.tap('查看图片2')
  await expect(app.page.locator('.van-image-preview__index')).toHaveText('2 / 5')
  await app.systemBack()
  await app.back()

  await app.tapDeliberate('撤回', app.row('D8006'))
  await givePassword(app)
  await app.expectToast('撤回成功')
  await expect(app.rows).toHaveCount(2)
  expect(pigNamed(sandbox.world, 'D8006').presenceStatus).toBe(1)
  await app.tap('筛选')
  await app.tap('重置', app.popup)
  await expect(app.rows.first()).toContainText('L1001')
})

test('a dashboard link filters the leaves from the first request on', async ({ app, sandbox }) => {
  const rangeTime = { startTime: daysAgo(7), endTime: today() }
  await app.open(LEAVES, { handed: { rangeTime, leaveType: 4 } })
  await expect(app.rows).toHaveText([/L1003.*出栏/])
  expect(sandbox.requests('/api/pig-breeding-leave/event').map(({ query }) => query)).toEqual([
    { ...rangeTime, leaveType: '4', earNumber: '', page: '1', size: '20' },
  ])
})

test('the batch leave page refuses to save without a pig', async ({ app, sandbox }) => {
  await app.open(`${WORKBENCH}/pig_leave/multi_leave`)
  await app.choose('离场类型', '淘汰')
  await expectRefusal(app, '请选择猪只耳号')
  await app.tap('选猪')
  await tickPigs(app, ['Y2012', 'Y2011'])
  await app.tap('保存')
  await confirmSuccess(app)
  expect(sandbox.requests('POST /api/pig-breeding-leave')[0]?.body).toMatchObject({
    list: ['Y2012', 'Y2011'].map((earNumber) => pigNamed(sandbox.world, earNumber).id),
    fileList: [],
  })
})
