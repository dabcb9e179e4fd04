import { expect, test } from '../support'
import { breedingHerd, chooseHouse, confirmSuccess, openPig, WORKBENCH } from './steps'

test('choices that failed to load are asked for again at the tap, and a failure is called one', async ({
  app,
  sandbox,
}) => {
  const endFaults = [/dictType/, /house\/list/].map((path) => sandbox.faults.disconnect(path))
  await app.open(`${WORKBENCH}/pig_leave/add`)
  await app.field('离场类型').click()
  await expect(app.popup).toContainText('网络异常')
  await app.systemBack()
  await app.open(`${WORKBENCH}/transferFarm/add`)
  await app.field('转入场地').click()
  await app.popup.getByRole('radio', { name: '青禾二号育肥场' }).click()
  await app.tap('完成', app.popup)
  await app.field('转入栋舍').click()
  await expect(app.toast).not.toHaveText('该场地下无栋舍')
  for (const end of endFaults) end()
  await chooseHouse(app, '转入栋舍', '育肥舍', '育肥三舍')
  await expect(app.field('转入栋舍')).toHaveText('育肥三舍')
})

test('wheels that open before their houses have come still stand at the fitting one', async ({
  app,
  sandbox,
}) => {
  const release = sandbox.faults.hold(/house\/list/)
  await app.open(`${WORKBENCH}/pig_pork_leave/add`)
  await app.field('位置').click()
  await expect(app.popup).toContainText('加载中')
  release()
  await expect(app.popup.locator('.van-picker-column__item--selected').first()).toHaveText('育肥舍')
  await app.tap('确认', app.popup)
  await expect(app.field('位置')).toHaveText('育肥一舍')
})

test('a farm without houses is told where they are set up', async ({ app, sandbox }) => {
  sandbox.faults.succeed('house/list', { list: [] })
  await app.open(`${WORKBENCH}/pig_pork_leave/add`)
  await app.field('位置').click()
  await expect(app.popup).toContainText('请先在栋舍管理中新增')
})

test('a farm can be chosen where the tree marks none, and a company never', async ({ app, sandbox }) => {
  sandbox.faults.succeed('/api/farm/v1/tree', [
    { id: 1, name: '青禾牧业有限公司', children: [{ id: 2, name: '青禾二号育肥场' }] },
  ])
  await app.open(`${WORKBENCH}/transferFarm/add`)
  await app.field('转入场地').click()
  await expect(app.popup.getByRole('radio')).toHaveCount(1)
  await app.popup.getByRole('radio', { name: '青禾二号育肥场' }).click()
  await app.tap('完成', app.popup)
  await expect(app.field('转入场地')).toHaveText('青禾二号育肥场')
})

test('a correction is not undone from a row that a slow reload has yet to replace', async ({
  app,
  sandbox,
}) => {
  await openPig(app, sandbox.world, 'Y2044')
  await app.tab('生产信息').click()
  await app
    .button(/^第\d+胎/)
    .first()
    .click()
  await app.tap('编辑断奶')
  await app.field('断奶窝重(KG)').fill('71.5')
  const release = sandbox.faults.hold(/pig-breeding\/event/)
  await app.tap('保存')
  await confirmSuccess(app)
  await app.tap('编辑断奶')
  await expect(app.waiting).toBeVisible()
  release()
  await expect(app.field('断奶窝重(KG)')).toHaveValue('71.5')
})

test('a sow’s label bears the ear number that has just been corrected, however slow her card is', async ({
  app,
  sandbox,
}) => {
  await openPig(app, sandbox.world, 'Y2044')
  await app.tap('编辑')
  await app.field('母猪耳号').fill('Y2944')
  await app.tap('保存')
  await expect(app.dialog).toContainText('操作成功')
  const release = sandbox.faults.hold(/GET .*pig-breeding\/\d+$/)
  await confirmSuccess(app)
  await app.tap('二维码')
  await expect(app.waiting).toBeVisible()
  release()
  await expect(app.screen.getByRole('img', { name: '母猪耳号：Y2944' })).toBeVisible()
})

test('who goes back after a lost answer is told that the list may be old, until the record is there', async ({
  app,
  sandbox,
}) => {
  async function addMemo(text: string) {
    await app.tap('新增')
    await app.field('事件记录').fill(text)
    await app.tap('完成')
    await app.answerDialog('知道了')
    await app.back()
    await app.answerDialog()
  }
  const checking = app.text('正在核对最新内容…')
  await app.open(`${WORKBENCH}/memorandum/index`)

  await test.step('the write is carried out after he has gone back', async () => {
    const carryOut = sandbox.faults.handleLate('memorandum/add')
    await addMemo('三号塔换绞龙')
    await expect(checking).toBeVisible()
    carryOut()
    await expect(app.button('三号塔换绞龙')).toBeVisible()
    await expect(checking).toBeHidden()
  })

  await test.step('reception stays away', async () => {
    sandbox.faults.loseAnswer('memorandum/add')
    const reconnect = sandbox.faults.disconnect('memorandum/list')
    await addMemo('二号舍换水嘴')
    await expect(checking).toBeVisible()
    await expect(app.button('三号塔换绞龙')).toBeVisible()
    await expect(app.text('内容可能不是最新的')).toBeVisible()
    reconnect()
    await app.tap('点击刷新')
    await expect(app.button('二号舍换水嘴')).toBeVisible()
    await expect(app.text('内容可能不是最新的')).toBeHidden()
  })
})

test('a list keeps its place when its reload fails, and reads again at the next return', async ({
  app,
  sandbox,
}) => {
  await app.open(`${WORKBENCH}/breeding_pig/record`)
  await expect(app.rows.first()).toBeVisible()
  await app.scrollUntil(app.row('Y2044'))
  const reconnect = sandbox.faults.disconnect('pig-breeding/archives')
  await app.row('Y2044').click()
  await expect(app.button('二维码')).toBeVisible()
  await app.back()
  await expect(app.text('内容可能不是最新的')).toBeVisible()
  await expect(app.row('Y2044')).toBeInViewport()
  reconnect()
  await app.phone.lock()
  await app.phone.unlock()
  await expect(app.text('内容可能不是最新的')).toBeHidden()
  await expect(app.row('Y2044')).toBeInViewport()
})

test('a record is sent though counts are missing and what it rests on cannot be read again', async ({
  app,
  sandbox,
}) => {
  for (const { state } of breedingHerd(sandbox.world).pigs) state.piggyNumber = undefined
  sandbox.faults.succeed('GET /api/pig-piggy', { list: [{ id: 1, pigBreedingId: 2, earNumber: 'Y2033' }] })
  for (const [list, sow, button, typed, request] of [
    ['pregnancy_check/index', 'Y2012', '去妊检', {}, 'POST /api/pig-pregnancy'],
    ['weaning/index', 'Y2042', '去断奶', { 断奶仔猪数: '0' }, 'POST /api/pig-weaned/weanedNew'],
    ['lactation_archives/index', 'Y2033', '去离场', { 离场数量: '1' }, 'leave-refactor'],
  ] as const) {
    await app.open(`${WORKBENCH}/${list}`, { query: { current: 1 } })
    await app.row(sow).click()
    await app.tap(button, app.row(sow))
    for (const [label, text] of Object.entries(typed)) await app.field(label).fill(text)
    if (button === '去离场') await app.choose('离场类型', '其他')
    const endRefusals = sandbox.faults.refuse(/^GET /, '没有权限')
    await app.tap('保存')
    await expect.poll(() => sandbox.requests(request)).toHaveLength(1)
    await expect(app.waiting).toBeHidden()
    endRefusals()
  }
})
