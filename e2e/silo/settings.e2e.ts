import { expect, test } from '../support'
import { answer, lastSent, LIST, longPress, sent } from './steps'

test('a raw material is added and picked, and the silo is set up and unbound', async ({ app, sandbox }) => {
  await app.open(LIST)
  await app.tap('豆粕1号仓')
  await app.tap('原料容重')
  await app.tap('新增')
  await app.type('原料名称', '高粱')
  await app.tap('保存')
  await answer(app, '请输入原料容重')
  await app.type('原料容重（kg/m³）', '650.5')
  await app.tap('保存')
  await app.scrollUntil(app.text('650.5kg/m³'))
  expect(lastSent(sandbox, '/api/granary/feedType/save')?.query).toEqual({ name: '高粱', density: '650.5' })
  await app.back()

  await app.tap('基础信息')
  await app.tap('编辑')
  await app.tap('初始原料')
  await app.scrollUntil(app.row('高粱'))
  await app.screen.getByRole('radio', { name: '高粱' }).click()
  await app.tap('保存')
  await app.expectRoute('/feed-silo/pages/basic-info/basic-info')
  await expect(app.text('高粱 650.5kg/m³')).toBeVisible()
  expect(sent(sandbox, '/api/granary/save')).toEqual([
    {
      id: 2103,
      name: '豆粕1号仓',
      warning: 20,
      feedTypeId: expect.any(Number),
      feedType: '高粱',
      density: 650.5,
    },
  ])

  await test.step('the stock takes a number only', async () => {
    await app.tap('录入')
    await app.type('库存量', 'abc', app.popup)
    await app.tap('确定', app.popup)
    await app.expectToast('请输入库存量(T)')
    await app.type('库存量', '12.345', app.popup)
    await app.tap('确定', app.popup)
    await expect(app.text(/^\s*12.34T/)).toBeVisible()
  })

  const heating = app.screen.getByRole('switch')
  await app.doubleTap(heating)
  await expect(heating).toBeChecked()
  expect(sent(sandbox, '/api/granary/saveHotModule')).toEqual([{ towerId: '2103', hotModule: '1' }])

  await app.tap('添加时间点')
  await app.tap(/时间点3/)
  await app.popup.getByText('21时').dispatchEvent('click')
  await app.tap('确定', app.popup)
  await app.expectToast('修改成功')
  await expect(app.button(/时间点3/)).toContainText('21:00')
  await longPress(app, app.button(/时间点3/))
  await answer(app, '确定要删除时间点3的定时测量任务吗？')
  await expect(app.button(/时间点3/)).toBeHidden()

  await app.tap('解绑设备')
  await app.tap('确定解绑', app.popup)
  await expect(app.text('您还没有绑定设备')).toBeVisible()
  const readsOfTimes = sent(sandbox, 'granary/times').length
  await app.tap('基础信息')
  await expect(app.text('暂未绑定')).toBeVisible()
  expect(sent(sandbox, 'granary/times')).toHaveLength(readsOfTimes)
  await app.back()
  await app.tap('库存测量')
  await expect(app.button('去绑定')).toBeVisible()
})

test('whoever may pick a raw material may change them too', async ({ app }) => {
  const account = app.account()
  account.permissions = account.permissions.filter((code) => code !== 'dr_granary_feed_density')
  await app.open('/feed-silo/pages/basic-info/edit-info', { query: { id: 2101 } })
  await app.tap('初始原料')
  await app.tap('删除', app.rows.first())
  await expect(app.dialog).toContainText('确认删除？')
  await app.answerDialog('取消')
  await app.screen.getByRole('radio', { name: '豆粕' }).click()
  await expect(app.button('初始原料')).toHaveText('豆粕 590kg/m³')
})
