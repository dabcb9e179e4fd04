import { today } from '@/common/dates'
import { expect, test } from '../../support'
import { newestOrder, PAGES } from '../purchase-steps'

test('the daily sign-in is rewarded once', async ({ app, sandbox }) => {
  await app.open('/mall/pages/merchant/user_integral/index')
  await expect(app.screen.locator('.balance')).toHaveText('2600')
  await app.tab('分值提升').click()
  await app.tap(/每日签到可获得积分奖励/)
  await expect(app.popup).toContainText('获得10积分，5经验')
  await app.tap('好的', app.popup)
  await expect(app.field(`${today()} 已签到`)).toBeVisible()
  await expect(app.screen.locator('.days')).toHaveText(/0004\s*天/)
  await app.tap('签到规则')
  await expect(app.text(/每天可签到一次/)).toBeVisible()
  await app.back()
  await app.tap('上个月')
  await expect.poll(() => sandbox.requests('sign/page/info')).toHaveLength(2)
  await app.back()
  await expect(app.screen.locator('.balance')).toHaveText('2610')

  await app.tap(/每日签到可获得积分奖励/)
  await expect(app.field(`${today()} 已签到`)).toBeVisible()
  await expect(app.text('签到成功')).toBeHidden()
  await app.tap(/签到记录/)
  await expect(app.rows.first()).toContainText(today())
})

test('the sign-in page signs in for the new day, too, when it lay open overnight', async ({
  app,
  sandbox,
}) => {
  await app.page.clock.install()
  await app.open('/mall/pages/merchant/user_sgin/index')
  await app.tap('好的', app.popup)
  await app.page.clock.fastForward('24:00:00')
  await expect.poll(() => sandbox.requests('sign/page/info')).toHaveLength(2)
})

test('points buy goods of an interval, which then stand in the exchange records', async ({
  app,
  sandbox,
}) => {
  const POINTS_MALL = '/mall/pages/activity/points_mall/index'
  const grid = app.screen.getByRole('region', { name: '积分商品' })
  await app.open(POINTS_MALL)
  await app.tab('0-499积分').click()
  await expect(app.button(/电解多维体验装/, grid)).toBeVisible()
  await expect(app.button(/保温杯/, grid)).toBeHidden()
  await app.tap(/电解多维体验装/, grid)
  await app.tap('立即兑换')
  await app.tap('立即购买', app.popup)
  await app.tap('确认兑换')
  await app.expectRoute(PAGES.result)
  expect(newestOrder(sandbox)).toMatchObject({ paid: true, spentIntegral: 200 })

  await app.open(POINTS_MALL)
  await expect(app.screen).toContainText(/当前积分\s*2400/)
  await app.tap('兑换记录')
  await expect(app.row('电解多维体验装').first()).toBeVisible()
})
