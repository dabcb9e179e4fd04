import { FARM } from '../../sandbox/accounts/directory'
import { timersOf } from '../../sandbox/feeder/feeding.handlers'
import { expect, test, type App } from '../support'
import { acknowledge, bodies, setShare, setTime, timeRow } from './steps'

const HOME = '/feeder/pages/home/feeder-brith-page'
const tick = (app: App, pen: string) =>
  app.screen.getByRole('checkbox', { name: new RegExp(`栏位：\\s*${pen}\\b`) })

test('two feeders are fed by hand, and the history has a result for each', async ({ app, sandbox }) => {
  await app.open(HOME)
  await app.tap('手动下料')
  await app.type('饲喂量（g）', '45000')
  await expect(app.button('确定')).toBeDisabled()
  await app.tap('栏位选择')
  const place = await app.rows.first().boundingBox()
  await tick(app, 'A-2').click()
  await app.doubleTap(app.text('26001101'))
  // The next tap must not meet another row.
  expect(await app.rows.first().boundingBox()).toEqual(place)
  await tick(app, 'A-3').click()
  await app.back()
  await expect(app.dialog).toContainText('您有未保存的数据')
  await app.answerDialog('取消')
  await tick(app, 'A-3').click()
  await app.tap('确定')
  await expect(app.field('栏位选择')).toHaveText('分娩一舍 2个')
  await app.tap('确定')
  await acknowledge(app, '饲喂量不能超过4500')
  await app.type('饲喂量（g）', '1500')
  await app.doubleTap(app.button('确定'))
  await app.expectRoute(HOME)
  expect(bodies(sandbox, 'manual_blank')).toMatchObject([
    { feedWeight: '1500', waterWeight: 0, deviceId: [1102, 1101] },
  ])

  await app.tap('手动下料')
  await app.tap('历史记录')
  await expect(app.rows.first()).toContainText(/分娩一舍.*：2.*：1500/)
  await app.rows.first().click()
  await expect(app.rows).toHaveText([/26001102\s*下料成功\s*1500g/, /26001101\s*下料成功\s*1500g/])
})

test('the customer firm’s choice is of one house, and outlasts a search, a look at another and reopening', async ({
  app,
  sandbox,
}) => {
  await app.open('/feeder/pages/brith-manual-feeding/brith-manual-feeding', { as: 'partner' })
  sandbox.faults.refuse('qz_lists', '服务繁忙', { times: 1 })
  await app.tap('栏位选择')
  await app.tap('点击刷新')
  await tick(app, 'A-2').click()
  await app.type('栏位', 'B-1')
  await app.tap('搜索')
  await expect(app.rows).toHaveCount(1)
  const all = app.screen.getByRole('checkbox', { name: '全选' })
  await all.click()
  await expect(app.screen.getByRole('button', { name: /^移除/ })).toHaveText(['A-2', 'B-1'])
  await all.click()
  await app.type('栏位', 'A-2')
  await app.tap('搜索')
  await expect(app.rows).toHaveCount(1)
  await expect(tick(app, 'A-2')).toBeChecked()
  await app.choose('切换栋舍', '分娩二舍')
  await expect(tick(app, 'A-2')).not.toBeChecked()
  await app.choose('切换栋舍', '分娩一舍')
  await expect(tick(app, 'A-2')).toBeChecked()
  await app.tap('确定')
  await expect(app.field('栏位选择')).toHaveText('分娩一舍 1个')

  await app.tap('栏位选择')
  await expect(tick(app, 'A-2')).toBeChecked()
  await all.click()
  await app.back()
  await acknowledge(app, '您有未保存的数据')
  await app.tap('栏位选择')
  await expect(tick(app, 'A-2')).toBeChecked()
  await app.choose('切换栋舍', '分娩二舍')
  await tick(app, 'A-1').click()
  await tick(app, 'A-2').click()
  await tick(app, 'A-3').click()
  await app.tap('确定')
  await expect(app.field('栏位选择')).toHaveText('分娩二舍 3个')
  await app.systemBack()
  await expect(app.dialog).toContainText('您有未保存的数据')
  await app.answerDialog('取消')
  await app.type('饲喂量（g）', '12.5')
  sandbox.faults.refuse('manual_blank', '主机运行中')
  await app.tap('确定')
  await app.expectToast('主机运行中')
  await expect(app.field('饲喂量（g）')).toHaveValue('12')
  expect(bodies(sandbox, 'manual_blank')[0]?.deviceId).toHaveLength(3)
})

test('feeding times are saved as a whole', async ({ app, sandbox }) => {
  await app.open(HOME)
  sandbox.faults.refuse('house/list', '服务繁忙', { times: 1 })
  await app.tap('定时下料')
  await app.tap('点击刷新')
  const [first, second, third] = [timeRow(app.screen, 1), timeRow(app.screen, 2), timeRow(app.screen, 3)]
  await setShare(app, first, '60')
  await app.tap('切换栋舍')
  await expect(app.dialog).toContainText('更换栋舍将丢弃未保存的修改')
  await app.answerDialog('取消')
  await app.tap('保存')
  await acknowledge(app, '开启状态下累计饲喂比例不等于100%')
  await setShare(app, second, '40')
  await app.doubleTap(app.button('添加饲喂时间'))
  await setTime(app, app.button('饲喂时间', third), '07:39')
  await acknowledge(app, '饲喂时间之间最少间隔40分钟')
  await app.tap('保存')
  await app.expectToast('请设置饲喂时间！')
  await setTime(app, app.button('饲喂时间', third), '07:40')
  await setShare(app, third, '12.5')
  const answerReload = sandbox.faults.hold('/api/feeder_timers_v1/feeder')
  // The read before the save is not held up.
  sandbox.faults.hold('/api/feeder_timers_v1/feeder')()
  await app.tap('保存')
  await expect(app.dialog).toContainText('成功')
  await expect(app.text('以上修改尚未保存')).toBeHidden({ timeout: 2000 })
  answerReload()
  await acknowledge(app, '成功')

  await app.tap('删除', second)
  await acknowledge(app, '确定要删除饲喂时间 16:30 的定时下料任务吗？')
  await setShare(app, first, '100')
  await app.tap('保存')
  await acknowledge(app, '成功')
  expect(bodies(sandbox, 'unified_sub')).toMatchObject([
    [
      { id: 1, feedPercentage: '60' },
      { id: 2, feedPercentage: '40' },
      { id: '', timers: '07:40', enable: false },
    ],
    [{ id: 1, feedPercentage: '100' }, { id: expect.any(Number) }, { id: 2, enable: false, type: 0 }],
  ])
  await app.back()
  await app.tap('定时下料')
  await expect(app.screen.getByRole('group')).toHaveText([/07:00\s*100%/, /07:40\s*12.5%/])

  await first.getByRole('switch').click()
  await acknowledge(app, '确定要关闭饲喂时间 07:00 的定时下料任务吗?')
  sandbox.faults.refuse('unified_sub', '主机已离线')
  await app.tap('保存')
  await acknowledge(app, '主机已离线')
})

test('saving again after a lost answer creates no feeding time twice', async ({ app, sandbox }) => {
  await app.open(HOME)
  await app.tap('定时下料')
  await app.tap('删除', timeRow(app.screen, 2))
  await app.answerDialog()
  await setShare(app, timeRow(app.screen, 1), '100')
  await app.tap('添加饲喂时间')
  const added = timeRow(app.screen, 2)
  await setTime(app, app.button('饲喂时间', added), '12:00')
  await setShare(app, added, '10')
  const handleNow = sandbox.faults.handleLate('unified_sub')
  const answerReload = sandbox.faults.hold('/api/feeder_timers_v1/feeder')
  // The read before the save is not held up.
  sandbox.faults.hold('/api/feeder_timers_v1/feeder')()
  await app.tap('保存')
  await app.answerDialog('知道了')
  // What the app reads again by itself holds nobody up.
  await expect(app.text('正在核对最新内容…')).toBeVisible()
  await expect(app.waiting).toBeHidden()
  answerReload()
  await expect(app.text('以上修改尚未保存')).toBeVisible()

  await setTime(app, app.button('饲喂时间', added), '13:00')
  await app.tap('保存')
  await app.answerDialog('再次提交')
  handleNow()
  await acknowledge(app, '成功')
  await expect(app.button('保存')).toBeEnabled()
  await expect(app.button('饲喂时间')).toHaveText(['07:00', '13:00'])
  await expect(app.text('以上修改尚未保存')).toBeHidden()
})

test('old feeding times undo no change of a colleague', async ({ app, sandbox }) => {
  const timers = timersOf({ world: sandbox.world, farmId: FARM.breeding })
  await app.open(HOME)
  await app.tap('定时下料')
  await app.tap('添加饲喂时间')
  await setTime(app, app.button('饲喂时间', timeRow(app.screen, 3)), '12:00')
  await setShare(app, timeRow(app.screen, 3), '10')
  await app.tap('删除', timeRow(app.screen, 2))
  await app.answerDialog()
  await setShare(app, timeRow(app.screen, 1), '100')
  Object.assign(timers[0]!, { timers: '06:00' })
  timers.push({ ...timers[0]!, id: 9, timers: '20:00', enable: false })
  await app.tap('保存')
  await acknowledge(app, '记录内容已更新：“20:00”、“06:00”饲喂时间。')
  expect(bodies(sandbox, 'unified_sub')).toEqual([])
  await app.tap('保存')
  await acknowledge(app, '成功')
  expect(bodies(sandbox, 'unified_sub')).toMatchObject([
    [
      { id: 1, timers: '06:00', feedPercentage: '100' },
      { id: 9, timers: '20:00' },
      { id: '', timers: '12:00' },
      { id: 2, enable: false },
    ],
  ])
})
