/*
 * Tests the customer's order list and detail pages through the life of an order: paying,
 * cancelling, deleting, receiving and buying again. The tests start from seeded orders or create
 * one in the world, and several change the world behind the app's back, so that the screen is out
 * of date when the customer taps. Faults that refuse, hold or cut off requests show how the pages
 * recover. The order of steps matters in those tests, because a fault has to be set after the
 * first load and before the action it should hit.
 */
import { cancelOrder, createOrder, receiveOrder } from '../../../sandbox/mall/orders/orders'
import { expect, test, type App } from '../../support'
import { bodies, PAGES, pastOrder } from '../purchase-steps'

const LIST = '/mall/pages/goods/order_list/index'
const DETAILS = '/mall/pages/goods/order_details/index'
const VIRTUAL_DETAILS = '/mall/pages/goods/virtual_order_details/index'
const USER_CENTRE = '/mall/pages/user/index'

const openOrder = (app: App, { orderNo }: { orderNo: string }, page = DETAILS) =>
  app.open(page, { query: { orderNo } })
/**
 * Finds the label and value pair that contains `label`, so an assertion can look at one fact
 * without matching the same text elsewhere on the page.
 */
const fact = (app: App, label: string) => app.screen.locator('dl', { hasText: label })

test('an order left unpaid is cancelled and deleted; a shipped one is received and bought again', async ({
  app,
  sandbox,
}) => {
  const { orderNo, payPrice } = pastOrder(sandbox, 1)
  await app.open('/mall/pages/goods/order_payment/index', { query: { orderNo, payPrice } })
  // Leaving the payment page without paying leads to the order list, where the order waits with
  // its countdown.
  await app.back()
  await app.expectRoute(LIST)
  await expect(app.rows).toHaveCount(3)
  // The pattern leaves the last three digits open because the countdown keeps running, and it
  // accepts anything from 00:20:00 to 00:29:59.
  await expect(app.rows.first()).toContainText(/付款提醒\s*请在\s*00:2\d:\d\d\s*前完成支付！/)
  await expect(app.rows.last()).toContainText(/待支付（对公转账）.*2天.*重新上传/)

  await app.doubleTap(app.button('取消订单', app.rows.first()))
  await app.answerDialog()
  await app.expectToast('取消成功')
  await expect(app.rows).toHaveCount(2)
  // Two quick taps and one confirmation must add up to a single cancellation.
  expect(sandbox.requests(`order/cancel/${orderNo}`)).toHaveLength(1)

  // The customer has done it on another phone.
  cancelOrder(sandbox.world, pastOrder(sandbox, 2))
  // The list was loaded before that change and still offers the cancellation. Confirming it must
  // bring the list up to date, from two rows to one.
  await app.tap('取消订单', app.rows.first())
  await app.answerDialog()
  await expect(app.rows).toHaveCount(1)

  await app.tab('已取消').click()
  await expect(app.rows.last()).toContainText('已取消')
  sandbox.faults.refuse(/order\/delete/, '订单处理中', { times: 1 })
  // The refusal is used up by the first pass, so the same steps give 订单处理中 and then 删除成功.
  for (const outcome of ['订单处理中', '删除成功']) {
    await app.tap('删除订单', app.rows.first())
    await app.answerDialog()
    await app.expectToast(outcome)
  }
  await expect(app.rows).toHaveCount(2)
  // Deleting marks the record and leaves it in the world, which is why it can still be looked up
  // by id here.
  expect(pastOrder(sandbox, 1).isDeleted).toBe(true)

  const shipped = pastOrder(sandbox, 7)
  await app.tab('待收货').click()
  await app.field('输入商品或订单号搜索').fill(shipped.orderNo)
  await app.tap('搜索')
  await expect(app.rows).toHaveText([/待收货/])
  await app.tap('查看详情')
  await expect(fact(app, '快递号：')).toContainText('SF1402867735512')
  await expect(fact(app, '实付款')).toContainText(`￥${shipped.payPrice}`)
  await app.tap('确认收货')
  await app.answerDialog()
  await app.expectToast('操作成功')
  await expect(app.screen.locator('[aria-current=step]')).toHaveText('已收货')

  await app.doubleTap(app.button('再次购买'))
  await app.expectRoute('/mall/pages/order_addcart/order_addcart')
  const lines = shipped.merchantOrderList[0]!.orderInfoList
  await expect(app.screen).toContainText(lines[0]!.productName)
  // One request carries all lines of the order with their original quantities. A second entry
  // would mean that the double tap had filled the cart twice.
  expect(bodies(sandbox, 'cart/batch/add')).toEqual([
    lines.map((line) => ({
      productId: line.productId,
      productAttrUnique: line.attrValueId,
      cartNum: line.payNum,
    })),
  ])
})

test('the list pages, keeps late answers out, invites to a group and pays free points goods', async ({
  app,
  sandbox,
}) => {
  await app.open(LIST)
  // The first page holds 20 orders, and scrolling to the end brings the remaining 7.
  await expect(app.rows).toHaveCount(20)
  await app.scrollUntil(app.text('我也是有底线的'))
  await expect(app.rows).toHaveCount(27)

  const release = sandbox.faults.hold('order/list')
  await app.tab('待核销').click()
  // Status 3 must be on its way before the tab changes again. Otherwise the hold could catch the
  // request for 待发货, and the test would no longer be about a late answer.
  await expect.poll(() => sandbox.requests('order/list').at(-1)?.query.status).toBe('3')
  await app.tab('待发货').click()
  const forming = app.row('拼团中')
  await expect(forming).toBeVisible()
  // The held answer for 待核销 is let go while 待发货 is already on screen. The steps in between give it
  // time to arrive before the later check that no 待核销 row has slipped in.
  release()

  await forming.getByRole('button', { name: /￥/ }).click()
  await app.expectToast('拼团中无法查看详情')
  await app.tap('邀请好友', forming)
  await expect(app.popup).not.toContainText('复制链接')
  await app.tap('微信好友', app.popup)
  // Calls to the phone are polled, since the share happens some time after the tap.
  await expect
    .poll(() => app.phone.calls('share'))
    .toMatchObject([
      { href: expect.stringContaining('/mall/pages/activity/status/index?pt=304&gt=1&rd=1&sd=1') },
    ])
  await expect(app.row('待核销')).toHaveCount(0)

  const basket = { items: [{ productId: 101, skuId: 10101, quantity: 1 }] }
  const { orderNo } = createOrder(sandbox.world, app.account(), basket, { addressId: 1 })
  await app.open(LIST, { query: { secondType: 1 } })
  await expect(app.rows).toHaveCount(3)
  // Goods without a cash price need no choice of payment method: the button in the list pays
  // straight away, and the double tap may send just one payment.
  await app.doubleTap(app.button('立即付款'))
  await app.expectRoute('/mall/pages/goods/order_pay_status/index')
  expect(bodies(sandbox, 'pay/payment')).toEqual([
    { orderNo, payChannel: 'yue', payType: 'yue', scene: 1177 },
  ])
})

test('each shop of a pick-up order has its own code; after-sales hold up a receipt', async ({
  app,
  sandbox,
}) => {
  const pickUp = pastOrder(sandbox, 6)
  const codes = pickUp.merchantOrderList.map(({ verifyCode }) => verifyCode ?? '')
  await openOrder(app, pickUp)
  // An array given to `toHaveText` checks number and order as well, so there must be one caption
  // per shop, in the order of the shops.
  await expect(app.screen.locator('figcaption')).toHaveText(codes)
  const pictures = app.screen.locator('img[alt=核销二维码]')
  await expect(pictures).toHaveCount(2)
  // Different sources show that the second shop does not repeat the picture of the first.
  expect(await pictures.first().getAttribute('src')).not.toBe(await pictures.last().getAttribute('src'))
  // Both sides are sorted because the two pictures are asked for separately and their requests may
  // arrive in either order.
  expect(
    sandbox
      .requests('qrcode/str/to/base64')
      .map(({ body }) => body.text)
      .sort(),
  ).toEqual(codes.sort())
  // The last button belongs to the second shop, so the popup has to name `merchantOrderList[1]`.
  await app.button('查看位置').last().click()
  await expect(app.popup.locator('h2')).toHaveText(String(pickUp.merchantOrderList[1]?.merName))
  await app.systemBack()
  await app.tap('复制')
  await app.expectToast('复制成功')

  // At the counter the phone is unlocked where there is no network.
  const reconnect = sandbox.faults.disconnect(/order\/detail/)
  // Unlocking makes the page read the order again. That read fails here, and the codes already
  // shown must survive it, as the customer needs them at the counter.
  await app.phone.lock()
  await app.phone.unlock()
  await app.expectToast(/请求失败|网络/)
  await expect(app.screen.locator('figcaption')).toHaveText(codes)
  reconnect()
  await app.tap('再次购买')
  await app.expectRoute('/mall/pages/order_addcart/order_addcart')
  // The lines of both shops are flattened into one list, matching a single cart request for the
  // whole order.
  const bought = pickUp.merchantOrderList.flatMap(({ orderInfoList }) => orderInfoList)
  expect(bodies(sandbox, 'cart/batch/add')).toMatchObject([bought.map(({ productId }) => ({ productId }))])

  await openOrder(app, pastOrder(sandbox, 10))
  await app.tap('确认收货')
  await expect(app.dialog).toContainText('请先撤销售后，再进行收货操作')
  await app.answerDialog('我知道了')
  // The dialog alone would not prove that the receipt was held back, so the absence of the request
  // is checked too.
  expect(sandbox.requests(/take\/delivery/)).toEqual([])

  // A refused cancellation shows what has become of the order.
  await openOrder(app, pastOrder(sandbox, 1))
  await app.tap('取消订单')
  // The order is paid between the tap and the confirmation. Were it changed before the tap, the
  // page could no longer be caught with an outdated 取消订单 button.
  Object.assign(pastOrder(sandbox, 1), { paid: true, status: 1 })
  await app.answerDialog()
  await app.expectToast('订单已支付')
  await expect(app.screen.locator('[aria-current=step]')).toHaveText('待发货')

  // So does a refused receipt.
  await openOrder(app, pastOrder(sandbox, 8))
  await app.tap('确认收货')
  // As above, the receipt is recorded while the dialog is open, so the confirmation comes too
  // late.
  receiveOrder(sandbox.world, pastOrder(sandbox, 8))
  await app.answerDialog()
  await expect(app.screen.locator('[aria-current=step]')).toHaveText('已收货')

  await openOrder(app, { orderNo: 'PT0' })
  await app.expectToast('订单不存在')
  await app.expectRoute(USER_CENTRE)
})

test('goods that are data show once they are paid, beside the answers to their form', async ({
  app,
  sandbox,
}) => {
  const cards = pastOrder(sandbox, 11)
  const pictures = [1, 2].map((number) => `${sandbox.url}/files/mall/avatars/${number}.svg`)
  // The answers are stored as a JSON string and cover three shapes of value: a pair of dates, an
  // empty text and a list of pictures. They are shown as a range joined by `--`, as a bare `--`,
  // and as buttons that open the pictures.
  cards.orderExtend = JSON.stringify([
    { title: '使用期间', value: ['2026-03-01', '2026-09-01'] },
    { title: '备注:', value: '' },
    { title: '证件', value: pictures },
  ])
  await app.open(LIST, { query: { status: 4 } })
  const { productName, cardSecretList } = cards.merchantOrderList[0]!.orderInfoList[0]!
  await app.tap('查看详情', app.row(productName))
  await app.expectRoute(VIRTUAL_DETAILS)
  await app.tap('复制', fact(app, '密码：').last())
  const card = cardSecretList?.at(-1)
  // The button beside the last password copies the number and password of that same card, hence
  // `at(-1)`.
  expect(await app.phone.calls('copy')).toEqual([`卡号:${card?.cardNumber},密码:${card?.secretNum}`])
  await expect(fact(app, '使用期间：')).toContainText('2026-03-01 -- 2026-09-01')
  // This title already ends in a colon, and the anchored pattern makes sure that no second one is
  // added.
  await expect(fact(app, '备注')).toHaveText(/^备注:\s*--\s*$/)
  await app.button('查看图片').last().click()
  await expect(app.page.getByText('2 / 2')).toBeVisible()

  // Taking the payment back in the world and opening the page again must hide the card numbers.
  cards.paid = false
  await openOrder(app, cards, VIRTUAL_DETAILS)
  await expect(fact(app, '支付状态：')).toContainText('未支付')
  await expect(fact(app, '卡号：')).toHaveCount(0)

  await openOrder(app, pastOrder(sandbox, 12), VIRTUAL_DETAILS)
  await expect(app.text(/提取码：\d{4}/)).toBeVisible()
  await app.tap('删除订单')
  await app.answerDialog()
  await app.expectToast('删除成功')
  await app.expectRoute(USER_CENTRE)
})

test('what could not be read again at a return says so', async ({ app, sandbox }) => {
  const { orderNo } = pastOrder(sandbox, 7)
  for (const [path, request, query] of [
    [DETAILS, 'order/detail', { orderNo }],
    [PAGES.cart, 'cart/list', {}],
    ['/mall/pages/address/user_address_list/index', 'address/list', {}],
  ] as const) {
    await app.open(path, { query })
    await expect(app.screen.locator('.card').first()).toBeVisible()
    // The connection is cut after the first load has drawn a card, so there is content to keep.
    // After unlocking, the page must show both the notice and the old card.
    sandbox.faults.disconnect(new RegExp(request))
    await app.phone.lock()
    await app.phone.unlock()
    await expect(app.text('内容可能不是最新的')).toBeVisible()
    await expect(app.screen.locator('.card').first()).toBeVisible()
  }
})

test('a tap during a reload pays the order whose countdown goes on meanwhile', async ({ app, sandbox }) => {
  const basket = { items: [{ productId: 101, skuId: 10101, quantity: 1 }] }
  createOrder(sandbox.world, app.account(), basket, { addressId: 1 })
  await app.open(LIST, { query: { status: 0 } })
  await expect(app.button('立即付款').first()).toBeVisible()
  await app.phone.lock()
  // Locking first and holding before the unlock makes sure that the reload triggered by the unlock
  // is the request that gets stuck. The tap then falls into the middle of it.
  const release = sandbox.faults.hold(/order\/list/)
  await app.phone.unlock()
  await app.button('立即付款').first().click()
  // The wait is longer than a second so that the countdown, which shows seconds, moves on while
  // the payment is pending. The tap must still reach the payment result after the list is
  // released.
  await app.page.waitForTimeout(1500)
  release()
  await app.expectRoute('/mall/pages/goods/order_pay_status/index')
})
