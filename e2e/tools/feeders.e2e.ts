import { formatDate } from '@/common/dates'
import { hostByNo } from '../../sandbox/feeder/hosts'
import { changeHost } from '../../sandbox/feeder/pushes'
import { sent } from '../installation/steps'
import { expect, test, type App } from '../support'
import { chooseFrom, openTool } from './steps'

const HOSTS = '/tools/pages/feeder/host/index'
const hostDeviceNo = 'FH26008001'

async function openOnHost(app: App, tool: string) {
  await openTool(app, '饲喂器', tool)
  await app.tap(new RegExp(hostDeviceNo))
}

test('feeders are numbered, by the platform or by hand', async ({ app, sandbox }) => {
  const month = formatDate(Date.now(), 'YYYYMM')
  await openOnHost(app, '编号录入')
  await expect(app.field('编号')).toHaveValue('00042')
  await expect(app.field('编号')).not.toBeEditable()
  await app.doubleTap(app.button('确定'))
  await app.expectToast('添加成功')
  await app.expectRoute(HOSTS)

  const answer = sandbox.faults.hold('current_month')
  await app.tap(new RegExp(hostDeviceNo))
  await chooseFrom(app, '编号方式', '手动编号')
  answer()
  await app.tap('确定')
  await app.expectToast('请输入编号')
  await app.type('编号', '7.5')
  await app.tap('确定')
  await app.expectToast('请输入正确的编号')
  await app.type('编号', '7')
  await app.tap('确定')
  await app.expectRoute(HOSTS)
  expect(sent(sandbox, 'number_save')).toEqual(
    ['00042', '7'].map((deviceNumber) => ({
      deviceYear: month.slice(0, 4),
      deviceMonth: month.slice(4),
      deviceNumber,
      hostDeviceNo,
      concatenatedDeviceNumber: month + deviceNumber,
    })),
  )
})

for (const [tool, path] of [
  ['校重', 'check_weight'],
  ['去皮', 'remove_peel'],
] as const)
  test(`${tool}: two feeders are chosen across a search`, async ({ app, sandbox }) => {
    const tick = (name: string) => app.screen.getByRole('checkbox', { name })
    await openOnHost(app, tool)
    await app.expectRoute(`/tools/pages/feeder/${path.replace('_', '-')}/index`)
    await app.tap(tool)
    await app.expectToast('请选择饲喂器')
    await app.field('饲喂器').click()
    await expect(tick(`${tool}中`)).toBeDisabled()
    await tick(`${tool}失败`).click()
    await app.type('饲喂器号', '8101')
    await app.tap('搜索')
    await expect(app.rows).toHaveCount(1)
    await tick('26008101').click()
    await app.tap('确定(2个)')
    await expect(app.field('饲喂器')).toHaveText('饲喂器8104, 饲喂器8101')
    await app.doubleTap(app.button(tool))
    await app.expectRoute(HOSTS)
    expect(sent(sandbox, path)).toEqual([{ deviceNo: [8104, 8101], hostDeviceNo }])
  })

for (const [tool, request, reasonKey] of [
  ['质检', 'PUT feeder_quality_v1/conclusion', 'qualityFailReason'],
  ['老化检测', 'POST feeder_aging_v1/conclusion', 'agingFailReason'],
] as const)
  test(`${tool}: one feeder fails with a reason, and the other passes without it`, async ({
    app,
    sandbox,
  }) => {
    const [failed, passed] = [app.row('26008101'), app.row('26008102')]
    await openOnHost(app, tool)
    await app.tap('展开', failed)
    await app.expectToast('暂无数据')
    if (tool === '质检') {
      await app.tap('下料', failed)
      await app.expectToast('下料成功')
    }

    await app.tap('不通过', failed)
    await app.type('备注', '电机异响', app.popup)
    await app.tap('关闭', app.popup)
    await app.tap('不通过', passed)
    await expect(app.field('备注', app.popup)).toHaveValue('')
    await app.tap('关闭', app.popup)
    await app.tap('通过', passed)
    await app.answerDialog()
    await expect(passed).toBeHidden()
    await app.tap('不通过', failed)
    await expect(app.field('备注', app.popup)).toHaveValue('')
    await expect(app.popup).toContainText('26008101')
    await app.type('备注', '下料卡顿', app.popup)
    await app.tap('确认', app.popup)
    await expect(app.dialog).toContainText('确定要不通过吗？')
    await app.answerDialog()
    await expect(failed).toContainText('备注：下料卡顿')
    expect(sent(sandbox, request)).toEqual([
      { deviceNo: '26008102', quality: 2, [reasonKey]: '' },
      { deviceNo: '26008101', quality: 1, [reasonKey]: '下料卡顿' },
    ])

    await app.tap('历史记录')
    await app.expectRoute(
      `/tools/pages/feeder/${tool === '质检' ? 'quality-testing' : 'aging-detection'}/record`,
    )
    await app.tap('展开', failed)
    await expect(failed).toContainText('结果：不通过')
    await app.tap('展开', passed)
    await expect(passed).toContainText('结果：通过')
    await expect(failed).not.toContainText('结果')

    await app.tap('全部')
    await app.field('结束时间').click()
    await app.pickDay(formatDate(Date.now() - 2 * 86_400_000))
    await expect(app.text('暂无数据')).toBeVisible()
  })

test('a host is reset or unbound only in standby', async ({ app, sandbox }) => {
  const call = { world: sandbox.world, farmId: 1 }
  const row = app.row('FH26008002')
  await openTool(app, '饲喂器', '质检')
  await app.tap('解绑', row)
  await app.expectToast('主机待机中，才能解绑')
  await expect.poll(sandbox.broker.topics).toContain('/feederPro/FH26008002/host')
  changeHost(call, hostByNo(call, 'FH26008002'), { status: 1 })
  await expect(row).toContainText('主机待机中')
  await app.tap('解绑', row)
  await app.answerDialog()
  await app.expectToast('解绑成功')
  await expect(row).toBeHidden()

  await app.tap('恢复出厂设置')
  await app.answerDialog()
  await app.expectToast('恢复出厂设置成功')
  expect(sent(sandbox, 'feeder_host_device/init')).toEqual([{ hostDeviceNo }])
  await app.tap('添加设备')
  await app.expectRoute('/connect_device/pages/feeder-choose-mode')
  expect(app.query()).toEqual({ deviceType: 'feeder', deviceSource: '2' })
})
