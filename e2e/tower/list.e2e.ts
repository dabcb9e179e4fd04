import { FARM } from '../../sandbox/accounts/directory'
import { now, times } from '../../sandbox/core/helpers'
import { sendRefresh, setOnline } from '../../sandbox/tower/radar'
import { seedTower, tonnes, towerById, towers } from '../../sandbox/tower/towers'
import { expect, test } from '../support'

const LIST = '/tower/pages/tower/tower'
type Posted = { id: number; tab: string; residualPercentage: number }[]

test('the list follows its towers, searches, deletes, and leaves no topic behind', async ({
  app,
  sandbox,
}) => {
  const { world, broker } = sandbox
  const posts = () => sandbox.requests<Posted>('/api/tower/refreshTowerData').map(({ body }) => body)
  const first = app.row('妊娠1号塔')
  await app.page.clock.install()
  await app.open(LIST)

  await test.step('the page is posted, and pushes change its cells', async () => {
    await expect(first).toContainText('76%')
    await expect(app.row('妊娠2号塔')).toContainText('余料不足')
    await expect.poll(() => posts()[0]?.map(({ tab }) => tab)).toEqual(times(10, () => 'Normal'))
    await expect.poll(broker.topics).toContain('$SYS/brokers/sandbox/clients/LT26000101/disconnected')
    world.publish('/tower/LT26000101/REFRESH', { tab: 'MeasureIn', schedule: 35, residualPercentage: 61 })
    await expect(first).toContainText(/61%\s*35%\s*测量中/)
    await expect(first).not.toContainText('在线')

    const measured = towerById(world, 105)
    const stock = app.page.getByRole('meter', { name: '当前余料' })
    const before = parseFloat(await stock.innerText())
    const [{ surplus = 0 } = {}] = measured.history
    measured.history.unshift({ id: world.nextId(), time: now(), change: 2 - surplus, surplus: 2 })
    sendRefresh(world, measured)
    await expect(stock).toContainText(String(tonnes(before - surplus + 2)))

    setOnline(world, towerById(world, 101), false)
    await expect(first).toContainText('离线')
    expect(posts().at(-1)).toMatchObject([{ id: 101, residualPercentage: 61 }])
  })

  await test.step('layout, paging and search', async () => {
    await app.tap('切换布局')
    await expect(first).toContainText(/名称：妊娠1号塔\s*网络状态：离线/)
    await app.scrollUntil(app.row('公猪站料塔'))
    await expect.poll(broker.topics).toContain('/tower/LT26000114/REFRESH')
    await app.field('料塔名字').fill('不存在')
    await app.field('料塔名字').press('Enter')
    await expect(app.text('暂无数据')).toBeVisible()
    await app.field('料塔名字').fill('保育')
    await app.field('料塔名字').press('Enter')
    await expect(app.rows).toHaveCount(2)
    await expect.poll(() => broker.topics().length).toBe(8)
  })

  await test.step('a press of three seconds deletes', async () => {
    await app.button('保育2号塔').dispatchEvent('pointerdown')
    await app.button('保育2号塔').dispatchEvent('pointerup')
    await app.page.clock.fastForward(3000)
    await expect(app.dialog).toBeHidden()
    await app.button('保育1号塔').dispatchEvent('pointerdown')
    await app.page.clock.fastForward(3000)
    await expect(app.dialog).toContainText('确定要删除吗?')
    await app.answerDialog()
    await expect(app.rows).toHaveText([/保育2号塔/])
    expect(sandbox.requests('/api/tower/del').map(({ body }) => body)).toEqual([{ towerId: '105' }])
    await app.tap('清除')
    await expect(first).toBeVisible()
  })

  await app.back()
  await expect.poll(broker.topics).toEqual([])
})

test('measuring all, linking houses, and the pages beside the list', async ({ app, sandbox }) => {
  for (const tower of towers(sandbox.world)) tower.stallsAt = 0
  await app.open(LIST)

  await app.tap('未关联')
  for (const name of ['中转料塔', '育肥一舍', '配种一舍'])
    await app.screen.getByRole('checkbox', { name }).click()
  sandbox.faults.refuse('/api/tower/associationHouse', '栋舍已停用', { times: 1 })
  await app.tap('保存')
  await app.expectToast('栋舍已停用')
  await app.tap('保存')
  await expect(app.row('育肥1号塔')).toContainText('更新时间')

  sandbox.faults.refuse('/api/tower/startAll', '平台繁忙', { times: 1 })
  for (const outcome of [app.toast.getByText('平台繁忙'), app.popup]) {
    await app.tap('一键测量')
    await app.answerDialog()
    await expect(outcome).toBeVisible()
  }
  await expect(app.popup).toContainText(/启动11个\s*失败3个.*保育2号塔\s*设备已离线/s)
  await app.tap('关闭', app.popup)
  await expect(app.row('妊娠1号塔')).toContainText('测量中')

  await app.tap('详情')
  await expect(app.text('共6项')).toBeVisible()
  await app.back()
  await app.tap('信息卡')
  await app.field('料塔名称').fill('育肥1')
  await app.field('料塔名称').press('Enter')
  await expect(app.rows).toHaveText([/关联栋舍：\s*育肥一舍,配种一舍.*育肥中猪料\/650kg\/m³/s])

  await app.open('/tower/pages/tower/measure-result')
  await app.tap('重置设备')
  await app.answerDialog()
  await expect(app.text('暂无数据')).toBeVisible()
  await expect(app.button('重置设备')).toBeHidden()
})

test('a worker is shown no menu, and is refused what he has no code for', async ({ app }) => {
  await app.open(LIST, { as: 'worker' })
  await app.tap('未关联')
  await app.expectToast('您暂无权限')
  await expect(app.screen.getByRole('navigation')).toHaveCount(0)
  await app.tap('妊娠1号塔')
  await app.text('余料体积').click()
  await app.expectToast('您未分配添加设备权限，请联系管理员！')
  await app.tap('基础信息')
  await expect(app.text('设备名称')).toBeVisible()
  await expect(app.screen.getByRole('button')).toHaveText(['', '其他'])
})

test('among 200 towers a message redraws only its own cell', async ({ app, sandbox }) => {
  const { world } = sandbox
  const many = times(200, (index) => ({
    ...seedTower(world, FARM.breeding, 0, 1000 + index),
    name: `${index + 1}号塔`,
  }))
  towers(world).splice(0, Infinity, ...many)
  await app.open(LIST)
  await app.scrollUntil(app.row('200号塔'))
  await expect.poll(() => sandbox.broker.topics().length).toBe(800)
  expect(await app.rows.count()).toBeLessThan(30)

  const touched = await app.screen.evaluateHandle((screen) => {
    const names = new Set<string | null | undefined>()
    const cellOf = (node: Node) => (node instanceof Element ? node : node.parentElement)?.closest('article')
    new MutationObserver((changes) =>
      changes.forEach(({ target }) => names.add(cellOf(target)?.querySelector('h3')?.textContent)),
    ).observe(screen, { subtree: true, childList: true, characterData: true })
    return names
  })
  many[199]!.online = false
  for (const tower of many) sendRefresh(world, tower)
  await expect(app.row('200号塔')).toContainText('离线')
  expect(await touched.evaluate((names) => [...names])).toEqual(['200号塔'])
})

test('a read behind the list that fails leaves its cards, which stay live', async ({ app, sandbox }) => {
  const first = app.row('妊娠1号塔')
  await app.open(LIST)
  await expect.poll(sandbox.broker.topics).toContain('/tower/LT26000101/REFRESH')
  const recover = sandbox.faults.refuse('/api/tower/listNew', '网关超时')
  await app.page.evaluate(() => window.lab.refreshList.emit())
  await expect(app.text('内容可能不是最新的')).toBeVisible()
  sandbox.world.publish('/tower/LT26000101/REFRESH', {
    tab: 'MeasureIn',
    schedule: 35,
    residualPercentage: 61,
  })
  await expect(first).toContainText('61%')
  recover()
  await app.tap('点击刷新')
  await expect(app.text('内容可能不是最新的')).toBeHidden()
  await expect(first).toContainText('76%')
})
