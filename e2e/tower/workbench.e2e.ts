import { daysAgo } from '../../sandbox/core/helpers'
import { expect, test } from '../support'
import { answer, lastSent, longPress, tick, WORKBENCH } from './steps'

for (const { scene, family, tower, towerId } of [
  { scene: undefined, family: 'tower', tower: '妊娠2号塔', towerId: 102 },
  { scene: 10, family: 'towerPro', tower: '东区妊娠2号塔', towerId: 1102 },
]) {
  test(`${family}: a time point is added, switched, edited and deleted`, async ({ app, sandbox }) => {
    const path = `/api/device_timers/${family}`
    await app.open(scene ? '/tower/pages/timed-measurement/timed-measurement' : WORKBENCH, {
      query: { scene },
    })
    if (!scene) await app.tap('定时测量')
    await app.tap('新增')
    await tick(app, tower).click()
    await app.tap('确定(1)个')
    await app.expectToast('请设置时间')
    await app.field('时间点4').click()
    await app.tap('确定', app.popup)
    // A colleague unbinds the tower meanwhile.
    const bindAgain = sandbox.faults.succeed(`${family}-list`, { rows: [{ id: 9, name: '别的塔' }] })
    await app.pullDown()
    await expect(tick(app, '别的塔')).toBeVisible()
    await app.tap('确定')
    await expect(app.dialog).toContainText('未勾选料塔，将对所有料塔生效，是否继续？')
    await app.answerDialog('取消')
    bindAgain()
    // A list takes no pull while it still tells of the last one.
    await expect(async () => {
      await app.pullDown()
      await expect(tick(app, tower)).toBeChecked({ timeout: 1000 })
    }).toPass()
    await app.doubleTap(app.button('确定(1)个'))
    await app.expectToast('新增成功')
    const created = sandbox.requests(`POST ${path}`).map(({ body }) => body)
    expect(created).toEqual([
      { timers: expect.stringMatching(/^\d\d:\d\d$/), enable: false, deviceIds: [towerId] },
    ])

    const point = app.row('时间点4')
    const toggle = point.getByRole('switch')
    await app.tap('关联料塔', point)
    await expect(point).toContainText(new RegExp(`${tower}[\\d.]+T`))
    sandbox.faults.refuse(`start_${family}`, '任务调度繁忙', { times: 1 })
    for (const [toast, checked] of [
      ['任务调度繁忙', false],
      ['操作成功！', true],
    ] as const) {
      await toggle.click()
      await answer(app, `确定要启用时间点4 ${created[0]?.timers} 的定时测量任务吗？`)
      await app.expectToast(toast)
      await expect(toggle).toBeChecked({ checked })
    }

    // A time point that did not load is not saved over, and a pull keeps what was changed.
    sandbox.faults.refuse(new RegExp(`GET .*${path}/\\d+`), '读取失败', { times: 1 })
    await app.tap('编辑', point)
    await expect(app.button('点击刷新')).toBeVisible()
    await app.tap('确定')
    await app.expectToast('时间点尚未加载，请刷新后重试')
    await app.tap('点击刷新')
    await expect(tick(app, tower)).toBeChecked()
    await tick(app, tower).click()
    await app.field('是否启用').click()
    sandbox.faults.succeed(`${family}-list`, { rows: [{ id: towerId, name: '改名的塔' }] })
    await app.pullDown()
    await expect(tick(app, '改名的塔')).not.toBeChecked()
    await app.tap('确定')
    await app.expectToast('修改成功')
    const updates = sandbox.requests(`PUT ${path}`).map(({ body }) => body)
    const { timers } = created[0]!
    expect(updates).toMatchObject([{ id: expect.any(Number), timers, enable: false, deviceIds: [] }])
    expect(updates[0]).not.toHaveProperty('devices')

    // One that a colleague has deleted is not saved as a new one.
    sandbox.faults.succeed(new RegExp(`GET .*${path}/\\d+`), null, { times: 1 })
    await app.tap('编辑', app.row('时间点1'))
    await app.tap('确定')
    await app.expectToast('时间点尚未加载，请刷新后重试')
    await app.back()

    await longPress(app, app.row('时间点2'))
    await answer(app, '确定要删除时间点2 13:00 的定时测量任务吗？')
    await expect(app.row('时间点2')).toContainText('20:00')

    sandbox.faults.succeed(`GET ${path}`, {
      list: [1, 2, 3, 4, 5].map((id) => ({ id, timers: '', enable: false })),
    })
    await app.row('时间点1').getByRole('switch').click()
    await app.answerDialog()
    await expect(app.rows).toHaveCount(5)
    await expect(app.button('新增')).toBeHidden()
    await app.row('时间点5').getByRole('switch').click()
    await answer(app, '请设置时间点5的定时测量时间')
  })

  test(`${family}: faults, exceptions, after-sales and the growth ratio`, async ({ app, sandbox }) => {
    const deviceType = scene ? 'TOWER_PRO' : 'TOWER'
    const faultQuery = (pageNum: number) =>
      sandbox
        .requests('deviceErrorMsg/page')
        .filter(({ body }) => body.pageNum === pageNum)
        .at(-1)?.body
    const [earlier, later] = [daysAgo(14), daysAgo(2)]
    await app.open('/tower/pages/fault-warning/fault-warning', { query: { scene } })
    await expect.poll(() => faultQuery(1)).toMatchObject({ name: '', startTime: '', endTime: '' })
    await app.tap('筛选')
    await app.tap('结束日期', app.popup)
    await app.pickDay(later)
    await app.field('料塔').fill('号塔')
    await app.tap('确定', app.popup)
    // Looking at the sheet does not drop the filter from the later pages.
    await app.tap('筛选')
    await app.tap('关闭', app.popup)
    await app.scrollUntil(app.text('没有更多数据了'))
    expect(faultQuery(2)).toEqual({
      deviceType,
      pageNum: 2,
      pageSize: 20,
      name: '号塔',
      endTime: `${later} 23:59:59`,
    })
    await app.tap('筛选')
    await app.tap('重置', app.popup)
    await expect.poll(() => faultQuery(1)).toEqual({ deviceType, pageNum: 1, pageSize: 20 })

    await app.open('/tower/pages/measure-abnormality/measure-abnormality', { query: { scene } })
    await expect(app.rows.first()).toContainText('异常状态：测量超时')
    await app.tap('结束日期')
    await app.expectToast('请选择开始日期！')
    await app.tap('开始日期')
    await app.pickDay(later)
    await app.tap('结束日期')
    await app.pickDay(earlier)
    await app.expectToast('结束日期不能小于开始日期！')
    expect(lastSent(sandbox, `${family}/config/exception`)?.query).toMatchObject({
      startTime: later,
      endTime: '',
    })

    await app.open('/tower/pages/after-sales-service/after-sales-service', { query: { scene } })
    await app.field('退换原因').click()
    await answer(app, '请选择退换设备')
    await app.field('退换设备').first().click()
    await expect(app.popup.getByRole('option', { name: tower })).toBeVisible()
    await expect(app.popup).not.toContainText('备用料塔')
    await app.popup.getByRole('option', { name: tower }).click()
    await app.choose('退换原因', '更换设备')
    await app.screen.getByRole('radio', { name: '更换电控箱', exact: true }).click()
    await expect(app.text('设备需要重新绑定，但不需要重新校准')).toBeVisible()
    await app.tap('保存')
    await answer(app, '请输入备注')
    await app.field('备注').fill('电控箱进水')
    await app.tap('保存')
    await app.expectToast('申请成功！')
    expect(
      sandbox.requests(scene ? 'towerPro/sale/after/add' : 'api/sale/after/add').map(({ body }) => body),
    ).toEqual([{ deviceNo: expect.stringMatching(`${towerId}$`), type: '2', remark: '电控箱进水' }])

    await app.open('/tower/pages/add-feed-assistance/tower-list?type=growth-ratio', { query: { scene } })
    await app.rows.first().click()
    await app.row(tower).click()
    await app.tap('确定')
    await app.tap('计算')
    await app.expectToast('请选择开始时间！')
    await app.tap('开始时间')
    await app.pickDay(earlier)
    await app.tap('结束时间')
    await app.pickDay(later)
    await app.field('存栏数（头）').fill('555头')
    await app.field('头均重（kg）').fill('99.999')
    sandbox.faults.refuse(`${family}/growthAbility`, '数据不足', { times: 1 })
    await app.tap('计算')
    await app.expectToast('数据不足')
    await app.tap('计算')
    await expect(app.screen.locator('dd').first()).toHaveText(/^\d+\.\d\d$/)
    expect(lastSent(sandbox, `${family}/growthAbility`)?.body).toEqual({
      towerId: String(towerId),
      beginDate: earlier,
      endDate: later,
      amount: '555',
      avgWeight: '99.99',
    })
    await app.field('存栏数（头）').fill('400')
    await expect(app.screen.locator('dd').first()).toHaveText('--')
    await app.tap('历史记录')
    await expect(app.rows.first()).toContainText('存栏头数（头）：555')
  })
}

test('the overview switches the farm, and the menu follows the permissions', async ({ app, sandbox }) => {
  await app.open('/tower/pages/tower/tower')
  await app.tap('工作台')
  await app.tap('料塔总览')
  await expect(app.screen).toContainText('38 料塔总数')
  await app.tap(/青禾一号种猪场/)
  await answer(app, '确定要切换猪场吗？')
  await app.expectToast('已在当前猪场！')
  await app.tap(/青禾二号育肥场/)
  await app.answerDialog()
  await app.expectRoute('/tower/pages/tower/tower')
  expect(sandbox.requests('user/change')).toMatchObject([{ query: { farmId: '2' } }])
  await expect.poll(() => lastSent(sandbox, 'tower/listNew')?.headers['pig-farm-id']).toBe('2')

  await app.open(WORKBENCH, { as: 'worker' })
  await expect(app.screen.locator('nav button')).toHaveText(['测量异常', '售后申请'])
})

test('a feed type is added, changed and deleted, by those who may', async ({ app, sandbox }) => {
  app.account().permissions = ['tower_feed_density']
  await app.open('/tower/pages/feed-manager/feed-manager?type=towerPro')
  await app.tap('新增')
  await app.expectToast('您暂无权限')

  await app.open(WORKBENCH)
  await app.tap('饲料密度')
  await app.tap('新增')
  await app.field('饲料名称').fill('妊娠母猪料')
  await app.field('饲料密度（kg/㎥）').fill('0.00')
  await expect(app.button('保存')).toBeDisabled()
  await app.field('饲料密度（kg/㎥）').fill('590')
  await app.tap('保存')
  await answer(app, '饲料名称已存在')
  await app.field('饲料名称').fill('教槽料 A&B#1')
  await app.tap('保存')

  const added = app.row('教槽料 A&B#1')
  await app.tap('编辑', added)
  await expect(app.field('饲料名称')).toBeDisabled()
  await expect(app.screen).toContainText('更新人：王建国')
  await app.field('饲料密度（kg/㎥）').fill('602.456')
  await app.tap('保存')
  await expect(added).toContainText('密度：602.45kg/m3')
  expect(lastSent(sandbox, 'feedType/save')?.query).toMatchObject({
    id: expect.any(String),
    name: '教槽料 A&B#1',
    density: '602.45',
  })
  await app.tap('删除', added)
  await answer(app, '确认删除?')
  await expect(added).toBeHidden()

  await app.open('/tower/pages/tower/tower')
  await expect(app.row('妊娠2号塔')).toContainText('余料不足')
  await app.tap('工作台')
  await app.tap('饲料密度')
  await app.tap('编辑', app.row('妊娠母猪料'))
  await app.field('饲料密度（kg/㎥）').fill('305')
  await app.tap('保存')
  await app.back()
  await app.back()
  await expect(app.row('妊娠2号塔')).not.toContainText('余料不足')
})
