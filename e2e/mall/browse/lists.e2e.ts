import { products } from '../../../sandbox/mall/shop/products'
import { merchants } from '../../../sandbox/mall/shop/merchants'
import { expect, test, type Sandbox } from '../../support'
import { radio } from '../purchase-steps'

const lastQuery = (sandbox: Sandbox, pattern: string | RegExp) => sandbox.requests(pattern).at(-1)?.query
const GOODS = /front\/product\/list$/

test('a text with "&" is searched, sorted and paged, and its shops are filtered', async ({
  app,
  sandbox,
}) => {
  for (const found of [...products(sandbox.world), ...merchants(sandbox.world)]) found.name += ' A&B'
  await app.open('/mall/pages/goods/goods_search/index')
  await expect(app.field('点击搜索商品')).toBeFocused()
  await app.tap('搜索')
  await app.expectToast('请输入要搜索的商品')
  await app.type('点击搜索商品', 'A&B')
  await app.tap('搜索')
  await app.doubleTap(app.button('价格'))
  await app.tap('切换布局')
  await app.scrollUntil(app.text('已全部加载'))
  expect(lastQuery(sandbox, GOODS)).toMatchObject({
    keyword: 'A%26B',
    priceOrder: 'desc',
    page: '2',
    limit: '20',
  })

  await app.tab('店铺').click()
  await expect(app.rows).toHaveCount(6)
  await app.tap('筛选')
  await radio(app, '兽药动保').click()
  await app.tap('重置')
  await radio(app, '工厂店').click()
  await app.tap('确定')
  await expect(app.rows).toHaveText([/恒力设备工厂店/])
  expect(sandbox.requests('merchant/search/list')).toHaveLength(2)

  await app.tap(/进店/)
  await app.expectRoute('/mall/pages/merchant/home/index')
  await expect(app.screen).toContainText('恒力设备工厂店')
  await app.back()

  await app.tab('商品').click()
  await expect(app.button('价格')).toHaveAttribute('aria-current', 'true')
  await app.tab('店铺').click()
  await expect(app.rows).toHaveCount(6)
})

test("a shop's category is asked for by its own key, and offers no other goods", async ({ app, sandbox }) => {
  await app.open('/mall/pages/goods/goods_list/index', {
    query: { merId: 2, cid: 7, searchValue: '没有这种货' },
  })
  await expect(app.text('暂无商品~')).toBeVisible()
  await expect(app.tab('店铺').or(app.text('热门推荐'))).toBeHidden()
  expect(lastQuery(sandbox, 'product/merchant/pro/list')).toMatchObject({ merId: '2', cids: '7' })
})

test("a coupon's goods are listed, and it is received once", async ({ app, sandbox }) => {
  const page = '/mall/pages/goods/coupon_goods_list/index'
  await app.open(page, { handed: { type: 1, userCouponId: 6, money: 5, isUserReceive: '{' } })
  await expect(app.rows).toHaveCount(1)
  await app.doubleTap(app.button('领取'))
  await expect(app.button('已领取')).toBeVisible()
  expect(sandbox.requests('coupon/receive/6')).toHaveLength(1)

  await app.open(page, { query: { type: 1, userCouponId: 3, money: 999 } })
  await expect(app.screen).toContainText(/¥20.*满300元可用.*领取/s)

  await app.open(page, { query: { type: 2, userCouponId: 111 } })
  await expect(app.rows.first()).toContainText('青禾农资自营店')
  await expect(app.button(/领取/)).toBeHidden()
})

test('articles are paged by category, and one leads to its goods', async ({ app, sandbox }) => {
  await app.open('/mall/pages/goods/news_list/index')
  await expect(app.rows).toHaveCount(8)
  await app.tab('饲养管理').click()
  await app.scrollUntil(app.text('查情每天做几次'))
  expect(sandbox.requests('article/hot/list')).toHaveLength(1)
  await app.rows.first().click()
  await expect(app.screen).toContainText('提前教槽')
  await app.tap(/查看商品/)
  await app.expectRoute('/mall/pages/goods/goods_details/index')
  expect(app.query()).toEqual({ id: '1', mt: '0' })
})
