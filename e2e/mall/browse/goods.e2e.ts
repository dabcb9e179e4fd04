import { byId } from '../../../sandbox/core/helpers'
import { goodsPicture } from '../../../sandbox/mall/pictures/addresses'
import { customerOf } from '../../../sandbox/mall/shop/customers'
import { products } from '../../../sandbox/mall/shop/products'
import { expect, test, type App, type Sandbox } from '../../support'
import { bodies } from '../purchase-steps'

const PAGE = '/mall/pages/goods/goods_details/index'
const AGREEMENT = '/mall/pages/goods/agreement_info/index'
const PRE_ORDER = 'POST order/pre/order'

const option = (app: App, name: string) => app.popup.getByRole('radio', { name, exact: true })

/** Confirms the open sheet with a double tap, and returns the one pre-order that the server was asked for. */
async function preOrdered(app: App, sandbox: Sandbox) {
  const before = sandbox.requests(PRE_ORDER).length
  sandbox.faults.refuse(PRE_ORDER, `暂不能下单${before}`, { times: 1 })
  await app.doubleTap(app.button('立即购买', app.popup))
  await app.expectToast(`暂不能下单${before}`)
  expect(sandbox.requests(PRE_ORDER)).toHaveLength(before + 1)
  const { preOrderType, orderDetails } = bodies(sandbox, PRE_ORDER)[before] as {
    preOrderType: string
    orderDetails: object[]
  }
  return { preOrderType, ...orderDetails[0] }
}

test('ordinary goods: a SKU and a quantity go to the cart and the pre-order as shown', async ({
  app,
  sandbox,
}) => {
  await app.open(PAGE, { query: { id: 1, mt: 0 } })
  await expect(app.screen).toContainText(/已选择：\s*20kg,粉料（重量：20kg）/)
  await expect(app.button('购物车')).toContainText('4')
  expect(sandbox.requests('product/detail')).toHaveLength(1)

  // The second touch falls on the sheet, where its own button is.
  await app.doubleTap(app.button('加入购物车'))
  await app.tap('增加', app.popup)
  await option(app, '40kg').click()
  await expect(app.popup).toContainText(/￥319.2\s*SVIP\s*¥303.2/)
  await expect(app.field('数量'), 'two were wanted before, too').toHaveValue('2')
  await app.field('数量').fill('0')
  await app.tap('加入购物车', app.popup)
  await app.expectToast('单次可购买商品数量范围为 1~99')
  await expect(app.popup).toBeHidden()

  await app.button('加入购物车').first().click()
  await app.field('数量').fill('3')
  await app.doubleTap(app.button('加入购物车', app.popup))
  await app.expectToast('添加购物车成功')
  await expect(app.button('购物车')).toContainText('5')
  expect(bodies(sandbox, 'cart/add')).toEqual([
    { productId: 1, cartNum: 3, isNew: false, productAttrUnique: 103 },
  ])

  await app.tap('立即购买')
  await app.tap('查看规格图片', app.popup)
  await expect(app.popup).toContainText('3 / 4')
  await app.swipe(app.popup.getByRole('figure'), { x: -120 })
  await expect(app.popup).toContainText('4 / 4')
  await app.systemBack()
  await expect(option(app, '颗粒')).toBeChecked()
  await app.field('数量').clear()
  await app.field('数量').pressSequentially('1200')
  await app.tap('立即购买', app.popup)
  await expect(app.field('数量'), 'the refused digit leads back to the figure').toBeFocused()
  await app.field('数量').fill('999')
  expect(await preOrdered(app, sandbox)).toEqual({
    ...{ preOrderType: 'buyNow', productId: 1, attrValueId: 104, productNum: 999 },
    ...{ groupBuyActivityId: null, groupBuyRecordId: 0 },
  })

  // Whoever comes back finds the SKU that he has chosen.
  const reads = sandbox.requests('product/detail').length
  await app.phone.lock()
  await app.phone.unlock()
  await expect.poll(() => sandbox.requests('product/detail').length).toBeGreaterThan(reads)
  await expect(app.screen).toContainText(/已选择：\s*40kg,颗粒/)
})

test('on a bad network the page and the choice stay, and the same goods are not put in the cart twice unasked', async ({
  app,
  sandbox,
}) => {
  const confirm = () => app.tap('加入购物车', app.popup)
  await app.open(PAGE, { query: { id: 1 } })
  await app.tap('加入购物车')
  await option(app, '40kg').click()
  await app.field('数量').fill('5')
  sandbox.faults.loseAnswer('cart/add')
  await confirm()
  await app.answerDialog('知道了')
  await expect.poll(() => sandbox.requests('product/detail').length).toBe(2)
  await app.tap('加入购物车')
  await expect(app.field('数量')).toHaveValue('5')
  await confirm()
  await expect(app.dialog).toContainText('确定要再次提交吗')
  await app.answerDialog('取消')

  const reconnect = sandbox.faults.disconnect('product/detail')
  await app.phone.lock()
  await app.phone.unlock()
  await expect(app.text('内容可能不是最新的')).toBeVisible()
  reconnect()
  await app.tap('点击刷新')
  await expect(app.text('内容可能不是最新的')).toBeHidden()
  await app.expectRoute(PAGE)
})

test('the page collects, hands out coupons, shares, reaches the service and draws only safe markup', async ({
  app,
  sandbox,
}) => {
  const customer = customerOf(sandbox.world, app.account())
  byId(products(sandbox.world), 1).content +=
    '<img src="/icon.svg" onload="document.title=\'taken\'"><img src="//pictures.test/1.svg">'
  const referrers: string[] = []
  await app.page.route('https://pictures.test/*', (route) => {
    referrers.push(route.request().headers().referer ?? 'none')
    return route.fulfill({ contentType: 'image/svg+xml', body: '<svg xmlns="http://www.w3.org/2000/svg" />' })
  })
  await app.open(PAGE, { query: { id: 1, mt: 0, sd: 77 } })

  await app.doubleTap(app.button('收藏'))
  await app.expectToast('收藏成功')
  expect(bodies(sandbox, 'collect/add/product')).toEqual([{ productId: 1, category: 0 }])
  await app.tap('收藏')
  await app.expectToast('取消收藏')
  expect(customer.collectedProductIds.has(1)).toBe(false)
  expect(sandbox.requests('login/bindService')[0]?.query).toEqual({ serviceUid: '77' })
  expect(sandbox.requests('retail/store/binding/user/77')).not.toEqual([])

  await expect(app.button('领券')).toContainText('满100减10')
  await app.tap('领券')
  await expect(app.button(/老客回馈券/, app.popup)).toBeDisabled()
  await app.doubleTap(app.button(/全场通用券/, app.popup))
  await app.expectToast('领取成功')
  await expect(app.button('领券')).not.toContainText('满100减10')
  expect(sandbox.requests('coupon/receive/1')).toHaveLength(1)

  await app.tap(/保障/)
  await expect(app.popup).toContainText('每批商品均可溯源')
  await app.tap('完成')

  await app.tap('分享')
  await app.tap('复制链接')
  await app.expectToast('复制成功')
  const [href] = await app.phone.calls('copy')
  expect(href).toContain(`${PAGE}?id=1&sd=${app.account().id}&mt=0&gd=`)
  await app.tap('微信朋友圈')
  await expect(app.popup).toBeHidden()
  expect(await app.phone.calls('share')).toMatchObject([{ scene: 'WXSceneTimeline', href }])

  await app.tap('客服')
  await expect.poll(() => app.phone.calls('launch')).toEqual(['tel:4008600101'])

  await app.scrollUntil(app.tab('详情'))
  await app.tab('评价').click()
  await expect(app.text('店小二')).toBeInViewport()
  await app.tab('详情').click()
  await expect(app.tab('详情')).toHaveAttribute('aria-selected', 'true')
  await expect(app.screen.locator('img[src="/icon.svg"]')).not.toHaveAttribute('onload')
  expect(referrers).toEqual(['none'])
  await app.button('进店').scrollIntoViewIfNeeded()
  await app.tap(/青禾哺乳母猪料/)
  await expect(app.screen.getByRole('heading', { level: 1 })).toContainText('青禾哺乳母猪料')
})

test('flash-sale, group, points and cloud-drive goods each make their own pre-order', async ({
  app,
  sandbox,
}) => {
  await app.open(PAGE, { handed: { id: 202, mt: 1, status: 2, datatime: 4_000_000_000 } })
  await expect(app.button('活动未开始')).toBeDisabled()
  await app.tap('直接购买')
  await expect(app.button('加入购物车')).toBeVisible()
  expect(app.query()).toEqual({ id: '2', mt: '0' })

  await app.open(PAGE, { query: { id: 202, mt: 1 } })
  await expect(app.screen).toContainText(/秒杀价\s*￥29.4\s*￥36.8\s*距活动结束/)
  await app.tap('立即购买')
  expect(await preOrdered(app, sandbox)).toMatchObject({
    preOrderType: 'seckill',
    productId: 202,
    attrValueId: 20201,
  })
  expect(await app.stored('productType')).toBe('1')

  await app.open(PAGE, { query: { id: 304, mt: 2, gd: 1 } })
  await expect(app.screen).toContainText(/拼团价\s*￥112.2\s*￥132\s*3人团/)
  await app.tap('立即开团')
  await expect(app.popup).toContainText('最多可购买(5)件')
  await app.field('数量').fill('6')
  await app.tap('立即购买', app.popup)
  await app.expectToast('超出限购数量')
  await app.button('去拼团').last().click()
  await app.tap('增加', app.popup)
  const group = {
    preOrderType: 'group',
    productId: 304,
    attrValueId: 30401,
    productNum: 5,
    groupBuyActivityId: 1,
  }
  expect(await preOrdered(app, sandbox)).toEqual({ ...group, groupBuyRecordId: 12 })
  await app.tap('立即开团')
  expect(await preOrdered(app, sandbox)).toEqual({ ...group, groupBuyRecordId: 0 })

  customerOf(sandbox.world, app.account()).integral = 700
  await app.open(PAGE, { query: { id: 103 } })
  await expect(app.screen).toContainText('1200积分 + 29.9元')
  await expect(app.button('立即兑换')).toBeDisabled()
  await expect(app.button('购物车')).toBeHidden()
  await app.open(PAGE, { query: { id: 102 } })
  await app.tap('立即兑换')
  await option(app, 'L').click()
  expect(await preOrdered(app, sandbox)).toMatchObject({
    preOrderType: 'buyNow',
    productId: 102,
    attrValueId: 10202,
  })

  await app.open(PAGE, { query: { id: 34 } })
  await app.tap('立即购买')
  await expect(app.field('数量')).toBeDisabled()
  expect(await preOrdered(app, sandbox)).toMatchObject({ productId: 34, productNum: 1 })
})

test('a SKU gives way to another only when it sells out, unless the customer has picked it or looks at it', async ({
  app,
  sandbox,
}) => {
  const { skus } = byId(products(sandbox.world), 305)
  const stock = async (index: number, number: number) => {
    skus[index]!.groupStock = number
    const reads = sandbox.requests('product/detail').length
    await app.phone.lock()
    await app.phone.unlock()
    await expect.poll(() => sandbox.requests('product/detail').length).toBeGreaterThan(reads)
  }
  await app.open(PAGE, { query: { id: 305, mt: 2, gd: 2 } })
  await expect(app.button(/已选择/)).toContainText('60kg')
  await stock(0, 0)
  await expect(app.button(/已选择/)).toContainText('100kg')

  await stock(0, 5)
  await app.tap('立即开团')
  await app.field('数量').fill('2')
  await stock(1, 0)
  await expect(app.popup).toContainText('库存:0')
  await expect(option(app, '100kg')).toBeChecked()
  await option(app, '140kg').click()
  await app.tap('关闭', app.popup)
  await stock(2, 0)
  await expect(app.button('立即开团')).toBeHidden()
  await expect(app.button(/已选择/)).toContainText('140kg')
})

test('goods that cannot be loaded close one page, and a guest is asked to sign in', async ({
  app,
  sandbox,
}) => {
  await app.open('/mall/pages/goods_cate/index')
  await app.row('乳猪教槽料').click()
  await expect(app.button('进店')).toBeVisible()
  const reconnect = sandbox.faults.disconnect(/product\/detail/)
  await app.tap(/青禾哺乳母猪料/)
  await app.expectToast('请求失败')
  await expect(app.screen.getByRole('heading', { level: 1 })).toContainText('乳猪教槽料')
  await expect(app.text('内容可能不是最新的')).toBeVisible()
  reconnect()

  byId(products(sandbox.world), 8).isShow = false
  await app.tap(/青禾哺乳母猪料/)
  await app.expectToast('商品已下架')
  await expect(app.screen.getByRole('heading', { level: 1 })).toContainText('乳猪教槽料')

  await app.page.evaluate(() => localStorage.clear())
  await app.open(PAGE, { as: null, query: { id: 28 } })
  await app.tap(/已选择/)
  await expect(app.button('已售罄', app.popup)).toBeDisabled()
  await app.tap('关闭', app.popup)
  await app.tap('立即购买')
  await expect(app.dialog).toContainText('登录以后可体验商城完整功能')
  expect(sandbox.requests(PRE_ORDER)).toEqual([])
})

test('the mall account is closed only after the notice is accepted and confirmed', async ({
  app,
  sandbox,
}) => {
  const agreed = app.screen.getByRole('checkbox', { name: '已阅读并同意' })
  await app.open(AGREEMENT, { query: { from: 'useraccountcancelnoticeinfo' } })
  await app.tap('《重要提醒》')
  await expect(app.screen).toContainText(/用户注销协议.*账号注销后无法恢复/)
  await app.back()
  await app.tap('申请注销')
  await app.expectToast('请勾选已阅读')

  await agreed.click()
  await app.tap('申请注销')
  await app.answerDialog('取消')
  await expect(agreed).not.toBeChecked()

  sandbox.faults.refuse('user/logoff', '还有未完成的订单', { times: 1 })
  await agreed.click()
  await app.tap('申请注销')
  await app.answerDialog()
  await app.expectToast('还有未完成的订单')
  await app.tap('申请注销')
  await app.answerDialog()
  await expect.poll(() => app.stored('LOGIN_STATUS_TOKEN')).toBeNull()
  expect(await app.stored('sessionId')).toBeNull()
  expect(sandbox.requests('user/logoff')).toHaveLength(2)
})

test('a poster is composed from the goods, or says that it could not be', async ({ app, sandbox }) => {
  const query = { image: goodsPicture(sandbox.world, 1) }
  await app.open('/lab/poster', { handed: query })
  await app.expectToast('已生成')
  await expect(app.screen.getByAltText('商品海报')).toHaveJSProperty('naturalHeight', 1500)

  sandbox.faults.succeed('qrcode/url/to/base64', null)
  await app.open('/lab/poster', { handed: query })
  await app.expectToast('二维码生成失败')
  await expect(app.waiting).toBeHidden()
})
