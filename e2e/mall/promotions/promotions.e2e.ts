/*
 * Covers the shop's promotions: group buying, flash sales, coupons, live rooms and micro pages.
 * The group test runs one purchase for two accounts through the same helper, linked by the address
 * that the first one shares. The others replace single answers of the sandbox to reach a second
 * layout, an empty sale or a refusal, and then check the screen together with the query that was
 * sent or handed on.
 */
import { byId } from '../../../sandbox/core/helpers'
import { addressesOf } from '../../../sandbox/mall/addresses'
import { groupActivities } from '../../../sandbox/mall/shop/groups'
import { expect, test, type App } from '../../support'
import { newestOrder, PAGES, payBy } from '../purchase-steps'

const STATUS = '/mall/pages/activity/status/index'
const FLASH_SALE = '/mall/pages/activity/goods_seckill/index'

/**
 * Must start on the goods page and ends on the group's status page. The pattern accepts 立即开团 as
 * well as 立即参团, so the opener and the one who joins can share these steps.
 */
async function buyInGroup(app: App) {
  await app.expectRoute(PAGES.goods)
  await app.tap(/^立即[开参]团$/)
  await app.tap('立即购买', app.popup)
  await app.tap('立即下单')
  await payBy(app, '余额')
  await app.tap('查看拼团')
}

test('one customer opens a group and invites, and a second completes it', async ({ app, sandbox }) => {
  // With a group size of 2, the opener's purchase leaves one place free, which gives 还差 1人, and
  // the partner's purchase completes the group.
  byId(groupActivities(sandbox.world), 1).buyCount = 2
  await app.open('/mall/pages/activity/goods_group/index')
  await app
    .button(/参与拼团/)
    .first()
    .click()
  await buyInGroup(app)
  await expect(app.screen).toContainText(/还差\s*1人\s*拼团成功/)
  await app.tap('邀请好友参团')
  await app.tap('微信好友', app.popup)
  // The group opened a moment ago is the last in the list. Its id is needed to build the link that
  // the share must contain.
  const rd = byId(groupActivities(sandbox.world), 1).openGroups.at(-1)?.id
  const link = `${STATUS}?gt=1&pt=304&rd=${rd}&sd=1`
  await expect.poll(() => app.phone.calls('share')).toMatchObject([{ href: expect.stringContaining(link) }])

  const { id } = app.account('partner')
  // The partner gets copies of the first customer's address entries, so that an address is at hand
  // when ordering.
  addressesOf(sandbox.world, app.account('partner')).push(...addressesOf(sandbox.world, app.account()))
  await app.open(link, { as: 'partner' })
  // Opening the shared link has to bind the partner to user 1, the `sd` of the link. This is
  // awaited before joining, while the status page is still open.
  await expect.poll(() => sandbox.requests('retail/store/binding/user/1')).not.toHaveLength(0)
  await app.tap('我要参团')
  await buyInGroup(app)
  await expect(app.text('恭喜您拼团成功')).toBeVisible()
  await app.tap('查看订单信息')
  await app.expectRoute('/mall/pages/goods/order_details/index')
  // Checks that the order belongs to the partner and that the page opened is showing that very
  // order.
  expect(newestOrder(sandbox)).toMatchObject({ accountId: id, orderNo: app.query().orderNo })
})

test('the flash sale opens on its running slot in either layout', async ({ app, sandbox }) => {
  await app.open(FLASH_SALE)
  await expect(app.tab('抢购中')).toHaveAttribute('aria-selected', 'true')
  await app.scrollUntil(app.text('已全部加载'))
  await expect(app.button(/已抢/)).toHaveCount(6)
  const price = await app.button(/已抢/).first().locator('.base-money').textContent()
  await app.button(/已抢/).first().click()
  await app.expectRoute(PAGES.goods)
  expect(app.query()).toMatchObject({ id: '202', mt: '1', status: '1' })
  // The currency sign and blanks are removed so that the comparison rests on the amount and not on
  // how each page sets it.
  await expect(app.screen).toContainText(price!.replace(/[￥\s]/g, ''))

  // From here on the sandbox answers with style 2, and the same sale is opened for a single shop.
  sandbox.faults.succeed('seckill/get/style', 2)
  await app.open('/mall/pages/activity/mer-good-seckill/index', { query: { merId: 1 } })
  await expect(app.screen).toContainText('距本场结束')
  await app.tab('即将开始').last().click()
  await expect(app.screen).toContainText('距本场开始')
  await expect(app.screen.getByRole('timer')).toBeVisible()
  await expect(app.button(/敬请期待/).first()).toBeVisible()
  // The last request must ask for the slot that was tapped, starting at 04:00, and begin at page 1
  // again.
  expect(sandbox.requests('seckill/merchant/product/page').at(-1)?.query).toMatchObject({
    merId: '1',
    startTime: '04:00',
    page: '1',
    limit: '5',
  })

  // An empty list of slots must end in the empty notice.
  sandbox.faults.succeed('seckill/activity/time/info', [])
  await app.open(FLASH_SALE)
  await expect(app.text('暂无秒杀商品~')).toBeVisible()
})

test('the coupon centre hands out a coupon once, and then leads to its goods', async ({ app, sandbox }) => {
  await app.open('/mall/pages/activity/couponList/index')
  await app.tab('品类').click()
  await expect(app.rows).toHaveCount(2)
  await expect(app.button('已领完', app.row('动保品类券'))).toBeDisabled()
  sandbox.faults.refuse(/coupon\/receive/, '系统繁忙', { times: 1 })
  await app.tap('立即领取')
  await app.expectToast('系统繁忙')
  await app.doubleTap(app.button('立即领取'))
  await app.expectToast('领取成功')
  // Two requests are right here: one was refused and one succeeded. A third would come from the
  // double tap.
  expect(sandbox.requests('coupon/receive/3')).toHaveLength(2)
  await app.tap('去使用')
  await app.expectRoute('/mall/pages/goods/coupon_goods_list/index')
  // `toEqual` allows no further keys, and the numbers are strings because they are read from the
  // route's query.
  expect(app.query()).toEqual({
    type: '1',
    userCouponId: '3',
    money: '20',
    minPrice: '300',
    isUserReceive: 'true',
    noHas: '0',
  })
})

test('a live room opens in the player', async ({ app }) => {
  await app.open('/mall/pages/activity/liveBroadcast/index')
  await app.tap(/直播中/)
  await expect
    .poll(() => app.phone.calls('livePlayer'))
    .toEqual([expect.stringContaining('/pages/live-player-plugin?room_id=31')])
})

test('a micro page takes a plain id before a scanned one, and draws its own footer', async ({ app }) => {
  // `scene` decodes to `id=2` while the plain `id` is 3. The heading belongs to page 3, so the
  // plain one wins.
  await app.open('/mall/pages/activity/small_page/index', { query: { scene: 'id%3D2', id: 3 } })
  await expect(app.screen.getByRole('heading', { level: 1 })).toHaveText('产房好物')
  await app.tap('直播间', app.screen.getByRole('navigation', { name: '商城' }))
  await app.expectRoute('/mall/pages/activity/liveBroadcast/index')
})
