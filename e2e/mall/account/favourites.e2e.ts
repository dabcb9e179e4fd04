import { byId } from '../../../sandbox/core/helpers'
import { products } from '../../../sandbox/mall/shop/products'
import { expect, test } from '../../support'
import { bodies, checkbox, PAGES } from '../purchase-steps'

const USER_CENTRE = '/mall/pages/user/index'

test('collected goods are dropped by the ticks that show, and stay in the history', async ({
  app,
  sandbox,
}) => {
  const nameOf = (id: number) => byId(products(sandbox.world), id).name
  for (const id of [3, 4]) {
    await app.open(PAGES.goods, { query: { id } })
    await app.tap('收藏')
    await app.expectToast('收藏成功')
  }
  await app.open(USER_CENTRE)
  await app.tap(/^4\s*收藏$|^收藏\s*4$/)
  await app.tap('管理')
  await checkbox(app, '全选').click()
  await app.phone.lock()
  await app.phone.unlock()
  await expect(checkbox(app, '全选')).toBeChecked()
  await checkbox(app, '全选').click()
  await app.tap('取消收藏')
  await app.expectToast('请选择商品')
  await checkbox(app, nameOf(3)).click()
  await app.doubleTap(app.button('取消收藏'))
  await expect(app.text('当前共 3件商品')).toBeVisible()
  expect(bodies(sandbox, 'collect/cancel/product')).toEqual([{ ids: '3' }])

  byId(products(sandbox.world), 3).isShow = false
  await app.back()
  await app.tap(/浏览记录/)
  await expect(app.text('共14条，最多为您保存100条')).toBeVisible()
  await expect(app.button(nameOf(4))).toBeEnabled()
  await expect(app.button(nameOf(3))).toHaveText('该商品已下架')
})

test('a followed shop is swiped away', async ({ app, sandbox }) => {
  await app.open(USER_CENTRE)
  await app.tap('收藏店铺')
  await app.swipe(app.button(/金穗饲料旗舰店/), { x: -100 })
  await app.tap('取消关注')
  await expect(app.text('收藏列表为空哦~')).toBeVisible()
  expect(sandbox.requests('collect/cancel/merchant/2')).toHaveLength(1)
})

test('the level shows what is missing, and its record heads each month once', async ({ app }) => {
  await app.open(USER_CENTRE)
  await app.tap('我的等级')
  await expect(app.text('距黄金会员还需320')).toBeVisible()
  await app.button('去完成').first().click()
  await expect(app.popup).toContainText('签到成功')
  await app.systemBack()
  await app.back()
  await expect(app.text('距黄金会员还需315')).toBeVisible()
  await app.tap('经验明细')
  await app.scrollUntil(app.text('哼??~我也是有底线的~'))
  await expect(app.rows).toHaveCount(31)
  const months = await app.screen.getByRole('heading', { level: 2 }).allTextContents()
  expect(months).toEqual([...new Set(months)])
})

test('the agreement menu opens a key with slashes', async ({ app }) => {
  await app.open(USER_CENTRE)
  await app.tap('隐私协议')
  await app.tap('优惠券协议')
  await expect(app.text('优惠券使用说明')).toBeVisible()
})
