import { expect, test } from '../support'
import { sent, tick } from '../tower/steps'
import { LIST } from './steps'

const NUMBER = '4500220001_00010_0002'
const DETAIL = '/feed-tower-pro/pages/order-detail/order-detail'

test('a typed waybill is assigned once, and is then found by scanning and in the log', async ({
  app,
  sandbox,
}) => {
  await app.open(LIST)
  await app.tap('订单识别')
  await app.tap('手动录入', app.popup)
  await expect(app.field('订单号第1段')).toBeFocused()
  await app.page.keyboard.type('450022000100010000')
  await expect(app.button('确认')).toBeDisabled()
  // One digit too many is left out.
  await app.page.keyboard.type('29')
  await app.tap('确认')
  await expect(app.text('哺乳母猪料')).toBeVisible()

  await app.tap('确定')
  for (const name of ['东区分娩1号塔', '东区妊娠2号塔', '东区妊娠1号塔', '东区妊娠2号塔'])
    await tick(app, name).click()
  await app.systemBack()
  await app.tap('确定')
  await app.tap('提交')
  await expect(app.popup).toContainText('东区分娩1号塔东区妊娠1号塔')
  sandbox.faults.refuse('POST /api/tower_config', '保存失败', { times: 1 })
  await app.tap('确定', app.popup)
  await app.expectToast('保存失败')
  await app.doubleTap(app.button('确定', app.popup))
  await app.expectRoute(DETAIL)
  await expect(app.text('东区分娩1号塔')).toBeVisible()
  const assignment = expect.objectContaining({
    orderNumber: NUMBER,
    feedType: '妊娠母猪料',
    feedTypeId: '3001027',
    ids: [1103, 1101],
    plantCode: 'NY01',
  })
  expect(sent(sandbox, 'POST /api/tower_config')).toEqual([[assignment], [assignment]])

  await app.back()
  await expect(app.field('订单号第3段')).toHaveValue('0002')
  await app.back()
  await app.phone.set({ scanResult: NUMBER.slice(1) })
  await app.tap('订单识别')
  await app.tap('扫码识别', app.popup)
  await app.answerDialog('同意')
  await app.expectToast('识别失败')
  await app.phone.set({ scanResult: NUMBER })
  await app.tap('订单识别')
  await app.tap('扫码识别', app.popup)
  await app.expectRoute(DETAIL)

  await app.back()
  await app.tap('订单记录')
  await expect(app.text('合计订单数： 7 个')).toBeVisible()
  sandbox.faults.refuse('tower_config_log/total', '系统繁忙', { times: 1 })
  await app.field('请输入订单号').fill('4500220001')
  await app.tap('搜索')
  await expect(app.text('合计订单数： -- 个')).toBeVisible()
  await expect(app.rows).toHaveText([/更新料塔数：?2/])
})

test('a waybill that an address makes up is not shown', async ({ app }) => {
  const data = { orderNumber: NUMBER, entries: [{ name: '伪造饲料' }] }
  await app.open('/feed-tower-pro/pages/order-info/order-info', { query: { data: { data } } })
  await expect(app.text('请从列表进入')).toBeVisible()
})
