/*
 * Feeds the start page of the shop staff: the shops an account works for, entering one of them,
 * sales and backlog figures, and the drawn icons. Entering a shop hands out the token by which
 * `shopOf` later knows the shop, so it has to come before the figures are asked for. The figures
 * are worked out from the orders and refunds on each request and kept nowhere.
 */
import { RefundStatus } from '@/common/mall-codes'
import { decimal } from '@/common/money'
import type { ShopBacklog, ShopFigures } from '@/network/http/mall-api/staff'
import { defineHandlers, refuse } from '../../core/handlers'
import { daysAgo, svg } from '../../core/helpers'
import { refunds } from '../after-sales/refunds'
import { canvas, disc, icon, rect, tint } from '../pictures/drawing'
import { isUnderStaffTab, shopOrders, staffOrder } from './shop-orders'
import { activate, postsOf, shopOf } from './staff'

/**
 * Returns a function, so a picture is drawn only when it is requested.
 */
const tile = (emblem: string, color: string) => () =>
  canvas(96, 96, rect(0, 0, 96, 96, color, 28) + icon(emblem, 48, 48, 56, '#fff'))
const verdict = (emblem: string, color: string) => () =>
  canvas(
    240,
    180,
    disc(120, 90, 76, tint(color, 0.85)) + disc(120, 90, 54, color) + icon(emblem, 120, 90, 64, '#fff'),
  )

const PICTURES: Record<string, (() => string) | undefined> = {
  'daifahuo.png': tile('truck-fast-outline', '#2a82e4'),
  'daihexiao.png': tile('qrcode-scan', '#14b37d'),
  'daishenhe.png': tile('clipboard-text-clock-outline', '#f5a021'),
  'ic_shangpin.png': tile('shopping', '#2a82e4'),
  'ic_user.png': tile('account', '#7a5cd6'),
  'result1.png': verdict('magnify-close', '#f5a021'),
  'result2.png': verdict('check-bold', '#14b37d'),
}

export default defineHandlers(({ mall, files }) => {
  mall.get('employee/merchant/belong/List', ({ world, account }) => postsOf(world, account))
  mall.get(
    'employee/merchant/active/:merId',
    ({ world, account, params }) => activate(world, account, Number(params.merId)).answer,
  )

  mall.get('employee/statistics/home/index', (call): ShopFigures => {
    // Matches the day as the beginning of `payTime`; unpaid orders have none and drop out.
    const paidOn = (day: string) => shopOrders(call).filter(({ order }) => order.payTime?.startsWith(day))
    // Takes the price from `staffOrder`, which for an order of several shops counts only this
    // shop's lines. The result is text with two decimals, "0.00" on a day without sales.
    const salesOn = (day: string) =>
      paidOn(day)
        .reduce((sum, own) => sum.plus(staffOrder(call.world, own).payPrice), decimal(0))
        .toFixed(2)
    const [today, yesterday] = [daysAgo(0), daysAgo(1)]
    return {
      sales: salesOn(today),
      yesterdaySales: salesOn(yesterday),
      orderNum: paidOn(today).length,
      yesterdayOrderNum: paidOn(yesterday).length,
      followNum: shopOf(call).followerNum,
    }
  })
  mall.get('employee/statistics/home/operating/data', (call): ShopBacklog => {
    // Uses the tab rules of the order list, so the backlog agrees with what staff find there.
    const count = (tab: string) =>
      shopOrders(call).filter((own) => isUnderStaffTab(call.world, own, tab)).length
    return {
      notShippingOrderNum: count('notShipped'),
      awaitVerificationOrderNum: count('awaitVerification'),
      refundingOrderNum: refunds(call.world).filter(
        ({ merId, refundStatus }) => merId === shopOf(call).id && refundStatus === RefundStatus.Pending,
      ).length,
    }
  })

  // An unknown name has no entry, so the optional call gives undefined and the request ends in a
  // 404.
  files.open.get('/tavrinimage/presets/adminImg/:name', ({ params }) =>
    svg(PICTURES[params.name ?? '']?.() ?? refuse('图片不存在', 404)),
  )
})
