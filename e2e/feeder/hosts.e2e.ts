import { FARM } from '../../sandbox/accounts/directory'
import { feederByNo, HOST, hostByNo, sowOf } from '../../sandbox/feeder/hosts'
import { changeFeeder, changeHost, sendBrokerEvent } from '../../sandbox/feeder/pushes'
import { expect, test, type App, type Sandbox } from '../support'
import { acknowledge } from './steps'

const HOME = '/feeder/pages/home/feeder-brith-page'
const HOSTS = '/feeder/pages/brith-host-status/host-status'

const farmOf = ({ world }: Sandbox) => ({ world, farmId: FARM.breeding })
const lastBody = (sandbox: Sandbox, path: string) => sandbox.requests(path).at(-1)?.body
const openHost = (app: App, name: string) => app.row(name).getByText('饲喂器').click()

async function search(app: App, label: string, text: string) {
  await app.field(label).fill(text)
  await app.field(label).press('Enter')
}

async function fromMenu(app: App, name: string) {
  await app.tap('更多')
  await app.screen.getByRole('menuitem', { name }).click()
}

test('a host is renamed, and its free feeder gets a pen, a sow and a calibration', async ({
  app,
  sandbox,
}) => {
  const farm = farmOf(sandbox)
  const host = hostByNo(farm, 'FH26000101')
  const feeder = feederByNo(farm, '26001105')
  host.status = HOST.running
  await app.open(HOME)
  await app.tap('主机状态')

  await test.step('a running host takes no command until a message puts it in standby', async () => {
    const card = app.row('分娩一舍主机')
    await app.tap('解除绑定', card)
    await acknowledge(app, '主机运行中')
    await expect.poll(sandbox.broker.topics).toContain('/feederPro/FH26000101/host')
    changeHost(farm, host, { status: HOST.standby, enable: false })
    await expect(card).toContainText('主机待机中')
    await expect(card.getByRole('switch')).toBeChecked()
  })

  await test.step('rename', async () => {
    await app.tap(/主机名称：\s*分娩一舍主机/)
    await app.field('公司主机').clear()
    await app.tap('确定', app.popup)
    await app.expectToast('请输入主机名称')
    await app.field('公司主机').fill('分娩二舍东侧主机')
    await app.tap('确定', app.popup)
    await acknowledge(app, '主机名称已存在')
    await app.field('公司主机').fill('一舍总机')
    await app.doubleTap(app.button('确定', app.popup))
    await expect(app.row('一舍总机')).toBeVisible()
    expect(sandbox.requests('/update_alias')).toHaveLength(2)
    expect(lastBody(sandbox, '/update_alias')).toEqual({
      hostDeviceAlias: '一舍总机',
      hostDeviceNo: 'FH26000101',
      pigHouseId: String(host.pigHouseId),
    })
  })

  await test.step('its feeders do not leave their pens and sows unasked', async () => {
    await app.tap(/主机名称：\s*一舍总机/)
    await app.tap('绑定栋舍')
    await app.popup.getByRole('button', { name: '分娩二舍' }).dispatchEvent('click')
    await app.tap('确认', app.popup)
    await app.tap('确定', app.popup)
    await expect(app.dialog).toContainText('需重新绑定栏位和猪只')
    await app.answerDialog('取消')
    await app.tap('取消', app.popup)
    expect(sandbox.requests('/update_alias')).toHaveLength(2)
  })

  const card = app.row(feeder.deviceNo)
  await test.step('bind a pen', async () => {
    await openHost(app, '一舍总机')
    await app.tap('搜索范围')
    await app.screen.getByRole('option', { name: '饲喂器' }).click()
    await search(app, '请输入', '26001106')
    await app.row('26001106').click()
    await acknowledge(app, '饲喂器已离线')
    await search(app, '请输入', feeder.deviceNo)
    await card.click()
    // Typed, but not asked for.
    await app.screen.getByRole('searchbox', { name: '搜索' }).fill('A-1')
    await app.tap('B-8')
    await acknowledge(app, '确定要绑定该栏位吗?')
    await expect(card).toContainText(/栏位：\s*B-8/)
    expect(Object.keys(lastBody(sandbox, '/bind_column') ?? {})).toEqual([
      'columnId',
      'deviceId',
      'pigHouseId',
    ])
  })

  await test.step('bind a sow', async () => {
    await card.getByText('B-8').click()
    await expect(app.button('去绑猪')).toBeVisible()
    await expect(app.button('保存')).toBeHidden()
    await app.type('单页校准重量(g)', '30')
    await app.tap('去绑猪')
    const sow = app.row('配种').first()
    const earNumber = await sow.locator('span').first().innerText()
    await sow.click()
    await acknowledge(app, '确定选择该猪只？')
    await expect(app.text(/^产前\d+天$/)).toBeVisible()
    await app.type('单页校准重量(g)', '19')
    await app.tap('保存')
    await acknowledge(app, '单页校准重量只能在20至50的范围内')
    await app.type('单页校准重量(g)', '30')
    await app.tap('保存')
    await expect(card).toContainText(earNumber)
    expect(sandbox.requests('/add_detail').map(({ body }) => body)).toMatchObject([
      {
        hostDeviceNo: 'FH26000101',
        singleSheetFeedWeight: '30',
        earNumber,
        pigBreedId: feeder.sowId,
        pigStatus: 2,
      },
    ])
  })

  await test.step('calibrate, and lose the feeder', async () => {
    await expect.poll(sandbox.broker.topics).toContain('/feederPro/26001105/infrared_calibration')
    await app.tap('红外校准', card)
    await acknowledge(app, '确定要校准B-8的从机吗？')
    await acknowledge(app, '校准指令已下发')
    await expect(card).toContainText('红外校准中')
    await expect(card.getByRole('status')).toBeVisible()
    changeFeeder(farm, feeder, { calibrationStatus: 3 })
    await expect(card).toContainText(/在线.*红外校准成功/)
    changeFeeder(farm, feeder, { online: false })
    await expect(card).toContainText('离线')
    sendBrokerEvent(farm, feeder.deviceNo, 'connected')
    await expect(card).toContainText('在线')
  })

  await test.step('disable and unbind it', async () => {
    await card.getByRole('switch').click()
    await acknowledge(app, '确定要禁用B-8的饲喂器吗？')
    await expect(card.getByRole('switch')).not.toBeChecked()
    // A colleague moves it to A-1.
    feeder.penId = feederByNo(farm, '26001101').penId
    await app.tap('解除绑定', card)
    await acknowledge(app, '确定要解绑B-8的饲喂器吗？')
    await app.expectToast('内容已更新，请再点一次')
    await app.tap('解除绑定', card)
    await acknowledge(app, '确定要解绑A-1的饲喂器吗？')
    await expect(card).toContainText('绑定栏位')
    expect(feeder).toMatchObject({ enable: false, penId: undefined })
  })
})

test('the host list filters, catches up after a lock, and unbinds', async ({ app, sandbox }) => {
  const farm = farmOf(sandbox)
  const host = hostByNo(farm, 'FH26000102')
  const card = app.row(host.hostDeviceAlias)
  await app.open(HOSTS, { handed: { pigHouseId: host.pigHouseId, hostDeviceAlias: '分娩二舍' } })
  await expect(app.button('切换栋舍')).toHaveText('分娩二舍')
  await expect(app.rows).toHaveCount(2)
  await search(app, '请输入主机名称', '没有')
  await expect(app.text('暂无数据')).toBeVisible()
  await search(app, '请输入主机名称', '')
  await app.row('西侧').getByRole('switch').click()
  await acknowledge(app, '主机已离线')

  await app.phone.lock()
  const unmute = sandbox.broker.mute()
  changeHost(farm, host, { status: HOST.standby })
  unmute()
  await app.phone.unlock()
  await expect(card).toContainText('主机待机中')

  await expect.poll(sandbox.broker.topics).toContain('/feederPro/FH26000102/host')
  sendBrokerEvent(farm, host.hostDeviceNo, 'disconnected')
  await expect(card).toContainText('主机离线')
  sendBrokerEvent(farm, host.hostDeviceNo, 'connected')
  await expect(card).not.toContainText('主机离线')
  sendBrokerEvent(farm, host.hostDeviceNo, 'disconnected', 'takenover')

  sandbox.faults.refuse('/enable_disable', '主机无响应', { times: 1 })
  await card.getByRole('switch').click()
  await acknowledge(app, '确定要禁用主机 分娩二舍东侧主机吗？')
  await app.expectToast('主机无响应')
  await expect(card.getByRole('switch')).toBeChecked()
  await expect(card).not.toContainText('主机离线')

  await app.tap('切换栋舍')
  await app.popup.getByText('全部').click()
  await expect(app.popup.getByText('全部')).toHaveCount(2)
  await app.tap('确认', app.popup)
  await expect(app.rows).toHaveCount(3)

  await app.tap('解除绑定', card)
  await app.tap('确定解绑', app.popup)
  await expect(app.rows).toHaveCount(2)
  expect(sandbox.requests('/feeder_host_device/list').at(-1)?.query).toEqual({
    page: '1',
    size: '10',
    deviceSource: '1',
    hostDeviceAlias: '',
  })
  await expect.poll(sandbox.broker.topics).not.toContain('/feederPro/FH26000102/host')

  await app.tab('数据汇总').click()
  await expect(app.screen.getByRole('region', { name: '用料' })).toContainText(/目标料量.*\d%/)
})

test('the customer firm clears feed, frees sows, interrupts a host and unbinds it by force', async ({
  app,
  sandbox,
}) => {
  await app.open(HOME, { as: 'partner' })
  await app.tap('主机状态')

  await test.step('"全部" is no house to move to', async () => {
    await app.tap(/主机名称：\s*分娩一舍主机/)
    await app.choose('绑定栋舍', '全部')
    await app.tap('确定', app.popup)
    await app.expectToast('请选择绑定栋舍')
    await app.tap('取消', app.popup)
    expect(sandbox.requests('/update_alias')).toEqual([])
  })

  await test.step('clear feed', async () => {
    await openHost(app, '分娩一舍主机')
    await fromMenu(app, '批量清料')
    await app.tap('清料')
    await app.expectToast('请选择栏位！')
    await search(app, '栏位', 'Z')
    await expect(app.button('清料')).toBeHidden()
    await search(app, '栏位', '')
    await app.row('A-3').click()
    await app.pullDown()
    await expect(app.row('A-3').getByRole('checkbox')).not.toBeChecked()
    const all = app.screen.getByRole('checkbox', { name: '全选' })
    await all.click()
    await app.tap('清料')
    // That pen is on the second page, which has not been scrolled to.
    await expect(app.dialog).toContainText('B-5')
    await app.answerDialog('取消')
    await all.click()
    await app.row('A-2').click()
    await app.row('A-1').click()
    await app.tap('清料')
    await acknowledge(app, '确定要清理A-1、A-2的余料吗？')
    await app.expectToast('操作成功！')
    expect(lastBody(sandbox, '/batch_clean_feed')).toEqual({
      hostDeviceNo: 'FH26000401',
      deviceNos: ['26004101', '26004102'],
    })
    await app.tap('清料历史记录')
    await expect(app.rows).toHaveCount(3)
    await expect(app.rows.first()).toContainText(/编号:26004101\s*(硬件接收|清料)成功\s*编号:26004102/)
    await app.back()
    await expect(app.button('清料')).toBeVisible()
    await app.back()
  })

  await test.step('unbind their pigs', async () => {
    await fromMenu(app, '解绑猪只')
    await app.tap('确定')
    await acknowledge(app, '请选择栏位')
    await app.screen.getByRole('checkbox', { name: 'A-3' }).click()
    await app.pullDown()
    await expect(app.screen.getByRole('checkbox', { name: 'A-3' })).not.toBeChecked()
    for (const name of ['A-1', 'A-2']) await app.screen.getByRole('checkbox', { name }).click()
    // What the sow eats meanwhile holds nobody up.
    const firm = { ...farmOf(sandbox), farmId: FARM.customerFirm }
    feederByNo(firm, '26004101').feed += 1
    await app.tap('确定')
    await acknowledge(app, '确定要解绑 A-1,A-2 吗？')
    await expect(app.row('26004101')).toContainText(/耳号：\s*--/)
    expect(lastBody(sandbox, '/batch_unbind_pig')).toEqual({ deviceNos: '26004101,26004102' })
  })

  await test.step('a sow from the firm’s own list', async () => {
    await app.row('26004101').getByText('A-1').click()
    await app.tap('去绑猪')
    await app.row('怀孕').first().click()
    await acknowledge(app, '确定选择该猪只？')
    await expect(app.text(/^产前\d+天$/)).toBeVisible()
    await expect(app.text('今日喂料')).toBeHidden()
  })

  await test.step('interrupt', async () => {
    await app.open(HOME, { as: 'partner' })
    await app.tap('中断下料')
    await app.row('东侧').click()
    await app.tap('确定')
    await acknowledge(app, '确定要中断 分娩二舍东侧主机 的下料吗？')
    await app.expectRoute(HOME)
    expect(lastBody(sandbox, '/restart_feeder')).toEqual({ hostDeviceNos: 'FH26000402' })
  })

  await test.step('unbind by force', async () => {
    await app.tap('强制解绑')
    await search(app, '主机名称', '东侧')
    await acknowledge(app, '请输入正确的主机名称')
    await expect(app.button('解绑')).toBeDisabled()
    await search(app, '主机名称', '分娩二舍东侧主机')
    await expect(app.text('FH26000402')).toBeVisible()
    await app.field('主机名称').fill('分娩一舍主机')
    await expect(app.button('解绑')).toBeDisabled()
    await search(app, '主机名称', '分娩二舍东侧主机')
    await app.tap('解绑')
    await acknowledge(app, '是否确认强制解绑 分娩二舍东侧主机')
    await acknowledge(app, '解绑成功')
    await expect(app.field('主机名称')).toBeEmpty()
    await app.back()
    await expect(app.screen).toContainText('设备总台数（20）')
    await app.tap('主机状态')
    await expect(app.rows).toHaveText([/分娩一舍主机/, /西侧/])
  })
})

test('alerts are read, a strategy is assigned, and a target corrected', async ({ app, sandbox }) => {
  await app.open(HOSTS)
  await openHost(app, '分娩一舍主机')
  await expect(app.field('未读预警')).toHaveText(/^[1-9]$/)
  await app.tap('预警')
  await expect(app.rows.first()).toContainText(/预警采食量\(g\)：\s*3000/)
  await app.back()
  await expect(app.button('更多')).toBeVisible()
  await expect(app.field('未读预警')).toBeHidden()

  await fromMenu(app, '策略切换')
  const showPhase = async (phase: string) => {
    await app.tap('阶段')
    await app.screen.getByRole('option', { name: phase }).click()
    await expect(app.rows.first()).toContainText(`${phase}、`)
  }
  await app.rows.first().getByRole('checkbox').click()
  await showPhase('产后')
  await showPhase('产前')
  await expect(app.rows.first().getByRole('checkbox')).not.toBeChecked()
  await showPhase('产后')
  await app.field('请输入栏位').fill('B-8')
  await app.screen.getByRole('checkbox', { name: '全选' }).click()
  await app.tap('确定')
  await app.tap('确定', app.popup)
  await app.expectToast('请选择产后策略')
  await app.popup.getByRole('radio', { name: '按日龄饲喂' }).click()
  sandbox.faults.refuse('/choose_strategy_device', '策略未启用', { times: 1 })
  await app.tap('确定', app.popup)
  await acknowledge(app, '策略未启用')
  await app.tap('确定', app.popup)
  await expect(app.row('自由采食')).toHaveCount(0)
  await expect(app.rows.first()).toContainText('产后、按日龄饲喂')
  await expect(app.rows.first().getByRole('checkbox')).not.toBeChecked()
  await app.back()

  await app.row('26001101').getByText('A-1').click()
  await app.tap('修正目标')
  await app.type('修正喂料量/kg', '8.4')
  await app.type('修正喂水量/kg', '33')
  await app.tap('确定', app.popup)
  const progress = app.screen.getByRole('region', { name: '用料' })
  await expect(progress).toContainText(/50%.*8\.4\s*目标/)
  async function change(sow: string) {
    await app.tap('更换猪只')
    await search(app, '个体号搜索', sow)
    await app.row(sow).click()
    await acknowledge(app, '确定选择该猪只？')
  }
  await change('Y2018')
  await expect(progress).toContainText(/--\s*目标/)
  await change('Y2031')
  await expect(progress).toContainText(/50%.*8\.4\s*目标/)
  await app.tap('保存')
  await app.expectToast('操作成功！')
  await app.row('26001101').getByText('A-1').click()
  await expect(progress).toContainText(/50%.*8\.4\s*目标/)
  // The next sow is not fed what was meant for this one.
  await app.tap('更换猪只')
  await app.row('配种').first().click()
  await acknowledge(app, '确定选择该猪只？')
  await app.tap('保存')
  await app.expectToast('操作成功！')
  await app.row('26001101').getByText('A-1').click()
  await expect(progress).toContainText(/6\s*目标/)
  await app.tap('解绑猪只')
  await acknowledge(app, '确定解绑当前猪只？')
  await expect(app.button('去绑猪')).toBeVisible()

  // The farm's 11 sows with a feeder had 6 kg each.
  await app.back()
  await app.back()
  await app.tab('数据汇总').click()
  await expect(progress).toContainText(/60\s*目标/)
})

test('a sow that is chosen but not saved is never the one unbound', async ({ app, sandbox }) => {
  const farm = farmOf(sandbox)
  const feeder = feederByNo(farm, '26001101')
  const { sowId } = feeder
  const bound = sowOf(farm, feeder)!.earNumber
  await app.open(HOSTS)
  await openHost(app, '分娩一舍主机')
  await app.row('26001101').getByText('A-1').click()
  await app.type('单页校准重量(g)', '41')
  for (const button of ['更换猪只', '去绑猪']) {
    await app.tap(button)
    const sow = app.row('配种').first()
    const chosen = await sow.locator('span').first().innerText()
    await sow.click()
    await acknowledge(app, '确定选择该猪只？')
    await app.tap('解绑猪只')
    await expect(app.dialog).toContainText(button === '更换猪只' ? bound : chosen)
    await acknowledge(app, '确定解绑当前猪只？')
    await expect(app.button('去绑猪')).toBeVisible()
    await expect(app.field('单页校准重量(g)')).toHaveValue('41')
  }
  expect(sandbox.requests('/house/unbind_pig')).toMatchObject([{ body: { pigId: String(sowId) } }])
})

test('a switch shows its new state although the phone was locked over the question', async ({
  app,
  sandbox,
}) => {
  /** Once for the unlocked phone, and once for the switch. */
  async function switchOff(row: string, listPath: string) {
    const power = app.row(row).getByRole('switch')
    await power.click()
    await expect(app.dialog).toBeVisible()
    const loads = sandbox.requests(listPath).length
    await app.phone.lock()
    await app.phone.unlock()
    await expect.poll(() => sandbox.requests(listPath).length).toBeGreaterThan(loads)
    await app.answerDialog()
    await expect(power).not.toBeChecked()
    await expect.poll(() => sandbox.requests(listPath).length).toBe(loads + 2)
  }

  await app.open(HOSTS)
  await switchOff('分娩一舍主机', '/feeder_host_device/list')
  await openHost(app, '分娩一舍主机')
  await switchOff('26001101', '/feeder_v1/list')
  await app.open('/feeder/pages/brith-feed-tactics/age-eat', { as: 'partner' })
  await switchOff('高胎猪', '/qz_postpartum_list')
})

test('the grid of a row binds a free pen only', async ({ app, sandbox }) => {
  const query = { deviceId: 1105, pigHouseId: 1, row: '分娩一舍-B' }
  await app.open('/feeder/pages/brith-host-status/field-bind', { handed: query })
  await app.tap(/^1\b/)
  await acknowledge(app, 'B-1已绑定')
  await search(app, '栏位号', '107')
  await app.expectToast('请输入两位数字!')
  await search(app, '栏位号', '07')
  await expect(app.button(/^1\b/)).toBeHidden()
  await app.field('栏位号').fill('08')
  await app.tap('7')
  await acknowledge(app, '确定要绑定B-7吗？')
  await app.expectToast('操作成功！')
  expect(lastBody(sandbox, '/bind_column')).toMatchObject({ deviceId: '1105', pigId: '', earNumber: '' })
})

test('the homes follow their figures', async ({ app, sandbox }) => {
  await app.open(HOME)
  await app.screen.getByRole('radio', { name: '月' }).click()
  await expect(app.screen).toContainText('当月用料')
  sandbox.faults.refuse('/data_analysis', '统计繁忙', { times: 1 })
  await app.screen.getByRole('radio', { name: '年' }).click()
  await app.expectToast('统计繁忙')
  await expect(app.screen).toContainText('当月用料')
  await app.tap('点击刷新')
  await expect(app.screen).toContainText('当年用料')
  await app.pullDown()
  await expect(app.screen).toContainText('目标用料：')

  sandbox.faults.succeed('/api/menu/feeder', { ph: 0, fm: '12', by: 3, sph: 0.1, shb: 0.2 }, { times: 1 })
  await app.open('/feeder/pages/home/feeder-breed-page', { as: 'partner' })
  await expect(app.screen).toContainText(/15\s*设备总数.*日总计：\s*0\.3吨.*年饲喂量\s*--吨/)
  await app.pullDown()
  await expect(app.screen).toContainText(/142\s*设备总数/)
})

test('an unbound sow is not bound again from a record that cannot be read', async ({ app, sandbox }) => {
  await app.open('/feeder/pages/brith-host-status/qz_host_status_field_detail', {
    handed: { hostDeviceNo: 'FH26000101', deviceId: 1101, title: 'A-1', status: 1 },
  })
  await app.type('单页校准重量(g)', '30')
  const answer = sandbox.faults.hold('/api/house/unbind_pig')
  await app.tap('解绑猪只')
  await app.answerDialog()
  await expect.poll(() => sandbox.requests('/unbind_pig')).toHaveLength(1)
  sandbox.faults.refuse('/api/feeder_v1/detail', '服务繁忙', { times: 1 })
  answer()
  await expect(app.button('去绑猪')).toBeVisible()
  await expect(app.button('保存')).toBeHidden()
})

test('a sow who has come to the pen meanwhile keeps its feeder', async ({ app, sandbox }) => {
  const farm = farmOf(sandbox)
  const [feeder, other] = [feederByNo(farm, '26001101'), feederByNo(farm, '26001102')]
  const [before, next] = [feeder.sowId, other.sowId]
  await app.open('/feeder/pages/brith-host-status/qz_host_status_field_detail', {
    handed: { hostDeviceNo: 'FH26000101', deviceId: feeder.id, title: 'A-1', status: 1 },
  })
  await app.type('单页校准重量(g)', '35')
  Object.assign(other, { sowId: undefined })
  feeder.sowId = next
  await app.tap('保存')
  await acknowledge(app, '内容已更新：猪只耳号')
  feeder.sowId = before
  await app.tap('解绑猪只')
  await app.answerDialog()
  await acknowledge(app, '内容已更新：猪只耳号')
  expect(sandbox.requests(/add_detail|unbind_pig/)).toEqual([])
  await app.tap('保存')
  await expect
    .poll(() => lastBody(sandbox, '/add_detail'))
    .toMatchObject({ singleSheetFeedWeight: '35', pigBreedId: before })
})

test('a sow who has changed her phase meanwhile gets no strategy of the old one', async ({
  app,
  sandbox,
}) => {
  const farm = farmOf(sandbox)
  await app.open(HOSTS)
  await openHost(app, '分娩一舍主机')
  await fromMenu(app, '策略切换')
  await app.tap('阶段')
  await app.screen.getByRole('option', { name: '产后' }).click()
  await expect(app.rows.first()).toContainText('产后')
  await app.screen.getByRole('checkbox', { name: '全选' }).click()
  await app.tap('确定')
  await app.popup.getByRole('radio', { name: '按日龄饲喂' }).click()
  const deviceNo = /\d{8}/.exec(await app.rows.first().innerText())![0]
  feederByNo(farm, deviceNo).sowId = undefined
  await app.tap('确定', app.popup)
  await app.expectToast('内容已更新，请重新选择栏位')
  expect(sandbox.requests('/choose_strategy_device')).toEqual([])
  await expect(app.popup).toBeHidden()
  await expect(app.row(deviceNo)).toBeHidden()
})
