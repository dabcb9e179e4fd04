import { FARM } from '../../sandbox/accounts/directory'
import { sessions } from '../../sandbox/accounts/sessions'
import { herdOf } from '../../sandbox/production/herd/index'
import { WORKBENCH } from '../production/steps'
import { expect, test } from '../support'

for (const [kind, list, rows, overview] of [
  ['towers', 'tower/pages/tower/tower', 'tower/listNew', '料塔总览'],
  ['towers pro', 'feed-tower-pro/pages/feed-tower/feed-tower', 'towerPro/listNew', '料塔总览'],
  ['silos', 'feed-silo/pages/feed-silo/feed-silo', 'granary/listNew', '筒仓总览'],
] as const)
  test(`after a change of farms no row of the old one stays: ${kind}`, async ({ app, sandbox }) => {
    await app.open(`/${list}`)
    await expect(app.rows.first()).toBeVisible()
    await app.tap('工作台')
    await app.tap(overview)
    const release = sandbox.faults.hold(rows, { times: Infinity })
    const recover = sandbox.faults.refuse(rows, '服务暂不可用')
    await app.tap(/青禾二号育肥场/)
    await app.answerDialog()
    await expect(app.text('各场数据')).toBeHidden()
    if (kind === 'silos') await app.back()
    await app.expectRoute(list)
    await expect(app.text('服务暂不可用')).toBeVisible()
    recover()
    await app.tap('点击刷新')
    await expect(app.text('数据加载中...')).toBeVisible()
    await expect(app.rows).toHaveCount(0)
    release()
    await expect(app.rows.first().or(app.text('暂无数据'))).toBeVisible()
    expect(sandbox.requests(rows).at(-1)?.headers['pig-farm-id']).toBe('2')
  })

test('the rows of an earlier search fade, and "全选" waits for those of the new one', async ({
  app,
  sandbox,
}) => {
  await app.open(`${WORKBENCH}/breeding_pig/multi_select_pig`)
  await expect(app.rows.nth(5)).toBeVisible()
  const list = app.screen.getByRole('list')
  await expect(list).toHaveCSS('opacity', '1')
  const release = sandbox.faults.hold('api/pig-breeding')
  await app.field('请输入耳号').fill('Y2001')
  await expect(list).toHaveCSS('opacity', '0.3')
  await app.screen.getByRole('checkbox', { name: '全选' }).click()
  await expect(app.waiting).toBeVisible()
  await expect(app.button('确定')).toBeVisible()
  release()
  await expect(list).toHaveCSS('opacity', '1')
  await expect(app.button('确定(1)')).toBeVisible()
})

test('a read that hangs is sent once more, without a waiting indicator if nobody asked for it', async ({
  app,
  sandbox,
}) => {
  await app.page.clock.install()
  await app.open('/mine/pages/user-center/info-order')
  const entry = app.screen.getByRole('switch').nth(1)
  await expect(entry).toBeVisible()
  sandbox.faults.hold('GET push/my-sub-push', { times: 2 })
  sandbox.faults.loseAnswer('push/change-sub-push')
  await entry.click()
  await expect.poll(() => sandbox.requests('push/my-sub-push')).toHaveLength(3)
  await app.page.clock.runFor(8000)
  await expect.poll(() => sandbox.requests('push/my-sub-push')).toHaveLength(3)
  await expect(app.waiting).toBeHidden()
})

test('after a night away the pages are read again with a new sign-in, and keep what was ticked and typed', async ({
  app,
  sandbox,
}) => {
  const { pigs } = herdOf({ world: sandbox.world, farmId: FARM.breeding })
  const earNumbers = () =>
    app.rows.getByRole('checkbox').evaluateAll((ticks) => ticks.map((tick) => tick.ariaLabel))
  /** Meanwhile the sow gets another ear tag, and the token expires. */
  async function sleep(sow: string | null | undefined, newNumber: string) {
    await app.phone.lock()
    await app.page.clock.fastForward('08:00:00')
    pigs.find(({ earNumber }) => earNumber === sow)!.earNumber = newNumber
    sessions(sandbox.world).farmTokens.clear()
    await app.phone.unlock()
  }
  await app.page.clock.install()
  await app.open('/production/pages/productionpage')
  await app.tap('种猪淘汰预警')
  await app.rows.first().click()
  const ticked = app.rows.getByRole('checkbox').first()
  await ticked.click()
  const [, second, third] = await earNumbers()

  await sleep(second, 'Y9002')
  await expect(app.row('Y9002')).toBeVisible()
  await expect(ticked).toBeChecked()

  const reconnect = sandbox.faults.disconnect(/api/)
  await sleep('Y9002', 'Y9012')
  await expect(app.text('内容可能不是最新的')).toBeVisible()
  reconnect()
  await app.tap('点击刷新')
  await expect(app.row('Y9012')).toBeVisible()
  await expect(ticked).toBeChecked()
  await expect(app.toast).toBeHidden()

  await app.tap('批量淘汰')
  await app.field('重量（kg）').fill('215.5')
  await sleep(third, 'Y9003')
  await expect.poll(() => sessions(sandbox.world).farmTokens.size).toBe(1)
  await expect(app.field('重量（kg）')).toHaveValue('215.5')
  await app.back()
  await expect(app.row('Y9003')).toBeVisible()
  await expect(ticked).toBeChecked()
})
