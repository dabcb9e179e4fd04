/*
 * Shared steps and lookups for the mall tests: page routes, finders for controls, and short
 * sequences for confirming, choosing a coupon and paying. The lookups read the sandbox's world
 * directly, while the steps act through the app, so a test can compare the two sides.
 */
import { byId } from '../../sandbox/core/helpers'
import { makePreOrder } from '../../sandbox/mall/orders/checkout.handlers'
import { orders } from '../../sandbox/mall/orders/orders'
import { expect, type App, type Sandbox } from '../support'

export const PAGES = {
  goods: '/mall/pages/goods/goods_details/index',
  cart: '/mall/pages/order_addcart/order_addcart',
  confirm: '/mall/pages/goods/order_confirm/index',
  payment: '/mall/pages/goods/order_payment/index',
  result: '/mall/pages/goods/order_pay_status/index',
  alipayResult: '/mall/pages/goods/alipay_return/alipay_return',
  transfer: '/mall/pages/goods/transferAccount/index',
  orders: '/mall/pages/goods/order_list/index',
}

export const bodies = (sandbox: Sandbox, pattern: string) => sandbox.requests(pattern).map(({ body }) => body)
/**
 * Relies on `orders` listing the newest order first.
 */
export const newestOrder = ({ world }: Sandbox) => orders(world)[0]!
export const pastOrder = ({ world }: Sandbox, id: number) => byId(orders(world), id)

export const radio = (app: App, name: string, within = app.screen) => within.getByRole('radio', { name })
export const checkbox = (app: App, name: string, within = app.screen) =>
  within.getByRole('checkbox', { name })
export const headline = (app: App) => app.screen.getByRole('heading', { level: 1 })

/** The total, once it has settled. */
export async function expectTotal(app: App, total: string) {
  // The text may already match while a request is running, hence the second wait.
  await expect(app.screen.locator('footer .total')).toHaveText(`合计： ${total}`)
  await expect(app.waiting).toBeHidden()
}

/** Opens the confirmation of one piece of the goods' first SKU. */
export function openConfirmation(app: App, { world }: Sandbox, productId: number, groupBuyRecordId = 0) {
  // SKU ids follow from the product id: product 101 gives 101 * 100 + 1 = 10101.
  const line = {
    productId,
    attrValueId: productId * 100 + 1,
    productNum: 1,
    groupBuyActivityId: null,
    groupBuyRecordId,
  }
  return app.open(PAGES.confirm, {
    query: makePreOrder(world, app.account(), { preOrderType: 'buyNow', orderDetails: [line] }),
  })
}

export async function chooseCoupon(app: App, row: RegExp, name: string) {
  await app.tap(row)
  await checkbox(app, name, app.popup).click()
  await app.tap('确定', app.popup)
}

export async function payBy(app: App, method: string) {
  await radio(app, method).click()
  // The double tap makes each payment in the tests also a check against paying twice.
  await app.doubleTap(app.button('立即支付'))
}
