import { fillFeedOrder, openAs } from '../feed-orders/steps'
import { addFromMenu, breedingHerd, givePassword, shownRows, WORKBENCH } from '../production/steps'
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

const FEEDINGS = {
  'a farrowing house': {
    home: '/feeder/pages/home/feeder-brith-page',
    request: 'manual_blank',
    pens: '分娩一舍 A-1',
    async fill(app: App) {
      await app.type('饲喂量（g）', '1500')
      await app.tap('栏位选择')
      await app.screen.getByRole('checkbox', { name: /栏位：\s*A-1\b/ }).click()
      await app.tap('确定')
    },
  },
  'a gestation house': {
    home: '/feeder/pages/home/feeder-breed-page',
    request: 'feed/manualFeeding',
    pens: '妊娠一舍-A',
    async fill(app: App) {
      await app.type('饲喂量（g）', '500')
      if (await app.rows.first().isVisible()) return
      await app.tap('栏位选择')
      await app.tap('妊娠一舍-A')
      await app.tap('全选')
      await app.tap('确定')
      await app.back()
    },
  },
}

for (const [house, { home, request, pens, fill }] of Object.entries(FEEDINGS))
  test(`the sows of ${house} are not fed twice unasked, on whichever page and after a restart`, async ({
    app,
    sandbox,
  }) => {
    const feed = async () => {
      await app.tap('手动下料')
      await fill(app)
      await app.tap('确定')
    }
    await app.open(home, { as: 'partner' })
    sandbox.faults.hold(request)
    await feed()
    await expect.poll(() => sandbox.requests(request)).toHaveLength(1)

    await app.open(home, { as: 'partner' })
    await readWarning(app, `上次“手动下料”（${pens}）可能已经成功`)
    await feed()
    await expectQuestion(app, `“手动下料”（${pens}）`, '再次提交')
    await app.expectRoute(home)
    sandbox.faults.loseAnswer(request)
    await feed()
    await readWarning(app)
    await app.back()
    await feed()
    await expectQuestion(app, `“手动下料”（${pens}）`)
    expect(sandbox.requests(request)).toHaveLength(3)
  })

test('who goes on with the next sow after a lost answer is asked about the earlier one', async ({
  app,
  sandbox,
}) => {
  await app.open(`${WORKBENCH}/pregnancy_check/index`)
  await addFromMenu(app, '新增')
  const choose = async (sow: string) => {
    await app.field('母猪耳号').click()
    await app.row(sow).click()
  }
  await choose('Y2003')
  sandbox.faults.loseAnswer('POST /api/pig-pregnancy')
  await app.tap('保存并新增')
  await readWarning(app)
  await choose('Y2002')
  await app.tap('保存并新增')
  await expectQuestion(app, '“妊检”（耳号 Y2003）')
})
