/*
 * Sells membership cards and shows what an account has bought. An order prepares a settle step
 * that records the purchase, adds the gift to the balance and marks the customer as a paid member.
 * For weixin and alipay that step is handed to beginProviderPayment; for yue the price is taken
 * from the balance and the step runs at once. The expiry is not stored but worked out from the
 * purchases on each info request.
 */
import dayjs from 'dayjs'
import { formatDate } from '@/common/dates'
import type { PaymentAnswer } from '@/network/http/mall-api/checkout'
import type { MembershipInfo, MembershipPurchase } from '@/network/http/mall-api/membership'
import type { Account } from '../../accounts/directory'
import { defineHandlers, refuse } from '../../core/handlers'
import { byId, now } from '../../core/helpers'
import { defineState, type World } from '../../core/world'
import { beginProviderPayment } from '../orders/payments'
import { avatarPicture, iconPicture } from '../pictures/addresses'
import { mallPage } from '../shop/answers'
import { customerOf } from '../shop/customers'
import { listed, onShelf } from '../shop/products'
import { changeBalance } from './balance'

// prettier-ignore
const CARDS = [
  { id: 3, name: '年卡', label: '最划算', price: '99.00', originalPrice: '199.00', giftBalance: 20, isFirstChargeGive: true, deadlineDay: 365 },
  { id: 2, name: '季卡', label: '', price: '39.00', originalPrice: '59.00', giftBalance: 5, isFirstChargeGive: false, deadlineDay: 90 },
  { id: 1, name: '月卡', label: '', price: '15.00', originalPrice: '19.90', giftBalance: 0, isFirstChargeGive: false, deadlineDay: 30 },
  { id: 4, name: '永久卡', label: '一次开通', price: '599.00', originalPrice: '999.00', giftBalance: 0, isFirstChargeGive: false, deadlineDay: 0 },
]

const BENEFITS = [
  ['会员专享价', '好物享95折', 'sale', '带有SVIP标识的商品按会员价结算，可与优惠券同时使用。'],
  ['积分翻倍', '购物多得分', 'star-circle', '会员期内确认收货的订单可获得双倍积分。'],
  ['经验翻倍', '升级更快', 'trending-up', '会员期内签到和购物可获得双倍经验。'],
  ['专属客服', '优先接待', 'headset', '会员的咨询和售后申请优先处理。'],
] as const

const benefits = (world: World) =>
  BENEFITS.map(([value, message, emblem, terms], index) => ({
    ...{ id: index + 1, value, message },
    imageUrl: iconPicture(world, emblem, '#d9a441'),
    expand: `<h3>${message}</h3><p>${terms}</p>`,
  }))

/** Everybody's paid ones, the oldest first. */
const purchases = defineState((): (MembershipPurchase & { accountId: number })[] => [])
/**
 * filter makes a new array, so a caller may reverse it without disturbing the shared list.
 */
const purchasesOf = (world: World, { id }: Account) =>
  purchases(world).filter(({ accountId }) => accountId === id)

export default defineHandlers(({ mall }) => {
  mall.get('member/get/svip/info', ({ world, account }): MembershipInfo => {
    const own = purchasesOf(world, account)
    // The days of all cards are added up and counted from the first purchase: 365 and 90 give 455
    // days after it. With no purchase dayjs(undefined) is the present moment, so the date is
    // today's.
    const days = own.reduce((sum, { deadlineDay = 0 }) => sum + deadlineDay, 0)
    // A card with deadlineDay 0, such as card 4, makes the member permanent and adds nothing to
    // the days.
    return {
      isPaidMember: customerOf(world, account).isPaidMember,
      isPermanentPaidMember: own.some(({ deadlineDay }) => !deadlineDay),
      paidMemberExpirationTime: formatDate(dayjs(own[0]?.payTime).add(days, 'day')),
      avatar: account.avatar || avatarPicture(world, account.id),
      nickname: account.nickName,
      phone: account.phone,
      benefitsList: benefits(world),
      cardList: CARDS,
    }
  })

  mall.open.get('member/get/svip/benefits/list', ({ world }) => benefits(world))
  mall.post('member/svip/order/record', ({ world, account }) => purchasesOf(world, account).reverse())
  mall.open.get('product/member/list', ({ world, query }) =>
    mallPage(
      onShelf(world)
        .filter(({ isPaidMember }) => isPaidMember)
        .map((product) => listed(world, product)),
      query,
    ),
  )

  mall.post<{ cardId: string; payType: string }>(
    'member/svip/order/create',
    ({ world, account, body: { cardId, payType } }): PaymentAnswer => {
      const { name: cardName, price, deadlineDay, ...card } = byId(CARDS, cardId, '会员卡不存在')
      const id = world.nextId()
      const orderNo = `SV${dayjs().format('YYYYMMDD')}${id}`
      // Each run records another purchase and gift, so it must run only once per order.
      function settle() {
        // Looked up before the push below, or the new purchase would count as an earlier one. Card
        // 3 gives 20 only to an account with no purchase yet, card 2 gives 5 each time; a gift of
        // 0 leaves no row in the bill.
        const giftBalance =
          card.isFirstChargeGive && purchasesOf(world, account).length ? 0 : card.giftBalance
        purchases(world).push({
          id,
          accountId: account.id,
          orderNo,
          cardName,
          payType,
          payTime: now(),
          price,
          deadlineDay,
          giftBalance,
        })
        changeBalance(world, account.id, giftBalance, '开通会员赠送')
        customerOf(world, account).isPaidMember = true
      }
      if (payType === 'weixin' || payType === 'alipay')
        return beginProviderPayment(world, { orderNo, payType, settle })
      if (payType !== 'yue') refuse('不支持的支付方式')
      // Payment comes before settle, so a balance that is too low is refused with nothing
      // recorded, and the gift cannot help to pay. From 100, card 3 leaves 1, then 21 with a first
      // gift.
      changeBalance(world, account.id, -Number(price), '购买付费会员')
      settle()
      return { orderNo, payType }
    },
  )
})
