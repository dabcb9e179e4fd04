/*
 * Answers what the user centre page asks for: the user's details with menu and banners, the order
 * counts, and the banner pictures themselves. The figures are counted from the customer, browsing
 * and order records on each request, so no counter has to be kept in step. `BANNERS` links two
 * handlers, as the first hands out addresses that end in a banner's index and the picture handler
 * draws the entry at that index.
 */
import { OrderStatus } from '@/common/mall-codes'
import type { OrderCounts, UserCentre } from '@/network/http/mall-api/account'
import { defineHandlers } from '../core/handlers'
import { notice, svg } from '../core/helpers'
import { providerOf } from './distribution/providers'
import { historyOf } from './goods/browsing'
import { postsOf } from './merchant/staff'
import { isUnderTab } from './orders/order-record'
import { ordersOf } from './orders/orders'
import { avatarPicture, iconPicture } from './pictures/addresses'
import { backdrop, canvas, disc, icon, pictureUrl, text } from './pictures/drawing'
import { customerOf } from './shop/customers'

/**
 * Name, page, icon and colour of each menu entry, in the order shown. `as const` keeps each row a
 * tuple, so that taking it apart below gives every part its own type.
 */
const SERVICES = [
  ['地址管理', 'address/user_address_list', 'map-marker-outline', '#fe5c2d'],
  ['我的账户', 'users/user_money', 'wallet-outline', '#f5a021'],
  ['我的等级', 'goods/user_grade', 'medal-outline', '#d9a441'],
  ['每日签到', 'merchant/user_sgin', 'calendar-check-outline', '#14b37d'],
  ['收藏店铺', 'goods/user_merchant_collection', 'store-outline', '#ff5c8a'],
  ['我的推广', 'users/user_spread_user', 'bullhorn-outline', '#7a5cd6'],
  ['推广人排行', 'users/promoter_rank', 'podium', '#e2563b'],
  ['佣金排行', 'users/commission_rank', 'trophy-outline', '#d9a441'],
  ['服务商', 'users/services', 'handshake-outline', '#2a82e4'],
  ['商户入驻', 'users/settled', 'store-plus-outline', '#14a3a3'],
  ['隐私协议', 'goods/agreement_rules', 'shield-lock-outline', '#2f9e5b'],
  ['系统表单', 'goods/systemIframe', 'form-select', '#e2563b'],
  ['资讯', 'goods/news_list', 'newspaper-variant-outline', '#5c7cfa'],
] as const

/**
 * The title, line, emblem and colours are used only for drawing; the user's details carry just the
 * link and the picture's address.
 */
const BANNERS = [
  {
    title: '积分好礼 免费兑',
    line: '购物得积分，场用好物随心换',
    emblem: 'gift',
    colors: ['#ffb347', '#f2643a'],
    page: 'activity/points_mall',
  },
  {
    title: '领券中心',
    line: '饲料动保满减券，先领券再下单',
    emblem: 'ticket-percent',
    colors: ['#46c48a', '#178f62'],
    page: 'activity/couponList',
  },
] as const

/**
 * Turns 'users/user_money' into '/mall/pages/users/user_money/index'. A query has to be added
 * after the call, as is done for the form page, or it would land before '/index'.
 */
const routeOf = (page: string) => `/mall/pages/${page}/index`

export default defineHandlers(({ mall, files }) => {
  mall.get('user/center/info', ({ world, account }): UserCentre => {
    const { id, nickName, phone, userRoleType } = account
    const { integral, isPaidMember, coupons, collectedProductIds } = customerOf(world, account)
    // The account's `nickName` goes out as `nickname`. For the avatar `||` is used, so an empty
    // string gets the drawn picture too, not only a missing one. Coupons count while they are
    // unused, whatever else is true of them.
    return {
      ...{ id, phone, userRoleType, integral, isPaidMember, nickname: nickName },
      avatar: account.avatar || avatarPicture(world, id),
      vipIcon: iconPicture(world, 'medal', '#ffe29a'),
      paidMemberPaidEntrance: 1,
      isEmployee: postsOf(world, account).length > 0,
      roleType: providerOf(world, account).isProvider ? 1 : 0,
      serviceUid: providerOf(world, account).serviceUid,
      isPromoter: userRoleType === 'COMPANY_ADMIN',
      couponCount: coupons.filter(({ used }) => !used).length,
      collectCount: collectedProductIds.size,
      browseNum: historyOf(world, account).length,
      centerMenu: SERVICES.map(([name, page, emblem, color]) => ({
        name,
        url: routeOf(page) + (page === 'goods/systemIframe' ? '?id=2' : ''),
        pic: iconPicture(world, emblem, color),
      })),
      centerBanner: BANNERS.map(({ page }, index) => ({
        url: routeOf(page),
        pic: pictureUrl(world, `centre-banners/${index}`),
      })),
    }
  })

  mall.get('user/center/order/num', ({ world, account }): OrderCounts => {
    const own = ordersOf(world, account)
    // The tab numbers are `OrderStatus` values, and `isUnderTab` decides what belongs to each.
    // Refunds are counted below by `refundStatus` instead, so they do not depend on a tab.
    const count = (tab: number) => own.filter((order) => isUnderTab(order, tab)).length
    return {
      awaitPayCount: count(OrderStatus.Unpaid),
      awaitShippedCount: count(OrderStatus.Unshipped),
      verificationCount: count(OrderStatus.AwaitingPickUp),
      receiptCount: count(OrderStatus.Shipped),
      awaitReplyCount: count(OrderStatus.Received),
      refundCount: own.filter(({ refundStatus }) => refundStatus === 1).length,
    }
  })

  files.open.get('/mall/centre-banners/:index', ({ params }) => {
    // An index that is out of range or not a number finds nothing, and the first banner is drawn:
    // 5 and 'x' both end at `BANNERS[0]`.
    const { title, line, emblem, colors } = BANNERS[Number(params.index)] ?? BANNERS[0]
    const words = text(40, 74, title, 40, '#fff', 'start') + text(40, 118, line, 24, '#ffffffdd', 'start')
    // SVG paints in the order of the text, so the backdrop has to come first or it would cover the
    // rest.
    return svg(
      canvas(
        704,
        160,
        backdrop(colors[0], colors[1]) +
          disc(610, 80, 110, '#ffffff22') +
          icon(emblem, 610, 80, 96, '#fff') +
          words,
      ),
    )
  })
  // The same fixed notice for everyone; neither the account nor the query is read.
  files.open.get('/admin/login/index/business_id/1.html', () =>
    notice('商家客服工作台', '暂无待接待的顾客。'),
  )
})
