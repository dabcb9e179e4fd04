import { byId } from '../../../sandbox/core/helpers'
import { cartOf, putInCart } from '../../../sandbox/mall/cart/cart'
import { customerOf } from '../../../sandbox/mall/shop/customers'
import { products } from '../../../sandbox/mall/shop/products'
import { expect, test, type App } from '../../support'

const CART = '/mall/pages/order_addcart/order_addcart'
const PRE_ORDER = 'POST order/pre/order'
const PRICE = 'cart/calculate/price'

const tick = (app: App, name: string, within = app.screen) => within.getByRole('checkbox', { name })
const expectBar = (app: App, total: string, pieces: number) =>
  expect(app.screen).toContainText(new RegExp(`合计： ¥${total}(?![\\d.]).*去结算 \\(${pieces}\\)`))

test('lines of two shops are changed, reselected, priced and checked out as shown', async ({
  app,
  sandbox,
}) => {
  const bodies = (pattern: string) => sandbox.requests(pattern).map(({ body }) => body)
  const [feed, stale] = [app.row('保育猪'), app.row('头孢噻呋')]
  await app.open(CART)
  await expect(app.text('购物车（4）')).toBeVisible()
  await app.tap('去结算 (0)')
  await app.expectToast('请选择产品')

  await tick(app, '全选').click()
  await expectBar(app, '344.40', 5)
  await expect(tick(app, '头孢噻呋')).toBeDisabled()
  await expect(tick(app, '伊维菌素')).toBeDisabled()

  sandbox.faults.refuse('cart/num', '商品库存不足', { times: 1 })
  await app.tap('增加', feed)
  await app.expectToast('商品库存不足')
  await expect(app.field('数量', feed)).toHaveText('2')

  // Taps made while a change is on its way follow it as one.
  const release = sandbox.faults.hold('cart/num')
  for (let taps = 0; taps < 3; taps++) await app.tap('增加', feed)
  release()
  await expectBar(app, '788.40', 8)
  expect(bodies('cart/num').slice(1)).toEqual([3, 5].map((number) => ({ id: 1, number })))

  await app.tap(/优惠明细/)
  await expect(app.popup).toContainText(/商品总价：¥799.40.*店铺优惠：-¥6.00平台优惠：-¥5.00共优惠：-¥11.00/)
  await tick(app, '保育猪', app.popup).click()
  await expect(app.popup).toContainText('合计： ¥54.40')
  await expect(tick(app, '保育猪', app.popup)).not.toBeChecked()
  await app.tap('关闭', app.popup)

  await app.tap('重选', stale)
  await app.popup.getByRole('radio', { name: '100ml' }).click()
  await app.field('数量', app.popup).fill('')
  await app.tap('确定', app.popup)
  await app.expectToast('单次可购买商品数量范围为 1~99')
  await app.field('数量', app.popup).fill('2')
  await app.doubleTap(app.button('确定', app.popup))
  await expect(stale).toContainText(/规格：100ml\s*￥81/)
  expect(bodies('cart/resetcart')).toEqual([{ id: 3, productId: 7, num: 2, unique: 702 }])

  // The price of an earlier choice arrives last.
  const releasePrice = sandbox.faults.hold(PRICE)
  await tick(app, '保育猪').click()
  await tick(app, '康牧动保专营店').click()
  await expectBar(app, '950.40', 10)
  await Promise.all([app.page.waitForEvent('requestfinished'), releasePrice()])
  await expectBar(app, '950.40', 10)

  sandbox.faults.refuse(PRE_ORDER, '暂不能下单')
  const releaseNumber = sandbox.faults.hold('cart/num')
  await app.tap('减少', feed)
  await app.doubleTap(app.button('去结算 (9)'))
  await expect(app.waiting).toBeVisible()
  expect(bodies(PRE_ORDER)).toEqual([])
  releaseNumber()
  await app.expectToast('暂不能下单')
  await expectBar(app, '802.40', 9)
  expect(bodies(PRE_ORDER)).toEqual([
    { preOrderType: 'shoppingCart', orderDetails: [1, 2, 3].map((shoppingCartId) => ({ shoppingCartId })) },
  ])

  sandbox.faults.refuse(PRICE, '计价失败')
  await tick(app, '保育猪').click()
  await app.expectToast('计价失败')
  await expectBar(app, '0', 0)
})

test('managing: what cannot be bought can still be collected and deleted', async ({ app, sandbox }) => {
  const { world } = sandbox
  putInCart(world, app.account(), { productId: 9, productAttrUnique: 901, cartNum: 1 })
  await app.open(CART)
  await app.tap('管理')
  await tick(app, '全选').click()
  await expect(tick(app, '伊维菌素')).toBeChecked()
  await app.tap('取消')
  await expect(tick(app, '伊维菌素')).not.toBeChecked()
  await expectBar(app, '376.40', 6)
  await app.pullDown()
  await expectBar(app, '0', 0)

  await tick(app, '保育猪').click()
  await app.tap('管理')
  await tick(app, '伊维菌素').click()
  await app.tap('移入收藏')
  await app.answerDialog('取消')
  await tick(app, '保育猪').click()
  await app.tap('移入收藏')
  await app.expectToast('收藏成功')
  await expect(app.text('购物车（4）')).toBeVisible()
  expect(customerOf(world, app.account()).collectedProductIds.has(28)).toBe(true)

  const recover = sandbox.faults.refuse('cart/delete', '删除失败')
  await app.tap('清空')
  await app.expectToast('删除失败')
  await app.tap('删除')
  await app.expectToast('请选择产品')
  await tick(app, '全选').click()
  await app.tap('删除')
  await app.answerDialog()
  await app.expectToast('删除失败')
  recover()
  await app.tap('删除')
  await app.answerDialog()
  await expect(app.rows).toHaveText([/补料槽.*该商品已失效/])
  await app.tap('清空')
  await expect(app.text('购物车为空哦~')).toBeVisible()
  await expect(app.text('热门推荐')).toBeVisible()
  expect(cartOf(world, app.account())).toEqual([])
})

test('a download is not ordered together with goods that are carried', async ({ app, sandbox }) => {
  putInCart(sandbox.world, app.account(), { productId: 34, productAttrUnique: 3401, cartNum: 1 })
  await app.open(CART)
  await tick(app, '全选').click()
  await app.tap(/^去结算/)
  await app.expectToast('不同类型的商品请分开结算')
  await app.expectRoute(CART)
})

test('goods taken off sale while they are ticked leave the rest to be ordered', async ({ app, sandbox }) => {
  await app.open(CART)
  await tick(app, '全选').click()
  await expectBar(app, '344.40', 5)
  byId(products(sandbox.world), 12).isShow = false
  await app.tap(/^去结算/)
  await app.expectToast('商品已失效，请重新选择')
  await expectBar(app, '54.40', 3)
  await app.tap(/^去结算/)
  await app.expectRoute('/mall/pages/goods/order_confirm/index')
})

test('a guest sees the hot goods, and no cart is asked for', async ({ app, sandbox }) => {
  await app.open(CART, { as: null })
  await expect(app.text('购物车为空哦~')).toBeVisible()
  await expect(app.text('热门推荐')).toBeVisible()
  expect(sandbox.requests(/\/cart\//)).toEqual([])
})

test('a read that gets lost does not hold up an order for long', async ({ app, sandbox }) => {
  await app.open(CART)
  await tick(app, '全选').click()
  await expectBar(app, '344.40', 5)
  sandbox.faults.hold('cart/list', { times: 1 })
  await app.phone.lock()
  await app.phone.unlock()
  await app.tap('去结算 (5)')
  await expect(app.waiting).toBeVisible()
  await expect(app.waiting).toBeHidden({ timeout: 30_000 })
  await app.expectRoute('/mall/pages/goods/order_confirm/index')
})

test('a quantity whose answer was lost is read again, until the mall must have carried it out', async ({
  app,
  sandbox,
}) => {
  await app.open(CART)
  await tick(app, '全选').click()
  await expectBar(app, '344.40', 5)
  await app.page.route('**/cart/num*', (route) => route.fetch().then(() => route.abort()))
  await app.tap('增加', app.row('保育猪'))
  await app.expectToast('请求失败')
  await expectBar(app, '492.40', 6)

  await app.page.unroute('**/cart/num*')
  const release = sandbox.faults.hold('cart/list', { times: Infinity })
  const carryOut = sandbox.faults.handleLate('cart/num')
  await app.tap('增加', app.row('保育猪'))
  await app.expectToast('系统错误')
  await expect(app.text('正在核对最新内容…')).toBeVisible()
  await expect(app.waiting).toBeHidden()
  await app.tap('去结算 (6)')
  await expect(app.waiting).toBeVisible()
  expect(sandbox.requests(PRE_ORDER)).toEqual([])
  sandbox.faults.refuse(PRE_ORDER, '暂不能下单', { times: 1 })
  release()
  await app.expectToast('暂不能下单')
  await expectBar(app, '492.40', 6)
  carryOut()
  await expectBar(app, '640.40', 7)

  // Nothing stays ticked that might be priced with another quantity than it shows, whichever read comes last.
  sandbox.faults.refuse('cart/list', '服务繁忙')
  const releaseFirst = sandbox.faults.hold('cart/list', { times: 2 })
  sandbox.faults.loseAnswer('cart/num')
  const reads = sandbox.requests('cart/list').length
  await app.tap('增加', app.row('保育猪'))
  await expect.poll(() => sandbox.requests('cart/list').length).toBe(reads + 2)
  await app.phone.lock()
  await app.phone.unlock()
  releaseFirst()
  await expectBar(app, '0', 0)
})
