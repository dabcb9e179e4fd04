import { herdOf } from '../../sandbox/production/herd/index'
import { setOnline } from '../../sandbox/tower/radar'
import { feedTypes, linkHouses, towerById } from '../../sandbox/tower/towers'
import { expect, test } from '../support'
import { sent, tick } from './steps'

test('a tower is edited, its radar commanded, rebooted and unbound', async ({ app, sandbox }) => {
  const { world } = sandbox
  const tower = towerById(world, 101)
  await app.open('/tower/pages/tower/tower')
  // The push that answers the list would reload the detail, and run into the outage below.
  await expect.poll(() => sandbox.requests('/tower/refreshTowerData')).toHaveLength(1)
  await app.tap('妊娠1号塔')
  await expect(app.field('设备状态')).toHaveText('待机')

  await test.step('the retry after an outage brings the radar and the times too', async () => {
    const reconnect = sandbox.faults.refuse(/tower\/(detail|device\/detail|times)$/, '网关超时')
    await app.tap('基础信息')
    await expect.poll(() => sandbox.requests(/tower\/(device\/detail|times)$/)).toHaveLength(2)
    await expect(app.button('点击刷新')).toBeVisible()
    reconnect()
    await app.tap('点击刷新')
    await expect(app.text('料塔雷达-0101')).toBeVisible()
  })

  await test.step('the edit page', async () => {
    await app.tap('编辑')
    await app.field('料塔名称').fill('')
    await app.tap('保存')
    await expect(app.dialog).toContainText('请输入料塔名称')
    await app.answerDialog()
    await app.field('料塔名称').fill('A&B#1')
    await app.field('料塔规格（T）').fill('101')
    await app.expectToast('请输入0-100的整数')
    await app.type('料塔规格（T）', '12.50')
    await app.screen.locator('.van-slider').click()

    await app.field('初始饲料').click()
    await app.tap('新增')
    await app.field(/名称/).fill('教槽料')
    await app.field(/饲料密度/).fill('560')
    await app.tap('保存')
    await app.field('教槽料').click()
    await expect(app.field('初始饲料')).toHaveText('教槽料 560kg/m³')
    await app.field('初始饲料').click()
    await app.tap('编辑', app.row('教槽料'))
    await app.field(/饲料密度/).fill('570')
    await app.tap('保存')
    await app.back()
    await expect(app.field('初始饲料')).toHaveText('教槽料 570kg/m³')

    await app.field('关联栋舍').click()
    await expect(tick(app, '妊娠一舍')).toBeChecked()
    await app.scrollUntil(tick(app, '后备一舍'))
    await tick(app, '后备一舍').click()
    await app.tap('保存')

    sandbox.faults.refuse('/api/tower/save', '料塔名称已存在', { times: 1 })
    await app.tap('保存')
    await expect(app.dialog).toContainText('料塔名称已存在')
    await app.answerDialog()
    await app.doubleTap(app.button('保存'))
    await app.tap('编辑')
    await expect(app.field('料塔名称')).toHaveValue('A&B#1')
    await app.back()
    await expect(app.text('妊娠一舍,后备一舍')).toBeVisible()
    await expect(app.text('教槽料 570kg/m³')).toBeVisible()
    await expect(app.text('A&B#1')).toBeVisible()
    const feed = feedTypes(world).find(({ name }) => name === '教槽料')
    expect(sent(sandbox, '/api/tower/save').slice(1)).toEqual([
      {
        id: 101,
        name: 'A&B#1',
        capacity: '12.5',
        warning: 50,
        dataStatus: 1,
        density: 570_000,
        feedType: '教槽料',
        feedTypeId: feed?.id,
        houseIds: tower.houses.map(({ id }) => id).join(','),
      },
    ])
  })

  await test.step('commands and daily times', async () => {
    for (const label of ['扫灰', '停止扫灰', '查找设备', '停止查找设备']) await app.tap(label)
    await expect(app.button('查找设备')).toBeVisible()
    for (const path of ['/api/tower/cleanDust', '/api/tower/findDeviceBySound'])
      expect(sent(sandbox, path).map(({ enable }) => enable)).toEqual(['ON', 'OFF'])

    await app.tap(/时间点1/)
    await app.popup.getByText('07时').click()
    // Coming back from the lock screen reads the times again.
    const reads = sandbox.requests(/tower\/times$/).length
    await app.phone.lock()
    await app.phone.unlock()
    await expect.poll(() => sandbox.requests(/tower\/times$/).length).toBeGreaterThan(reads)
    await app.tap('确定', app.popup)
    await expect(app.button(/时间点1/)).toContainText('07:00')
    expect(tower.taskTimes[0]?.triggerTime).toBe('07:00')
  })

  await test.step('reboot and unbind', async () => {
    await app.tap('重启设备')
    await app.tap('下次再说', app.popup)
    await app.tap('重启设备')
    world.speed = 0.001
    await app.tap('立即重启', app.popup)
    await expect(app.button('解绑设备')).toBeDisabled()
    expect(sent(sandbox, '/api/tower/reboot')).toEqual([{ deviceNo: 'LT26000101' }])
    setOnline(world, tower, true)
    await app.tap('解绑设备')
    await app.tap('确定解绑', app.popup)
    await expect(app.button('您还没有绑定设备，快去绑定吧！')).toBeVisible()
    await app.back()
    await expect(app.button('未绑定', app.row('A&B#1'))).toBeVisible()
  })
})

test('a chosen house on a page that was never shown is kept', async ({ app, sandbox }) => {
  const { houses } = herdOf({ world: sandbox.world, farmId: 1 })
  for (let number = 1; number <= 60; number++)
    houses.push({ ...houses[0]!, id: 5000 + number, name: `扩建${number}舍` })
  linkHouses(sandbox.world, towerById(sandbox.world, 101), '5060')
  await app.open('/tower/pages/tower-detail/edit-info', { query: { id: 101 } })
  await app.field('关联栋舍').click()
  await tick(app, '配种一舍').click()
  await app.tap('保存')
  await expect(app.field('关联栋舍')).toHaveText('扩建60舍,配种一舍')

  await app.field('关联栋舍').click()
  for (const name of ['配种二舍', '妊娠一舍', '妊娠二舍']) await tick(app, name).click()
  await app.back()
  await expect(app.dialog).toContainText('您有未保存的数据')
  await app.answerDialog('取消')
  await app.tap('保存')
  await expect(app.field('关联栋舍')).toHaveText('扩建60舍,配种一舍,配种二舍,妊娠一舍,妊娠二舍')
})

test("the customer firm's alert switch moves only when the platform agrees", async ({ app, sandbox }) => {
  await app.open('/tower/pages/tower-detail/basic-info?towerId=401', { as: 'partner' })
  const alerts = app.screen.getByRole('switch')
  sandbox.faults.refuse('/api/tower/enable', '未配置钉钉群', { times: 1 })
  await alerts.click()
  await app.expectToast('未配置钉钉群')
  await expect(alerts).not.toBeChecked()
  await alerts.click()
  await expect(alerts).toBeChecked()
  expect(sandbox.requests('/api/tower/enable').at(-1)?.body).toEqual({ towerId: '401', enable: 'ON' })
})
