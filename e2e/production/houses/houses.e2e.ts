import { addHouse } from '../../../sandbox/production/herd/houses'
import { expect, test } from '../../support'
import { breedingHerd, expectRefusal, tapChip, WORKBENCH } from '../steps'

test('houses are created singly and in a batch, found, renamed and deleted', async ({ app, sandbox }) => {
  const bodies = (request: string) => sandbox.requests(request).map(({ body }) => body)
  await app.open(`${WORKBENCH}/house_manage/index`)

  await test.step('a house with rows of pens', async () => {
    await app.screen.locator('#tour-step-1-7').click()
    await expectRefusal(app, '请选择创建方式')
    await tapChip(app, '单个创建')
    await expectRefusal(app, '请输入栋舍名称')
    await app.field('栋舍名称：').fill('隔离舍')
    await app.choose('栋舍类型：', '混合舍')
    await tapChip(app, '排栏模式(1-1、1-2、2-1...)')
    await expectRefusal(app, '请添加排栏分布')

    await app.tap('增行')
    await app.field('第1行排号').fill('东2')
    await expect(app.field('第1行排号')).toHaveValue('2')
    await app.field('第1行栏数').fill('06')
    await app.expectToast('栏数为1~999之间整数')
    await app.field('第1行栏数').fill('6')
    await app.tap('批量增行')
    await app.field('添加排号数量').fill('3')
    await app.field('添加栏位数量').fill('10')
    await app.doubleTap(app.button('确定', app.popup))
    await expect(app.text('排号(共4行)')).toBeVisible()
    await expectRefusal(app, '排号存在重复项！')
    await app.tap('删除第2行')

    sandbox.faults.refuse('POST /api/house', '栋舍数已达上限', { times: 1 })
    await app.tap('保存')
    await expect(app.dialog).toContainText('栋舍数已达上限')
    await app.answerDialog()
    await app.doubleTap(app.button('保存'))
    await app.expectRoute(`${WORKBENCH}/house_manage/index`)
    const rowColumns = [
      { row: '2', columns: '6' },
      { row: '3', columns: '10' },
      { row: '4', columns: '10' },
    ]
    const house = { createMode: 'single', mode: '2', name: '隔离舍', type: '7', totalColumns: '', rowColumns }
    expect(bodies('POST /api/house')).toEqual([house, house])
  })

  await test.step('a batch with numbered pens', async () => {
    await app.tap('新增')
    await tapChip(app, '批量创建')
    await expectRefusal(app, '请输入栋舍数')
    await app.field('栋舍数：').fill('31')
    await expectRefusal(app, '栋舍数量为1~30之间的整数')
    await app.field('栋舍数：').fill('3')
    await app.choose('栋舍类型：', '混合舍')
    await tapChip(app, '栏号模式(1、2、3...)')
    await app.field('总栏数：').fill('2001')
    await expectRefusal(app, '总栏数为 1-2000 之间的整数')
    await app.field('总栏数：').fill('12')
    await app.tap('保存')
    await app.expectToast('保存成功')
    expect(bodies('POST /api/house/batch')).toEqual([
      { createMode: 'batch', mode: '1', name: '', count: '3', type: '7', totalColumns: 12, rowColumns: [] },
    ])
  })

  await test.step('a house with pigs in it stays', async () => {
    await app.tap('删除', app.rows.first())
    await app.answerDialog()
    await app.expectToast('栋舍内还有猪只，不能删除')
  })

  await app.tap('筛选')
  await app.choose('栋舍类型', '混合舍')
  await app.tap('取消')
  await expect(app.rows).toHaveText([/隔离舍.*总栏数：\s*26/, /1号/, /2号/, /3号.*总栏数：\s*12/])

  const stored = { ...breedingHerd(sandbox.world).houses.find(({ name }) => name === '隔离舍') }
  await app.text('隔离舍').click()
  await expect(app.screen.getByRole('row')).toHaveText(['排号栏数', '26', '310', '410'])
  await app.field('栋舍名称：').fill('引种隔离舍')
  await app.tap('保存')
  await app.tap('删除', app.row('混合舍2号'))
  await app.answerDialog()
  await app.expectToast('删除成功!')
  await expect(app.rows).toHaveText([/引种隔离舍/, /1号/, /3号/])
  expect(bodies(`PUT /api/house/${stored.id}`)).toEqual([{ ...stored, name: '引种隔离舍' }])

  await app.open('/production/pages/datas/hoghouse_count')
  for (const name of ['引种隔离舍', '混合舍3号']) await app.scrollUntil(app.row(name))
})

test('a search that is opened and dismissed leaves further pages filtered like the first', async ({
  app,
  sandbox,
}) => {
  const herd = breedingHerd(sandbox.world)
  for (let number = 1; number <= 25; number++) addHouse(herd, `隔离${number}舍`, 7, 4)
  await app.open(`${WORKBENCH}/house_manage/index`)
  await app.tap('筛选')
  await app.field('栋舍名称').fill('隔离')
  await app.tap('确定')
  await expect(app.rows.first()).toContainText('隔离1舍')

  await app.tap('筛选')
  await expect(app.field('栋舍名称')).toHaveValue('')
  await app.systemBack()
  await app.scrollUntil(app.row('隔离25舍'))
  expect(sandbox.requests('/house/list').at(-1)?.query).toMatchObject({ name: '隔离', page: '3' })
})

test('a house keeps the name that a colleague gives it while its type is being changed', async ({
  app,
  sandbox,
}) => {
  const house = breedingHerd(sandbox.world).houses[0]!
  await app.open(`${WORKBENCH}/house_manage/index`)
  await app.text(house.name).click()
  await app.choose('栋舍类型：', '混合舍')
  house.name = '隔离舍'
  await app.tap('保存')
  await expect(app.dialog).toContainText('记录内容已更新：栋舍名称')
  await app.answerDialog()
  await app.tap('保存')
  await app.expectToast('修改成功')
  expect(house).toMatchObject({ name: '隔离舍', type: 7 })
})
