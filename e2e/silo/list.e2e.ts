import { daysAgo } from '../../sandbox/core/helpers'
import { sendRefresh, setOnline } from '../../sandbox/silo/radar'
import { siloById } from '../../sandbox/silo/silos'
import { allowSearch, setUpDevice } from '../installation/steps'
import { expect, test } from '../support'
import { answer, LIST, longPress, sent, swapFirstTwo } from './steps'

test('the list shows two days, follows pushes, searches and deletes', async ({ app, sandbox }) => {
  const silo = siloById(sandbox.world, 2101)
  const row = app.row('玉米1号仓')
  await app.open(LIST)
  await expect(app.text(`${daysAgo(0)}库存`)).toBeInViewport()
  await expect.poll(() => sent(sandbox, '/api/granary/refreshGranaryData')[0]).toHaveLength(9)

  silo.history[0]!.surplus = 30.5
  sendRefresh(sandbox.world, silo)
  await expect(row).toContainText(/库存：\s*30.5T\s*余料不足/)
  setOnline(sandbox.world, silo, false)
  await expect(row).toContainText('离线')
  expect(sent(sandbox, '/api/granary/refreshGranaryData')).toContainEqual([
    expect.objectContaining({ id: 2101, residualWeight: 30.5 }),
  ])

  await app.swipe(app.screen.getByRole('meter').last(), { x: 250 })
  await expect(app.text(`${daysAgo(1)}库存`)).toBeInViewport({ ratio: 1 })
  await app.button('详情').first().click()
  await expect(app.text(`日期：${daysAgo(1)}`)).toBeVisible()
  await expect(app.screen.getByRole('row')).toHaveCount(6)
  await app.back()

  await app.type('筒仓名称', '麸皮')
  await app.page.keyboard.press('Enter')
  await expect(app.rows).toHaveCount(1)
  await longPress(app, app.button('麸皮仓'))
  await answer(app, '确定要删除吗？')
  await app.expectToast('删除成功')
  await expect(app.text('暂无数据')).toBeVisible()

  await app.tap('信息卡')
  await expect(app.rows.first()).toContainText(/空仓后累计入库：\s*[\d.]+T/)
})

for (const [list, key, ids] of [
  [LIST, 'granary', [2102, 2101]],
  ['/tower/pages/tower/tower', 'tower', [102, 101]],
  ['/feed-tower-pro/pages/feed-tower/feed-tower', 'towerPro', [1102, 1101]],
] as const)
  test(`the ${key} list is reordered by dragging`, async ({ app, sandbox }) => {
    const path = `/api/${key}/saveOrderNum`
    await app.open(list)
    await app.tap('排序')
    await swapFirstTwo(app)
    sandbox.faults.answer(path, '<html>Bad Gateway</html>', { times: 1 })
    await app.tap('保存')
    await app.expectToast('系统异常')
    await app.doubleTap(app.button('保存'))
    await app.expectRoute(list)
    await expect(app.rows.first()).toContainText('2号')
    expect(sent(sandbox, path).map((order) => Object.values(order).slice(0, 2))).toEqual([ids, ids])
  })

test('a silo is bound from its badge, and the home grid counts it', async ({ app, sandbox, page }) => {
  await page.clock.install()
  const tile = app.button(/^筒仓/)
  await app.open()
  await expect(tile).toContainText(/11\D+9|9\D+11/)
  await tile.click()
  await app.scrollUntil(app.button('未绑定'))
  await app.tap('未绑定')
  await app.tap('确定')
  await allowSearch(app)
  await setUpDevice(app, 'G_QV_9021')
  await app.tap('完成')
  await app.expectRoute(LIST)
  await app.scrollUntil(app.row('备用筒仓'))
  await expect(app.row('备用筒仓')).toContainText(/在线.*未校准/)

  await test.step('going back from a badge’s read opens nothing', async () => {
    const release = sandbox.faults.hold('/api/granary/detail')
    await app.tap('未校准', app.row('备用筒仓'))
    await expect(app.waiting).toBeVisible()
    await app.systemBack()
    await app.expectRoute('/pages/index/index')
    const answered = page.waitForResponse(/granary\/detail/)
    release()
    await answered
  })
  await expect(tile).toContainText(/11\D+10|10\D+11/)
  await app.expectRoute('/pages/index/index')
})

test('the workbench filters faults, switches a time point and changes the farm', async ({ app, sandbox }) => {
  await app.open(LIST)
  await app.tap('工作台')
  await app.tap('故障预警')
  await app.tap('筛选')
  await app.tap('结束日期', app.popup)
  await app.expectToast('请选择开始日期')
  await app.type('筒仓', '玉米', app.popup)
  sandbox.faults.refuse('/api/deviceErrorMsg/page', '服务繁忙', { times: 1 })
  await app.tap('确定', app.popup)
  await app.tap('点击刷新')
  await expect
    .poll(() => sent(sandbox, '/api/deviceErrorMsg/page').at(-1))
    .toEqual({ name: '玉米', pageNum: 1, pageSize: 10, deviceType: 'GRANARY' })
  await app.back()

  await app.tap('定时测量')
  await app.screen.getByRole('switch', { name: '时间点3' }).click()
  await answer(app, '确定要启用时间点3 20:00 的定时测量任务吗？')
  await app.expectToast('启用成功')
  await app.back()

  await app.tap('筒仓总览')
  await app
    .button(/在线设备\/总设备/)
    .first()
    .click()
  await answer(app, '确定要切换猪场吗？')
  await app.expectToast('已在当前猪场')
  await app
    .button(/在线设备\/总设备/)
    .nth(1)
    .click()
  await app.answerDialog()
  await app.expectRoute('/feed-silo/pages/workbench/workbench')
  await app.back()
  await expect(app.rows).toHaveCount(4)
})
