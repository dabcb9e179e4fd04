import type { Locator } from '@playwright/test'
import { daysAgo } from '../../sandbox/core/helpers'
import { expect, test, type App, type Sandbox } from '../support'

const WORKBENCH = '/tower/pages/workbench/workbench'
const lastSent = (sandbox: Sandbox, pattern: string) => sandbox.requests(pattern).at(-1)
const tick = (app: App, name: string) => app.screen.getByRole('checkbox', { name, exact: true })

/** Holds a finger on `target` until the question it brings up is there. */
async function longPress(app: App, target: Locator) {
  await target.hover({ position: { x: 30, y: 20 } })
  await app.page.mouse.down()
  await expect(app.dialog).toBeVisible()
  await app.page.mouse.up()
}

async function answer(app: App, text: string, button?: string) {
  await expect(app.dialog).toContainText(text)
  await app.answerDialog(button)
}

for (const { scene, family, tower, towerId } of [
  { scene: undefined, family: 'tower', tower: '妊娠2号塔', towerId: 102 },
  { scene: 10, family: 'towerPro', tower: '东区妊娠2号塔', towerId: 1102 },
]) {
  test(`${family}: a time point is added, switched, edited and deleted`, async ({ app, sandbox }) => {
    const path = `/api/device_timers/${family}`
    await app.open('/tower/pages/timed-measurement/timed-measurement', { query: { scene } })
    await app.tap('新增')
    await tick(app, tower).click()
    await app.tap('确定(1)个')
    await app.expectToast('请设置时间')
    await app.field('时间点4').click()
    await app.tap('确定', app.popup)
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
    expect(updates).toMatchObject([{ id: expect.any(Number), enable: false, deviceIds: [] }])
    expect(updates[0]).not.toHaveProperty('devices')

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
    await app.choose('退换原因', '更换电控箱')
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
    await app.tap('历史记录')
    await expect(app.rows.first()).toContainText('存栏头数（头）：555')
  })
}

test('a delivery is recorded with its car, photo and towers, and found in the history', async ({
  app,
  sandbox,
}) => {
  await app.open(WORKBENCH)
  const mendMap = sandbox.faults.answer('geocode/regeo', { status: '0', info: 'INVALID_USER_KEY' })
  await app.tap('加料助手')
  await app.answerDialog('同意')
  await answer(app, 'INVALID_USER_KEY')
  mendMap()
  await app.tap('--')
  await expect(app.screen).toContainText('青禾路1号')
  expect(lastSent(sandbox, 'geocode/regeo')?.query.location).toBe('112.3368,32.9012')
  await app.tap('保存')
  await app.expectToast('请选择车牌！')

  await app.field('加料车牌号').click()
  await longPress(app, app.row('豫RA2018'))
  await answer(app, '确定要删除吗？')
  await expect(app.row('豫RA2018')).toBeHidden()
  await expect(app.popup).toBeHidden()
  await app.tap('新增')
  await expect(app.button('确定')).toBeDisabled()
  const car = {
    车牌号: '豫R88888',
    司机姓名: '田保国',
    电话号码: '13900008888',
    身份证号: '41130019800101123',
  }
  for (const [label, text] of Object.entries(car)) await app.field(label).fill(text)
  await app.tap('确定')
  await answer(app, '请输入正确的身份证号')
  await app.field('身份证号').fill('41130019800101123X')
  await app.tap('确定')
  await app.row('豫R88888').click()
  await expect(app.popup).toContainText('确定选择车牌号为【豫R88888】的料车？')
  await app.tap('是', app.popup)

  await app.tap('保存')
  await answer(app, '请选择拍照上传过磅单')
  await app.choosePictures(async () => {
    await app.tap('拍照上传过磅单')
    await app.answerDialog('同意')
  })
  const preview = app.screen.getByAltText('过磅单')
  await expect(preview).toBeVisible()
  await expect(app.waiting).toBeHidden()
  // A second photo that fails to upload leaves the first, on the screen as in the save.
  sandbox.faults.disconnect('common/upload')
  const [chooser] = await Promise.all([app.page.waitForEvent('filechooser'), app.tap('拍照上传过磅单')])
  await chooser.setFiles('public/icon.svg')
  await app.expectToast('上传失败：系统异常')
  await expect(preview).toHaveJSProperty('naturalWidth', 1)

  await app.field('磅单重（T)').fill('12.345')
  for (const names of [['保育1号塔', '妊娠1号塔'], ['分娩1号塔']]) {
    await app.field('料塔').click()
    for (const name of names) await tick(app, name).click()
    await app.tap('确定')
  }
  await expect(app.field('料塔')).toHaveText('保育1号塔,妊娠1号塔,分娩1号塔')
  await app.doubleTap(app.button('保存并新增'))
  await app.expectToast('操作成功！')
  expect(sandbox.requests('POST add-feed-new').map(({ body }) => body)).toMatchObject([
    {
      location: '河南省南阳市卧龙区青华镇青禾路1号',
      fileList: [{ fileName: 'photo0.png' }],
      poundWeightTon: '12.34',
      towerIds: '105,101,103',
    },
  ])
  await expect(preview).toBeHidden()
  await expect(app.field('料塔')).toHaveText('请选择料塔')

  await app.tap('历史记录')
  await expect(app.rows.first()).toContainText(
    /磅单重：12.34T测量重：--车牌号：豫R88888.*保育1号塔,妊娠1号塔,分娩1号塔/,
  )
  await app.tap('查看过磅单', app.rows.first())
  await expect(app.popup.locator('img')).toBeVisible()
})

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
})

test('feed is reported, and picked up against the report', async ({ app, sandbox }) => {
  async function report(kind: string, feed: string) {
    await app.tap('更多')
    await app.screen.getByRole('menuitem', { name: kind }).click()
    await app.field('饲料名称').click()
    await app.screen.getByRole('radio', { name: feed }).click()
    await app.tap('确定')
    await expect(app.field('饲料名称')).toHaveText(feed)
  }

  await app.open('/tower/pages/report-feed-assistant/report-feed-assistant')
  await report('卖猪报料', '育肥大猪料')
  const figures = {
    '总存栏（头）': '800',
    '预计卖猪天数（天）': '10',
    '采食量/头（kg）': '2.8',
    '报料重量（T）': '11',
  }
  for (const [label, text] of Object.entries(figures)) await app.field(label).fill(text)
  await app.tap('提交报料单')
  await report('日常报料', '保育前期料')
  await app.field('报料重量（T）').fill('7.5')
  await app.tap('复制')
  await app.field('报料重量（T）').last().fill('')
  await app.tap('提交报料单')
  await app.expectToast('请输入报料重量！')
  await app.field('报料重量（T）').last().fill('3')
  await app.tap('提交报料单')
  await app.expectToast('操作成功！')
  expect(sandbox.requests('POST feedBase').map(({ body }) => body)).toMatchObject([
    { reportType: 1, weight: 11, fat: { feedId: 5, handTotal: 800, predictSellDay: 10, appetite: 2.8 } },
    {
      reportType: 0,
      breedingList: [
        { feedId: 3, name: '保育前期料', weight: 7.5 },
        { feedId: 3, weight: 3 },
      ],
    },
  ])
  await app.tap('更多')
  await app.screen.getByRole('menuitem', { name: '筛选' }).click()
  await app.field('单据号').fill('BL')
  await app.tap('确定', app.popup)
  await app.tab('卖猪报料').click()
  const sale = app.row('预计卖猪头数/天：80头').filter({ hasText: '11T' })
  await app.tap('删除', sale)
  await app.answerDialog()
  await expect(sale).toBeHidden()

  await app.open('/tower/pages/bill-lading/bill-lading')
  await app.tap('新增')
  await app.tap('提交提货单')
  await app.expectToast('请选择报料单据！')
  await app.field('报料单据').click()
  await app.row('报料量（T）：7.5T').click()
  const amounts = app.field('提货重量（T)')
  await amounts.first().fill('9')
  await app.tap('提交提货单')
  await app.expectToast('请输入提货重量！')
  await amounts.last().fill('1.25')
  await app.tap('提交提货单')
  await app.expectToast('提货重量不能大于可提量')
  await amounts.first().fill('7')
  await app.tap('提交提货单')

  await app.tap('筛选')
  await app.field('单据号').fill('TH')
  await app.tap('确定', app.popup)
  await expect(app.rows.first()).toContainText('提货重量：1.25T')
  await app.scrollUntil(app.text('没有更多数据了'))
  expect(
    sandbox
      .requests('pickBase/list')
      .slice(-2)
      .map(({ query }) => query),
  ).toEqual(['1', '2'].map((pageNumber) => ({ pageNumber, pageSize: '10', number: 'TH' })))
})
