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
  const isWhole = (name: HTMLElement) =>
    name.scrollWidth <= name.clientWidth && name.scrollHeight <= name.clientHeight
  expect(await app.dialog.getByText('ZZZ').evaluate(isWhole)).toBe(true)
  await app.answerDialog('取消')
  await app.tap('删除', app.rows.nth(1))
  await expect(app.dialog).toHaveText(/^提示\s*确定要删除吗\?\s*取消\s*确定$/)
})
