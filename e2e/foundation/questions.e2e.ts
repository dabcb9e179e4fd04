import { breedingHerd } from '../production/steps'
import { expect, test, type App } from '../support'

const HOUSES = '/production/pages/workbench/house_manage/index'

/** Lists whose question is worded alike for every row, and the button that asks it. */
const LISTS = [
  [HOUSES, '删除'],
  ['/production/pages/workbench/pig_mating/index', '撤回'],
  ['/production/pages/workbench/pig_immune/index', '删除'],
  ['/tower/pages/bill-lading/bill-lading', '删除'],
  ['/mall/pages/address/user_address_list/index', '删除'],
  ['/mall/pages/goods/order_list/index', '取消订单'],
] as const

const question = (app: App) => app.dialog.or(app.popup)
/** A glyph's box may stick out of its line by a pixel or two. */
const isWhole = (name: HTMLElement) =>
  name.scrollWidth <= name.clientWidth && name.scrollHeight <= name.clientHeight + 4

test('a question names the row that it was asked from', async ({ app }) => {
  for (const [page, button] of LISTS) {
    await app.open(page)
    const rows = app.rows.filter({ has: app.page.getByRole('button', { name: button }) })
    const names: string[] = []
    for (const row of [rows.nth(0), rows.nth(1)]) {
      await app.tapDeliberate(button, row)
      names.push(await question(app).locator('strong').innerText())
      await app.tap('取消', question(app))
      await expect(row).toContainText(names.at(-1)!.split('\n')[0]!)
    }
    expect(names[0], page).not.toBe(names[1])
  }
})

test('a long name is whole in a question, and a missing one leaves no trace', async ({ app, sandbox }) => {
  const [long, nameless] = breedingHerd(sandbox.world).houses
  Object.assign(long!, { name: 'Z'.repeat(60) })
  Object.assign(nameless!, { name: undefined })
  await app.page.setViewportSize({ width: 360, height: 740 })
  await app.open(HOUSES)
  await app.page.evaluate(() => document.body.style.setProperty('-webkit-text-size-adjust', '130%'))
  await app.tap('删除', app.rows.nth(0))
  expect(await app.dialog.getByText('ZZZ').evaluate(isWhole)).toBe(true)
  await app.answerDialog('取消')
  await app.tap('删除', app.rows.nth(1))
  await expect(app.dialog).toHaveText(/^提示\s*确定要删除吗\?\s*取消\s*确定$/)
})

test('houses whose long names differ only at their ends are told apart where one is chosen', async ({
  app,
  sandbox,
}) => {
  const name = '东区二期大跨度水帘降温全漏缝地板配种舍甲'
  breedingHerd(sandbox.world).houses[0]!.name = name
  await app.page.setViewportSize({ width: 360, height: 640 })
  await app.open('/production/pages/workbench/breeding_pig/breeding_page')
  await app.field('转入栋舍').click()
  expect(await app.popup.getByText(name).evaluate(isWhole)).toBe(true)
})
