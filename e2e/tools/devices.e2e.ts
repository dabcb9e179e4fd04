import { towerById } from '../../sandbox/tower/towers'
import { sent } from '../installation/steps'
import { expect, test, type App } from '../support'
import { openTool, TOOLS } from './steps'

const NUMBER = '设备编号或序列号'

async function lookUp(app: App, text: string, label = NUMBER) {
  await app.field(label).fill(text)
  await app.field(label).press('Enter')
}

async function unbind(app: App, answers: { sure?: string; reset: string }) {
  await app.tap('解绑')
  await app.answerDialog(answers.sure)
  await expect(app.dialog).toContainText('是否重置校准数据？')
  await app.systemBack()
  await app.answerDialog(answers.reset)
}

test('a tower is unbound by its serial number, and reset only once that has worked', async ({
  app,
  sandbox,
}) => {
  await openTool(app, '料塔', '强制解绑')
  await app.field(NUMBER).fill('LT26000101')
  await expect(app.text('妊娠1号塔')).toBeVisible()

  const answer = sandbox.faults.hold('deviceInfoByNo')
  await app.field(NUMBER).fill('LT26000102')
  await expect(app.button('解绑')).toBeDisabled()
  await expect.poll(() => sandbox.requests('deviceInfoByNo')).toHaveLength(2)
  await app.field(NUMBER).fill('SN240900103 ')
  await expect(app.text('分娩1号塔')).toBeVisible()
  answer()

  sandbox.faults.refuse('forceUnbind', '设备测量中', { times: 1 })
  await unbind(app, { reset: '是' })
  await app.expectToast('设备测量中')
  await expect(app.text('LT26000103')).toBeVisible()
  await unbind(app, { reset: '是' })
  await app.expectToast('重置成功')
  expect(sent(sandbox, 'tower/forceUnbind')).toEqual(Array(2).fill({ deviceNo: 'SN240900103', isReset: '1' }))
  expect(sent(sandbox, 'resetMeasureInfo')).toEqual([{}])
  expect(towerById(sandbox.world, 103).deviceNo).toBe('')
  await expect(app.field(NUMBER)).toHaveValue('')
})

test('silos, lidded towers and hosts are unbound, each in its own way', async ({ app, sandbox }) => {
  await openTool(app, 'Drannic筒仓', '强制解绑')
  await lookUp(app, 'TC0')
  await app.expectToast('请输入正确的设备编号或序列号')
  await lookUp(app, 'TC26002101')
  sandbox.faults.refuse('granary/resetMeasureInfo', '系统繁忙')
  await unbind(app, { sure: '确认', reset: '确定' })
  await app.expectToast('解绑成功，重置失败：系统繁忙')
  await app.expectRoute(TOOLS)

  await openTool(app, 'Skelvo料塔', '强制解绑')
  // The keyboard is closed without its search key.
  await app.field(NUMBER).fill('LP26001101')
  await app.field(NUMBER).blur()
  await unbind(app, { reset: '否' })
  await app.expectToast('解绑成功')
  expect(sent(sandbox, 'towerPro/forceUnbind')).toEqual([{ deviceNo: 'LP26001101', isReset: '0' }])
  expect(sent(sandbox, 'towerPro/resetMeasureInfo')).toEqual([])
  await app.field(NUMBER).fill('LP26001101')
  await expect(app.button('解绑')).toBeDisabled()

  await openTool(app, '饲喂器', '强制解绑')
  await lookUp(app, '', '主机名称')
  await app.expectToast('请输入主机名称')
  await lookUp(app, '分娩一舍主机', '主机名称')
  await expect(app.text('FH26000101')).toBeVisible()
  await app.tap('解绑')
  await app.answerDialog()
  await app.expectToast('解绑成功')
  expect(sent(sandbox, 'force_unbind')).toEqual([{ hostDeviceAlias: '分娩一舍主机' }])
})

test('a radar’s parameter is read and written', async ({ app, sandbox }) => {
  const query = async (deviceNo: string) => {
    await app.field('设备编号').fill(deviceNo)
    await app.tap('查询')
  }
  const confirm = async (param: string, toast: string) => {
    await app.type('设置参数值', param)
    await app.tap('确认', app.popup)
    await app.expectToast(toast)
  }
  await openTool(app, 'Skelvo料塔', '雷达调参')
  await query('LP26001101')
  await expect(app.field('当前参数值')).toHaveValue('35')
  await expect(app.text('东区妊娠1号塔')).toBeVisible()
  await app.type('设置参数值', '44')
  await app.tap('取消', app.popup)
  await query('LP0')
  await app.expectToast('设备不存在')
  await expect(app.text('东区妊娠1号塔')).toBeHidden()

  await query('LP26001102')
  await expect(app.field('设置参数值')).toHaveValue('')
  await confirm('', '请输入参数值')
  await confirm('101', '参数值必须在0-100之间')
  sandbox.faults.refuse('setRdParam', '设备已离线', { times: 1 })
  await confirm('8.5', '设备已离线')
  await confirm('50', '修改成功')
  expect(sent(sandbox, 'setRdParam')).toEqual(['8', '50'].map((param) => ({ deviceNo: 'LP26001102', param })))
  await expect(app.button('查询')).toBeDisabled()
})
