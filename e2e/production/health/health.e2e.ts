import { today } from '@/common/dates'
import { presentPigs } from '../../../sandbox/production/herd/views'
import { warehouse } from '../../../sandbox/production/supplies/supplies-store'
import { expect, test, type App } from '../../support'
import {
  breedingFarm,
  breedingHerd,
  confirmSuccess,
  expectNews,
  expectRefusal,
  fact,
  pigNamed,
  shownRows,
  tapChip,
  WORKBENCH,
} from '../steps'

const tick = (app: App, name: string) => app.screen.getByRole('checkbox', { name, exact: true }).click()

test('two groups are immunised with a receipt, and only their recorder may delete that', async ({
  app,
  sandbox,
}) => {
  const herd = breedingHerd(sandbox.world)
  const house = herd.houses.find(({ name }) => name === '保育一舍')!
  const groups = herd.groups.filter(({ pigHouseId }) => pigHouseId === house.id).slice(0, 2)
  const receipt = warehouse(breedingFarm(sandbox.world)).batches[0]!

  await app.open(`${WORKBENCH}/pig_immune/index`)
  await app.tap('新增')
  await expectRefusal(app, '请选择免疫对象')
  await app.choose('免疫对象', '栋舍')
  await app.field('所在栋舍').click()
  await app.tap('确定')
  await app.expectToast('请选择栋舍')
  for (const name of ['公猪站', '后备一舍']) await tick(app, name)
  await app.tap('确定(2)')
  await expect(app.field('所在栋舍')).toHaveText('公猪站, 后备一舍')

  await app.choose('免疫对象', '猪群')
  await app.field('猪群').click()
  await app.expectToast('请选择所在位置')
  await app.field('所在栋舍').click()
  await expect(app.popup.getByRole('option')).toHaveText(['保育一舍', '保育二舍', '育肥一舍', '后备一舍'])
  await app.popup.getByRole('option', { name: house.name }).click()
  for (const [index, { name }] of groups.entries()) {
    await app.field('猪群').click()
    await tick(app, name)
    await app.tap(`确定(${index + 1})`)
  }
  // What was chosen of a kind, or in a house, comes back with it.
  await app.choose('免疫对象', '栋舍')
  await expect(app.field('所在栋舍')).toHaveText('公猪站, 后备一舍')
  await app.choose('免疫对象', '猪群')
  await app.choose('所在栋舍', '保育二舍')
  await expect(app.field('猪群')).toHaveText('请选择')
  await app.choose('所在栋舍', house.name)
  await expect(app.field('猪群')).toHaveText(groups.map(({ name }) => name).join(', '))
  await app.type('免疫项目', '猪瘟二免')
  await app.field('疫苗名称').click()
  await app.screen.getByRole('searchbox').fill('猪瘟')
  await expect(app.rows).toHaveCount(1)
  await app.rows.click()
  await app.type('总用量', '12.5')
  await app.expectToast('小数过多，按12填写')
  // A colleague has moved the second group, after it got its dose.
  Object.assign(groups[1]!, { pigHouseId: herd.houses.find(({ name }) => name === '保育二舍')!.id })
  await expectNews(app, `${groups[1]!.name}已不在该栋舍`)
  await app.tap('保存')
  await confirmSuccess(app)
  expect(sandbox.requests('POST /pig-immune/add').map(({ body }) => body)).toEqual([
    {
      ...{ manageType: 1, registrationTime: today(), operatorId: 1, immuneObject: 2, immuneItem: '猪瘟二免' },
      ...{ locationId: [house.id], pigGroupId: groups.map(({ id }) => id), pigBreedingId: [] },
      ...{ vaccineId: receipt.id, totalConsumption: '12', doseUnit: '瓶' },
    },
  ])

  const mine = app.row('猪瘟二免')
  await expect(mine).toContainText(`群号：${groups[0]?.name},${groups[1]?.name}`)
  await expect(
    app.button('删除', shownRows(app).filter({ hasText: app.account('worker').realName })),
  ).toHaveCount(0)
  await app.tap('删除', mine)
  await app.answerDialog()
  await expect(mine).toHaveCount(0)
})

test('a breeding pig is treated with an article, and each tab keeps its own filter', async ({
  app,
  sandbox,
}) => {
  const pig = pigNamed(sandbox.world, 'D8001')
  const neighbour = presentPigs(breedingHerd(sandbox.world)).find(
    ({ earNumber, state }) => state.pigHouseId === pig.pigHouseId && earNumber !== pig.earNumber,
  )!
  const medicine = warehouse(breedingFarm(sandbox.world)).articles.find(
    ({ name }) => name === '氟苯尼考注射液',
  )!

  await app.open(`${WORKBENCH}/pig_immune/index`)
  await app.tab('防治管理').click()
  await app.tap('新增')
  await app.choose('防治对象', '种猪')
  await app.choose('所在栋舍', pig.pigHouse!)
  await expectRefusal(app, '请选择耳号')
  await app.field('猪只耳号').click()
  await tick(app, 'D8001')
  await tick(app, neighbour.earNumber)
  await app.tap('确定(2)')
  await app.type('症状', '后肢跛行')
  await app.field('物品名称').click()
  await app.row(medicine.name).click()
  await app.type('总用量', '100000')
  await app.expectToast('输入的数字不能大于 99999')
  await app.field('总用量').fill('007')
  // A colleague has recorded that she left.
  neighbour.state.present = false
  await expectNews(app, `${neighbour.earNumber}已不在该栋舍`)
  await app.tap('保存')
  await confirmSuccess(app)
  expect(sandbox.requests('POST /pig-prevention-cure/add')[0]?.body).toMatchObject({
    ...{ manageType: 2, preventionCureObject: 3, pigBreedingId: [pig.id, neighbour.id], pigGroupId: [] },
    ...{ medicineId: medicine.id, totalConsumption: '7' },
  })

  await app.tap('筛选')
  await app.choose('所在栋舍', '全部栋舍')
  await app.type('耳号/群号', 'D8001')
  await app.tap('确定', app.popup)
  await expect
    .poll(() => sandbox.requests('GET /pig-prevention-cure/page').at(-1)?.query)
    .toEqual({ pageNum: '1', pageSize: '10', manageType: '2', preventionCureNumber: 'D8001' })
  // At its opening, and once the form had told of a colleague's change.
  expect(sandbox.requests('GET /pig-immune/page')).toHaveLength(2)
  await app.row('后肢跛行').click()
  await expect(fact(app, '猪只耳号')).toHaveText(`D8001,${neighbour.earNumber}`)
  await expect(fact(app, '疾病')).toHaveText('-')
  await expect(fact(app, '所在栋舍')).toHaveCount(0)
})

test('a programme that was carried out is found among the records', async ({ app, sandbox }) => {
  await app.open('/production/pages/productionpage')
  await app.tap('免疫预警')
  await app.row('肥猪口蹄疫二免').click()
  await app.rows.first().getByRole('checkbox').click()
  await app.tap('批量免疫')
  await app.tap('保存')
  await expect.poll(() => sandbox.requests('POST /immune_record/batch/add')).toHaveLength(1)
  const groupName = sandbox.requests<{ groupName: string }[]>('POST /immune_record/batch/add')[0]!.body[0]!
    .groupName

  await app.open(`${WORKBENCH}/immune_record/index`)
  await app.tap('筛选')
  await app.type('耳号/群号', 'Y2')
  await app.choose('编号类型', '猪群号')
  await expect(app.field('耳号/群号')).toHaveValue('')
  await app.type('耳号/群号', groupName)
  await tapChip(app, '肥猪', app.popup)
  await app.tap('确定', app.popup)
  await expect(app.rows).toHaveCount(3)
  await expect(app.rows.first()).toContainText(`猪群号：${groupName}免疫时间：${today()}免疫项目：口蹄疫`)
  const lastQuery = () => sandbox.requests('GET /immune_record/page').at(-1)?.query
  expect(lastQuery()).toMatchObject({ immuneType: '0', earNumber: '', pigGroupName: groupName })

  await app.tap('筛选')
  await app.choose('编号类型', '猪只耳号')
  await app.systemBack()
  await app.tap('筛选')
  await expect(app.field('耳号/群号')).toHaveValue(groupName)
  await app.tap('重置', app.popup)
  await expect.poll(lastQuery).toMatchObject({ immuneType: '', pigGroupName: '' })
})
