import { minutesAgo } from '../../sandbox/core/helpers'
import { advance, endRun, startRun } from '../../sandbox/tower-pro/device'
import { AFTER_CLOSING, proTowerById } from '../../sandbox/tower-pro/towers'
import { expect, test } from '../support'
import { answer, lastSent, longPress, sent, tick } from '../tower/steps'
import { LIST, openDetail } from './steps'

test('a measurement asks for a ticket, which corrects the report', async ({ app, sandbox }) => {
  const tower = await openDetail(app, sandbox, 1102)
  await app.tap('余料测量')
  await expect(app.text('测量成功')).toBeVisible()
  expect(sent(sandbox, 'towerPro/measure/info').map(({ mode }) => mode)).toEqual([undefined, '', 'Manual'])
  await app.tap('测量')
  await expect(app.button('设备启动中')).toBeDisabled()
  advance(sandbox.world, tower)
  await expect(app.text('数据采集中…')).toBeVisible()
  advance(sandbox.world, tower)
  await expect(app.text(/请录入磅单/)).toBeVisible()

  await app.tap('录入磅单')
  await app.tap('磅单录入', app.rows.first())
  await app.tap('确定', app.popup)
  await app.expectToast('请输入榜单重量（T）')
  await app.type('磅单重', '012.509')
  sandbox.faults.refuse('updateBdCorrection', '磅单偏差过大', { times: 1 })
  await app.tap('确定', app.popup)
  await app.expectToast('磅单偏差过大')
  await app.doubleTap(app.button('确定', app.popup))
  await expect(app.rows.first()).toContainText('磅单重：12.50T')
  await expect(app.screen.locator('dl', { hasText: '今日加料' })).toContainText('12.50')
  const ticket = { bdWeight: '12.50', logId: String(tower.history[0]?.id) }
  expect(sent(sandbox, 'updateBdCorrection')).toEqual([ticket, ticket])

  await app.back()
  await app.expectRoute('/feed-tower-pro/pages/tower-detail/tower-detail')
})

test('the measurement after a lid has closed asks for the ticket until it is entered', async ({
  app,
  sandbox,
}) => {
  const tower = await openDetail(app, sandbox, 1101)
  startRun(sandbox.world, tower, AFTER_CLOSING)
  advance(sandbox.world, tower)
  advance(sandbox.world, tower)
  await app.tap('余料测量')
  await expect(app.text(/请录入磅单/)).toBeVisible()
  await expect(app.screen).toContainText(`${tower.history[0]?.surplus}T`)
  await app.tap('录入磅单')
  await app.tap('磅单录入', app.rows.first())
  await app.type('磅单重', '5.2')
  await app.tap('确定', app.popup)
  await expect(app.rows.first()).toContainText('磅单重：5.20T')

  await app.back()
  await app.tap('余料测量')
  await expect(app.text('关盖后测量')).toBeVisible()
  await expect(app.text(/请录入磅单/)).toHaveCount(0)
})

test('a run that somebody else started is stopped by its own number', async ({ app, sandbox }) => {
  const { world } = sandbox
  const tower = await openDetail(app, sandbox, 1101)
  startRun(world, tower, '手动')
  tower.runs.Manual.beginTime = minutesAgo(1)
  await app.tap('余料测量')
  await expect(app.button('设备启动中')).toBeVisible()
  await expect.poll(sandbox.broker.topics).toContain(`towerPro/${tower.deviceNo}/REFRESH`)
  endRun(world, tower, 'cancel', '主动取消')
  startRun(world, tower, '手动')
  advance(world, tower)
  sandbox.faults.refuse('towerPro/measure/info', '网关繁忙', { times: 1 })
  await app.tap('停止')
  await answer(app, '网关繁忙')
  await app.tap('停止')
  await expect(app.text('测量已取消')).toBeVisible()
})

test('a calibration is cancelled, and then runs to its end', async ({ app, sandbox }) => {
  const tower = await openDetail(app, sandbox, 1104)
  await app.tap('未校准')
  await app.tap('校准')
  await app.tap('取消')
  await app.tap('校准')
  await expect(app.button('取消')).toBeVisible()
  expect(lastSent(sandbox, 'stop/average')?.body).toMatchObject({
    deviceNo: tower.deviceNo,
    initId: expect.any(String),
  })
  advance(sandbox.world, tower)
  advance(sandbox.world, tower)
  await expect(app.text('已校准')).toBeVisible()
  await app.tap('模板点云')
  await expect.poll(() => app.query().url).toContain(`towerProId=1104&logId=${tower.runs.Init.meshId}`)
})

test('a tower takes its feed from its transfer towers', async ({ app, sandbox }) => {
  await openDetail(app, sandbox, 1103)
  await app.tap('基础信息')
  await app.tap('编辑')
  const ownFeed = await app.field('初始饲料').innerText()
  await app.field('关联中转料塔').click()
  await tick(app, '中转备用塔').click()
  await app.expectToast('该中转料塔饲料密度为空，请完善后重试')
  for (const name of ['中转1号塔', '中转2号塔', '中转3号塔']) await tick(app, name).click()
  await app.expectToast('不能选择不同名称的饲料密度')
  await app.tap('提交')
  await expect(app.field('初始饲料')).toHaveText('妊娠母猪料 500.50kg/m³')
  await expect(app.field('初始饲料')).toBeDisabled()
  // Had they been linked by mistake, the tower would still have its own feed.
  for (const name of ['中转1号塔', '中转2号塔']) await app.tap(`移除${name}`)
  await expect(app.field('初始饲料')).toHaveText(ownFeed)
  await app.field('关联中转料塔').click()
  for (const name of ['中转1号塔', '中转2号塔']) await tick(app, name).click()
  await app.tap('提交')
  await app.doubleTap(app.button('保存'))
  await expect(app.text('妊娠母猪料500.5kg/m³')).toBeVisible()
  expect(sent(sandbox, 'POST /api/towerPro/save')).toMatchObject([
    { id: 1103, towerProId: '1109,1110', feedTypeId: 1, density: '500.50', warning: 20 },
  ])

  await app.tap('编辑')
  await app.field('关联栋舍').click()
  await tick(app, '中转料塔').click()
  await app.tap('保存')
  await expect(app.field('关联中转料塔')).toBeHidden()
  await expect(app.field('初始饲料')).toHaveText('妊娠母猪料 500.5kg/m³')
  await app.field('初始饲料').click()
  await app.text('保育前期料').click()
  await app.field('关联栋舍').click()
  await app.tap('保存')
  await expect(app.field('初始饲料')).toHaveText('保育前期料 580kg/m³')
  await app.tap('保存')
  await expect
    .poll(() => lastSent(sandbox, 'POST /api/towerPro/save')?.body)
    .toMatchObject({ houseIds: 'ZZLT', towerProId: '', density: '580' })
})

test('the radar is set up, and without a push rod there is no lid to work', async ({ app, sandbox }) => {
  const tower = await openDetail(app, sandbox, 1101)
  await app.tap('基础信息')
  await app.tap('添加时间点')
  await expect(app.text('长按时间点可删除')).toBeVisible()
  await longPress(app, app.button(/时间点4/))
  await answer(app, '确定要删除时间点4 21:00 的定时测量任务吗？')
  await app.expectToast('删除成功')
  await app.screen.getByRole('switch').click()
  await expect(app.screen.getByRole('switch')).not.toBeChecked()

  await app.tap('解绑设备')
  const other = proTowerById(sandbox.world, 1102)
  ;[tower.deviceNo, other.deviceNo] = [other.deviceNo, tower.deviceNo]
  await app.tap('确定解绑', app.popup)
  await app.expectToast('内容已更新，请再点一次')
  expect(sent(sandbox, 'POST /api/towerPro/unbind')).toEqual([])
  await app.tap('解绑设备')
  await app.tap('确定解绑', app.popup)
  await expect(app.button(/您还没有绑定设备/)).toBeVisible()
  await expect(app.button('开关盖')).toBeHidden()
})

test('linking houses from the list takes the right to change settings', async ({ app }) => {
  const account = app.account()
  account.permissions = account.permissions.filter((code) => code !== 'sk_tower_base_info_setting')
  await app.open(LIST)
  await app.scrollUntil(app.button('未关联'))
  await app.tap('未关联')
  await app.expectToast('您暂无权限')
})

test('the list links houses, measures all, and leads to the stock and the workbench', async ({
  app,
  sandbox,
}) => {
  const tower = Object.assign(proTowerById(sandbox.world, 1107), { transferIds: [1109] })
  await app.open(LIST)
  await app.scrollUntil(app.button('未关联'))
  await app.tap('未关联')
  await app.rows.first().getByRole('checkbox').click()
  await app.tap('保存')
  await expect.poll(() => tower.houses.length).toBe(1)
  expect(sent(sandbox, 'POST /api/towerPro/save')).toMatchObject([
    { name: tower.name, towerProId: '1109', density: 650 },
  ])

  await app.open(LIST)
  await app.tap('一键测量')
  await answer(app, '确定要全部测量吗？')
  await expect(app.popup).toContainText('启动10个')
  await app.tap('关闭', app.popup)
  await expect(app.row('东区妊娠1号塔')).toContainText('测量中')

  await app.tap('详情')
  await app.tap(/哺乳母猪料/)
  await expect(app.text('东区分娩1号塔')).toBeVisible()
  await app.back()
  await app.tap('工作台')
  await app.tap('定时测量')
  await expect.poll(() => sandbox.requests('GET /api/device_timers/towerPro').length).toBe(1)
})
