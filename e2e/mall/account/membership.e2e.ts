import { customerOf } from '../../../sandbox/mall/shop/customers'
import { expect, test } from '../../support'
import { bodies, checkbox, PAGES, payBy, radio } from '../purchase-steps'

const MEMBERSHIP = '/mall/pages/activity/vip_paid/index'

test('a customer agrees to the terms, pays a plan from the balance and is a member', async ({
  app,
  sandbox,
}) => {
  await app.open(MEMBERSHIP)
  await expect(app.text('首次开通立送20元余额')).toBeVisible()
  await app.tap(/经验翻倍/)
  await expect(app.tab('经验翻倍')).toHaveAttribute('aria-selected', 'true')
  await app.back()

  await radio(app, '季卡').click()
  // What is read again by itself leaves the chosen plan.
  await app.page.evaluate(() => window.lab.answerLost.emit())
  await expect.poll(() => sandbox.requests('svip/info').length).toBe(2)
  await expect(checkbox(app, '开通前请确认')).not.toBeChecked()
  await app.tap('立即开通')
  await app.doubleTap(app.button('继续开通', app.popup))
  await app.expectRoute(PAGES.payment)
  expect(app.query()).toEqual({ orderNo: '2', payPrice: '39.00', fromType: 'svip' })
  await payBy(app, '余额')
  // Members' prices show at once, wherever the customer goes from the result.
  await expect.poll(() => app.stored('globalData')).toMatchObject({ userIsPaidMember: true })
  await app.tap('查看会员')
  await app.tap(/SVIP会员至\d{4}/)
  await expect(app.rows).toHaveText([/季卡.*余额.*90天.*￥39.00/])
  expect(bodies(sandbox, 'member/svip/order/create')).toEqual([
    { cardId: '2', payChannel: 'yue', payType: 'yue' },
  ])
  expect(customerOf(sandbox.world, app.account()).balance).toBe(4966)
})

test('a permanent member is offered no plan', async ({ app, sandbox }) => {
  const cardList = [{ id: 1, name: '月卡', price: 15 }]
  sandbox.faults.succeed('member/get/svip/info', {
    isPaidMember: true,
    isPermanentPaidMember: true,
    cardList,
  })
  await app.open(MEMBERSHIP)
  await expect(app.button('永久SVIP会员')).toBeVisible()
  await expect(app.screen.getByText(/月卡|立即开通/)).toHaveCount(0)
})
