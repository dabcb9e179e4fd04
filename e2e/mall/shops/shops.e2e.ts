import { customerOf } from '../../../sandbox/mall/shop/customers'
import { expect, test } from '../../support'

const HOME = '/mall/pages/merchant/home/index'
const DETAILS = '/mall/pages/merchant/detail/index'

test('from the street a customer follows a shop, takes its coupon and opens one of its categories', async ({
  app,
  sandbox,
}) => {
  const customer = customerOf(sandbox.world, app.account())
  await app.open('/mall/pages/merchant/merchant_street/index')
  await app.tap('青禾农资自营店')
  await expect(app.text('本店热销')).not.toHaveCount(0)
  await app.doubleTap(app.button('关注'))
  await expect(app.button('已关注')).toBeVisible()
  expect(sandbox.requests(/collect\/\w+\/merchant/)).toHaveLength(1)
  expect(customer.followedShopIds).toContain(1)

  await app.tap('领券')
  await expect(app.row('青禾会员日券')).toContainText('已领取')
  await app.doubleTap(app.row('青禾自营店铺券').getByText('领取', { exact: true }))
  await expect(app.row('青禾自营店铺券')).toContainText('已领取')
  expect(sandbox.requests(/coupon\/receive/)).toHaveLength(1)
  await app.tab('商品券').click()
  await expect(app.row('教槽料尝鲜券')).not.toContainText('满')
  expect(sandbox.requests('coupon/page/list').at(-1)?.query).toEqual({
    page: '1',
    limit: '10',
    category: '2',
    merId: '1',
    source: '1',
  })

  // Unfollowing on the details page shows on the page beneath.
  await app.tap('青禾农资自营店')
  await app.expectRoute(DETAILS)
  await app.tap('已关注')
  await expect(app.button('关注')).toBeVisible()
  await app.back()
  await app.expectRoute(HOME)
  await expect(app.button('关注')).toBeVisible()

  await app.tap('首页')
  await expect.poll(() => sandbox.requests('merchant/page/diy/info/1/0')).toHaveLength(2)
  await app.tap('分类')
  await app.tap('配合饲料')
  await app.expectRoute('/mall/pages/goods/goods_list/index')
  expect(app.query()).toEqual({ merId: '1', cid: '11' })

  await app.open('/mall/pages/user/index')
  await app.tap(/^3\s*优惠券$/)
  await expect(app.button(/青禾自营店铺券/)).toContainText('已领取')
})

test('a shop opened by address shows and calls itself, not the shop opened before', async ({
  app,
  sandbox,
}) => {
  await app.open(HOME, { query: { merId: 5 } })
  await expect(app.screen.locator('[data-block=homeStore]')).toContainText('惠农器械专营店')

  await app.open(DETAILS, { query: { merId: 6 } })
  await expect(app.text('牧学堂服务中心')).toBeVisible()
  await app.tap('联系客服')
  await expect.poll(async () => JSON.stringify(await app.phone.calls('launch'))).toContain('0106')
  await app.tap('店铺资质')
  await expect(app.popup).toContainText('暂无记录')

  sandbox.faults.refuse('merchant/index/info/3', '系统繁忙')
  await app.open('/mall/pages/merchant/classify_coupon/index', { query: { id: 3, tabActive: 2 } })
  await expect(app.row('康牧动保店铺券')).toBeVisible()
  await expect(app.text('牧学堂服务中心')).toBeHidden()
})

test('a closed shop says so and is left', async ({ app, sandbox }) => {
  sandbox.faults.refuse('merchant/index/info/1', '商户开关未开启')
  await app.open('/mall/pages/merchant/merchant_street/index')
  await app.tap('青禾农资自营店')
  await app.expectToast('店铺已关闭')
  await app.expectRoute('/mall/pages/merchant/merchant_street/index')
})
