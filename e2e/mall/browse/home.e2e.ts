import { HOME_PAGE } from '@/runtime/address'
import { PASSWORD } from '../../../sandbox/accounts/directory'
import { times } from '../../../sandbox/core/helpers'
import { expect as usualExpect, test, type App } from '../../support'
import { signInByPassword } from '../../support/sign-on'

// The home fetches some twenty blocks with their data and pictures, which takes a busy machine a while.
const expect = usualExpect.configure({ timeout: 30_000 })
test.describe.configure({ timeout: 180_000 })

const PAGE = '/mall/pages/index/index'
const MICRO_PAGE = '/mall/pages/activity/small_page/index'
const GOODS_DETAILS = '/mall/pages/goods/goods_details/index'

const block = (app: App, name: string) => app.screen.locator(`[data-block=${name}]`).first()
const blockNames = (app: App) =>
  app.screen
    .locator('[data-block]')
    .filter({ visible: true })
    .evaluateAll((blocks) => blocks.map((element) => element.getAttribute('data-block')).join(' '))

const HOME_BLOCKS =
  'menus news homeCoupon seckill pictureCube group swiperBg homeMerchant intergral titles goodList ' +
  'homeHotspot titles video homeArticle homeDiscover homeTab guide richTextEditor blankPage'

/** The lower blocks are built as they come near. */
async function expectHomeBlocks(app: App) {
  await expect(block(app, 'menus')).toBeVisible()
  await app.scrollUntil(block(app, 'blankPage'))
  expect(await blockNames(app)).toBe(HOME_BLOCKS)
}

test('a block that comes late pushes nothing away that the user sees', async ({ app, sandbox }) => {
  const releaseSettings = sandbox.faults.hold('index/info')
  const release = sandbox.faults.hold('index/seckill/info')
  await app.open(PAGE)
  await expect.poll(() => sandbox.requests('pagediy/info/0')).toHaveLength(1)
  await expect(app.button('返回')).toBeVisible()
  releaseSettings()
  await expect(app.button('返回应用首页')).toBeVisible()
  await expect(app.button('返回')).toBeHidden()
  await expect(block(app, 'homeCoupon')).toBeVisible()
  await expect(app.screen.getByRole('status', { name: '加载中' })).toBeVisible()
  await expect(block(app, 'pictureCube')).toBeHidden()
  release()
  await expect(block(app, 'pictureCube')).toBeVisible()
  await expect(block(app, 'seckill')).toContainText('仔猪保温灯')
})

test('the home draws every block, leads to goods, switches by its tabs and returns to the farm', async ({
  app,
  sandbox,
}) => {
  async function expectGoods(query: object) {
    await app.expectRoute(GOODS_DETAILS)
    expect(app.query()).toEqual(query)
    await app.back()
    await app.expectRoute(PAGE)
  }

  await app.open(HOME_PAGE)
  await app.tap('商城')
  await expectHomeBlocks(app)
  await expect(block(app, 'seckill')).toContainText(/仔猪保温灯.*¥\s*29\.4/)
  await expect(block(app, 'group')).toContainText(/\d+人拼团成功.*3人团.*￥\s*112\.2\s*￥132/)
  await expect(block(app, 'homeMerchant')).toContainText(/恒力设备工厂店\s*工厂店/)
  expect(await app.stored('platChatConfig')).toMatchObject({ servicePhone: '400-860-0100' })

  await app.tap(/^仔猪保温灯/, block(app, 'goodList'))
  await expectGoods({ id: '2', mt: '0' })
  await app.tap(/^金穗育肥猪/, block(app, 'group'))
  await expectGoods({ id: '304', mt: '2', gd: '1' })
  await app.button('查看活动', block(app, 'homeHotspot')).nth(1).click()
  await expectGoods({ id: '36', mt: '0' })

  const like = app.button('点赞', block(app, 'homeDiscover')).first()
  const wasLiked = (await like.getAttribute('aria-pressed')) === 'true'
  await app.doubleTap(like)
  await expect(like).toHaveAttribute('aria-pressed', String(!wasLiked))
  expect(sandbox.requests(/note\/like/)).toHaveLength(1)

  const releaseOwnGoods = sandbox.faults.hold('product/list')
  await app.tab('青禾自营').click()
  await expect.poll(() => sandbox.requests('product/list').at(-1)?.query.merId).toBe('1')
  await app.tab('新品上市').click()
  const tabGoods = block(app, 'homeTab').getByRole('listitem')
  await expect(tabGoods).toHaveCount(4)
  const lateGoods = app.page.waitForResponse(/front\/product\/list/)
  releaseOwnGoods()
  await (await lateGoods).finished()
  await expect(tabGoods).toHaveText([/B超/, /温控器/, /酸化剂/, /体温计/])

  await app.tab('饲料营养').click()
  await expect(app.screen.getByRole('navigation', { name: '商品分类' }).getByRole('button')).toHaveCount(5)
  await expect(app.row('乳猪教槽料')).toBeVisible()
  expect(await blockNames(app)).toBe('')
  // Tapping it again asks again, which is how a failed category is retried.
  await app.tab('饲料营养').click()
  await expect.poll(() => sandbox.requests('product/category/get/third/1')).toHaveLength(2)

  const releaseMicroPage = sandbox.faults.hold('pagediy/info/3')
  await app.tab('产房好物').click()
  await app.tap('全部频道')
  await app.tap('防疫专区', app.screen.getByRole('dialog'))
  await app.tap('全部频道')
  await expect(app.text('常备兽药')).toBeVisible()
  const latePage = app.page.waitForResponse(/pagediy\/info\/3/)
  releaseMicroPage()
  await (await latePage).finished()
  await app.pullDown()
  await expect.poll(() => sandbox.requests('pagediy/info/2')).toHaveLength(2)
  await expect(block(app, 'goodList').getByRole('listitem')).toHaveCount(4)
  // That page's own search bar and tabs are dropped.
  await expect(app.button('搜索商品')).toHaveCount(1)

  await app.tab('首页').click()
  await expectHomeBlocks(app)
  await app.tap('返回应用首页')
  await app.expectRoute(HOME_PAGE)
})

test('a new user is shown the gift once, and receives a coupon', async ({ app, sandbox, page }) => {
  await app.open('/pages/login/login', { as: null })
  await signInByPassword(app, 'newadmin', PASSWORD)
  await app.expectRoute(HOME_PAGE)
  await expect.poll(() => app.stored('newGift')).toHaveLength(3)

  await app.open(PAGE, { as: null })
  await expect(app.popup.getByRole('heading')).toHaveText('新人专属大礼包')
  await expect(app.popup.getByRole('listitem')).toHaveText([
    /¥\s*20\s*全平台通用\s*满100可用\s*领取后15天内可用/,
    /仅限指定品类可用.*[\d.]{10} ~ [\d.]{10}可用/,
    /¥\s*30/,
  ])
  await app.tap('收下礼包', app.popup)
  expect(await app.stored('newGift')).toBeNull()

  const coupon = block(app, 'homeCoupon').getByRole('button').first()
  sandbox.faults.refuse('coupon/receive/1', '活动太火爆了', { times: 1 })
  await coupon.click()
  await app.expectToast('活动太火爆了')
  await expect(coupon).toContainText('领 取')
  await app.doubleTap(coupon)
  await app.expectToast('领取成功')
  await expect(coupon).toContainText('去 使 用')
  expect(sandbox.requests('POST coupon/receive/1')).toHaveLength(2)

  await page.reload()
  await expect(coupon).toContainText('去 使 用')
  await expect(app.text('新人专属大礼包')).toBeHidden()
})

test('a page of 300 blocks builds them as they come near', async ({ app, sandbox }) => {
  const titles = times(300, (index) => ({ name: 'titles', titleConfig: { val: `第${index + 1}层` } }))
  sandbox.faults.succeed('pagediy/info/0', { value: Object.fromEntries(titles.entries()) })
  await app.open(PAGE)
  await expect(block(app, 'titles')).toBeVisible()
  await app.page.waitForTimeout(1500)
  expect(await app.screen.locator('[data-block]').count()).toBeLessThan(150)
  await app.scrollUntil(app.text('第300层'))
})

test('the home recovers from a lost network and a refusal, and follows a scanned link', async ({
  app,
  sandbox,
}) => {
  await app.phone.set({ online: false })
  await app.open(PAGE)
  await expect(app.text('网络连接断开')).toBeVisible()
  await app.phone.set({ online: true })
  sandbox.faults.refuse('pagediy/info/0', '系统繁忙', { times: 1 })
  await app.tap('重新连接')
  await app.expectToast('系统繁忙')

  const html =
    '<p>安全的文字</p><img src="/icon.svg" onload="document.title=1"><script>document.title=1</script>'
  const value = { a: { name: 'unheardOf' }, b: null, c: { name: 'richTextEditor', richText: { val: html } } }
  sandbox.faults.succeed('pagediy/info/0', { value }, { times: 1 })
  await app.tap('点击刷新')
  await expect(app.text('安全的文字')).toBeVisible()
  await expect(block(app, 'richTextEditor').locator('script, [onload]')).toHaveCount(0)

  await app.open(PAGE, { query: { scene: encodeURIComponent('id=2&sd=12') } })
  await expect(app.button('搜索商品')).toHaveText('搜索饲料、兽药、设备')
  await expect(block(app, 'goodList').getByRole('listitem')).toHaveCount(4)
  await expect.poll(() => sandbox.requests('POST retail/store/binding/user/12')).toHaveLength(1)
  sandbox.faults.succeed('index/product/list', { list: [] }, { times: 1 })
  await app.tab('饲料营养').click()
  await expect(app.text('暂无商品')).toBeVisible()
  await app.tab('兽药动保').click()
  await expect(app.row('头孢噻呋')).toBeVisible()
  await expect(app.text('暂无商品')).toBeHidden()
})

test('on a shop’s page the blocks show that shop’s offers, and its first tab is that page', async ({
  app,
  sandbox,
}) => {
  const asked = (path: string) => sandbox.requests(path).at(-1)?.query
  const SHOP_GOODS = 'product/merchant/pro/list'

  await app.open(MICRO_PAGE, { query: { id: 1, merId: 2 } })
  await expect(block(app, 'group')).toContainText('金穗育肥猪')
  await app.scrollUntil(block(app, 'homeTab').getByRole('listitem').first())
  const coupon = block(app, 'homeCoupon').getByRole('button').first()
  await coupon.click()
  await expect(coupon).toContainText('已 领 取')
  await coupon.click()
  expect(sandbox.requests('groupbuy/activity/merchant/2/page/6')).toHaveLength(1)
  expect(asked('coupon/page/list')).toEqual({ page: '1', limit: '5', category: '0', merId: '2' })
  expect(asked('seckill/merchant/product/page')).toEqual({ page: '1', limit: '6', merId: '2' })
  expect(asked(SHOP_GOODS)).toEqual({
    ...{ page: '1', limit: '6', merId: '2', cids: '1,2,3,4' },
    ...{ priceOrder: '', salesOrder: 'desc' },
  })

  // The notes block knows by itself that the user is signed in.
  await app.button('点赞', block(app, 'homeDiscover')).first().click()
  await expect.poll(() => sandbox.requests(/note\/like/)).toHaveLength(1)
  expect(sandbox.requests(/coupon\/receive/)).toHaveLength(1)

  await app.open(MICRO_PAGE, { query: { id: 2, merId: 3 } })
  await expect(block(app, 'goodList').getByRole('listitem').first()).toBeVisible()
  expect(asked(SHOP_GOODS)).toMatchObject({ merId: '3' })
  await app.tab('饲料营养').click()
  await expect(app.row('乳猪教槽料')).toBeVisible()
  await app.tab('首页').click()
  await expect(app.text('常备兽药')).toBeVisible()
  expect(sandbox.requests('pagediy/info/2')).toHaveLength(2)
  await app.back()
  await app.expectRoute(PAGE)
})

test('a header category whose requests fail offers them again', async ({ app, sandbox }) => {
  await app.open(PAGE)
  const recover = sandbox.faults.refuse(/category\/get\/third|index\/product\/list/, '系统繁忙')
  await app.tab('饲料营养').click()
  await expect(app.text('系统繁忙')).toBeVisible()
  await expect.poll(() => sandbox.requests('product/category/get/third/1')).toHaveLength(1)
  recover()
  await app.tap('点击刷新')
  await expect(app.row('乳猪教槽料')).toBeVisible()
  await expect(app.screen.getByRole('navigation', { name: '商品分类' })).toBeVisible()
})
