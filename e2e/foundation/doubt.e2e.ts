import { fillFeedOrder, openAs } from '../feed-orders/steps'
import { breedingHerd, givePassword, shownRows, WORKBENCH } from '../production/steps'
import { expect, test, type App } from '../support'
import { enterSmsCode } from '../support/sign-on'
import { openTool } from '../tools/steps'

async function readWarning(app: App, text = '未收到处理结果') {
  await expect(app.dialog).toContainText(text)
  await app.answerDialog('知道了')
}
async function expectQuestion(app: App, deed: string, answer = '取消') {
  await expect(app.dialog).toContainText(`上次${deed}未收到处理结果`)
  await app.answerDialog(answer)
}

test('a new feed order is in doubt for all its buttons', async ({ app, sandbox }) => {
  await openAs(app, 'feedclerk')
  await app.tap('新增')
  await fillFeedOrder(app, 'JS202400000000000099')
  sandbox.faults.loseAnswer('submitForm')
  await app.tap('提交')
  await readWarning(app)
  await app.tap('暂存')
  await expectQuestion(app, '“提交”（JS202400000000000099）')
  expect(sandbox.requests('saveForm')).toEqual([])
})

test('only the record whose withdrawal got no answer is asked about, by its name', async ({
  app,
  sandbox,
}) => {
  const herd = breedingHerd(sandbox.world)
  for (const { id } of herd.events) herd.withdrawals.set(id, { type: 'PIG_MATING', undo() {} })
  await app.open(`${WORKBENCH}/pig_mating/index`)
  await app.tab('记录').click()
  const [first, second] = [shownRows(app).nth(0), shownRows(app).nth(1)]
  sandbox.faults.answer(/rollBack/, { status: 504, error: 'Gateway Timeout' }, { times: 1 })
  await app.tapDeliberate('撤回', first)
  await givePassword(app)
  await readWarning(app)
  await app.tapDeliberate('撤回', first)
  await givePassword(app)
  await expectQuestion(app, '“撤回”（母猪耳号 Y2002）')
  await app.tapDeliberate('撤回', second)
  await givePassword(app)
  await app.expectToast('撤回成功')
  expect(sandbox.requests(/rollBack/)).toHaveLength(2)
})

test('a refusal of the second attempt leaves the first in doubt', async ({ app, sandbox }) => {
  await openTool(app, '饲喂器', '质检')
  await app.tap(/FH26008001/)
  const row = app.row('26008101')
  sandbox.faults.loseAnswer('feeder_quality_v1/feed')
  await app.tap('下料', row)
  await readWarning(app)
  await app.tap('清料', row)
  await app.expectToast('清料成功')
  sandbox.faults.refuse('feeder_quality_v1/feed', '余料不足', { times: 1 })
  await app.tap('下料', row)
  await expectQuestion(app, '“下料”', '再次提交')
  await app.expectToast('余料不足')
  await app.tap('下料', row)
  await expectQuestion(app, '“下料”')
})

test('a save that may add feeding times is not repeated unasked', async ({ app, sandbox }) => {
  await app.open('/feeder/pages/home/feeder-brith-page', { as: 'partner' })
  await app.tap('饲喂策略')
  await app.tap('产前饲喂策略')
  await app.tap('系统统一饲喂')
  sandbox.faults.loseAnswer('prenatal_update')
  await app.tap('确定')
  await readWarning(app)
  await app.tap('确定')
  await expect(app.dialog).toContainText('确定要再次提交吗')
})

test('a changed password may count without an answer, and the user is told how to find out', async ({
  app,
  sandbox,
}) => {
  await app.open('/mine/pages/user-center/passwd')
  await enterSmsCode(app, sandbox, app.account().phone)
  await app.field('新密码').fill('brandnew88')
  await app.field('确认新密码').fill('brandnew88')
  sandbox.faults.loseAnswer('PUT /sso/user/password')
  await app.tap('确定')
  await readWarning(app, '请先用新密码登录核对')
  await app.tap('确定')
  await expectQuestion(app, '“修改密码”')
})

test('a binding without an answer ends, and can be tried again', async ({ app, sandbox }) => {
  const handed = { deviceType: 'tower_new', deviceSource: 1, deviceNumber: 'LT26009002', deviceId: 108 }
  sandbox.faults.answer('tower/bind', { status: 504, error: 'Gateway Timeout' }, { times: 1 })
  await app.open('/connect_device/pages/connect-net', { handed: { ...handed, loadingType: 'device' } })
  await readWarning(app)
  await expect(app.text('设备绑定未完成')).toBeVisible()
  await app.tap('重新绑定')
  await expectQuestion(app, '“绑定设备”（LT26009002）')
  await expect(app.button('重新绑定')).toBeVisible()
})
