import { byId } from '../../sandbox/core/helpers'
import { orders } from '../../sandbox/feed-orders/orders'
import { expect, type App, type Sandbox } from '../support'

/** The seeded orders' ids. */
export const ORDER = { drafted: 1, submitted: 2, onTheWay: 3, returned: 4 }

export const storedOrder = ({ world }: Sandbox, id: number) => byId(orders(world), id)

/** Through the module's home page, which reads the role. */
export async function openAs(app: App, as: string, entry = '料单列表') {
  await app.open('/feed-form/pages/home', { as })
  await app.tap(entry)
  await expect(app.rows.first()).toBeVisible()
}

/** Finds one order by its number, and returns its card. */
export async function findOrder(app: App, number: string | null | undefined) {
  await app.field('请输入单据号').fill(number ?? '')
  await app.tap('查询')
  await expect(app.rows).toHaveText([new RegExp(number ?? '')])
  return app.rows.first()
}

/** Android explains a permission before its first use. */
export const agree = (app: App) => app.answerDialog('同意')

export const sent = (sandbox: Sandbox, path: string | RegExp) =>
  sandbox.requests(typeof path === 'string' ? `POST ${path}` : path).map(({ body }) => body)

export async function select(app: App, field: string, name: string | RegExp, company?: string) {
  await app.field(field).click()
  if (company) await app.tap(company)
  await app.screen.getByRole('radio', { name }).click()
  await app.tap('确定')
  await expect(app.field(field)).toContainText(name)
}

export async function dropDown(app: App, label: string, name: string) {
  await app.tap(label)
  await app.screen.getByRole('option', { name }).click()
}

/** Fills in all that a new order must have. */
export async function fillFeedOrder(app: App, number: string) {
  await app.field('单据号').fill(number)
  await select(app, '猪场', '青禾二号育肥场', '青禾牧业有限公司')
  await select(app, '承运商', '宛通散装料车队', '宛通物流有限公司')
  await select(app, '司机', '曹卫东')
  await expect(app.field('车牌号')).not.toHaveText('请选择')
  await select(app, '品名1', '保育料')
  await app.type('数量1', '12.5')
}
