import { expect, test } from '../support'
import { breedingHerd, openPig, WORKBENCH } from './steps'

test('a wheel that is confirmed while it still turns answers where it comes to rest', async ({ app }) => {
  await app.open(`${WORKBENCH}/breeding_pig/record`)
  await app.tap('筛选')
  await app.field('所在栋舍').click()
  const types = app.popup.locator('.van-picker-column').first()
  await expect(types.getByRole('button').nth(1)).toBeVisible()
  const last = await types.getByRole('button').last().innerText()
  await app.page.addStyleTag({
    content: '.van-picker-column__wrapper { transition: transform 60s !important }',
  })
  await app.swipe(types, { y: -600 })
  await app.button(/^确[认定]$/, app.popup).click()
  await expect(app.screen.locator('.van-picker')).toHaveCount(0)
  await expect(app.field('所在栋舍')).toContainText(last.slice(0, 2))
})

test("a pig's card edits and prints only its newest load", async ({ app, sandbox }) => {
  await openPig(app, sandbox.world, 'Y2020')
  await expect(app.text('Y2020')).toBeVisible()
  sandbox.faults.refuse(/GET .*pig-breeding\/\d+$/, '服务繁忙', { times: 1 })
  await app.pullDown()
  await expect(app.button('点击刷新')).toBeVisible()
  breedingHerd(sandbox.world).pigs.find(({ earNumber }) => earNumber === 'Y2020')!.remark = '蹄伤'
  await app.tap('编辑')
  await expect(app.field('备注')).toHaveValue('蹄伤')
})

test('the leave picker shows a long ear number whole, and tells its two bearers apart', async ({
  app,
  sandbox,
}) => {
  const earNumber = 'DDHNNY20260000000017'
  for (const pig of breedingHerd(sandbox.world).pigs.filter((pig) => /^Y202[01]$/.test(pig.earNumber)))
    pig.earNumber = earNumber
  await app.open(`${WORKBENCH}/pig_leave/ear_number_select`)
  await app.screen.getByRole('searchbox').fill(earNumber)
  await app.tap('搜索')
  await expect(app.rows).toHaveCount(2)
  expect(
    await app
      .text(earNumber)
      .first()
      .evaluate((cell) => cell.scrollWidth - cell.clientWidth),
  ).toBe(0)
  await app.rows.first().click()
  await expect(app.screen.getByRole('checkbox', { checked: true })).toHaveCount(1)
})
