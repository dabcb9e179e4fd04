import dayjs from 'dayjs'
import { lookUp } from '@/common/code-tables'
import { formatDate } from '@/common/dates'
import { decimal, type Amount } from '@/common/money'
import { hasValue, sameId, type Id } from '@/common/values'
import type { LoadState, Shown } from '@/page-kit'
import { useMallStore } from '@/store/mall'

type Code = Id | null | undefined
type Moment = string | null | undefined

const textOf = (table: Record<string, string>) => (code: Code) => lookUp(table, code) ?? ''

export const couponTypeFilter = textOf({ 1: '店铺', 2: '商品', 3: '通用', 4: '品类', 5: '品牌', 6: '跨店' })
/** Of a flash sale's slot. */
export const timeStatusFilter = textOf({ 0: '已结束', 1: '抢购中', 2: '即将开始', 3: '即将开始' })

export const orderTypeFilter = textOf({ 0: '普通', 1: '秒杀', 2: '拼团' })
export const orderStatusFilter = textOf({
  0: '待支付',
  1: '待发货',
  2: '部分发货',
  3: '待核销',
  4: '待收货',
  5: '已收货',
  6: '已完成',
  9: '已取消',
})
export const refundStatusFilter = textOf({
  0: '待审核',
  1: '商家拒绝',
  2: '退款中',
  3: '已退款',
  4: '用户退货',
  5: '商家待收货',
  6: '已撤销',
})
/** What that status means for the customer. */
export const orderRefundTipsStatusFilter = textOf({
  0: '申请已提交，请等待商家审核',
  1: '商家已拒绝，如有疑问请联系商家',
  2: '退款处理中，请耐心等待',
  3: '退款已原路返回，请注意查收',
  4: '商家已同意，请尽快退回商品',
  5: '商品已退回，请等待商家收货',
  6: '本次售后申请已撤销',
})
/** Without "支付", which some pages append. */
export const payTypeFilter = textOf({
  weixin: '微信',
  yue: '余额',
  alipay: '支付宝',
  offline: '线下',
  account: '对公转账',
  transferAccount: '对公转账',
})

/** Empty until the store's `MerTypeList` has run. */
export const merchantTypeFilter = (typeId: Code) =>
  useMallStore().merchantType.find(({ id }) => sameId(id, typeId))?.name ?? ''

/** From ten thousand on: "1.23w" likes, "1.23万" people. */
export function formatCount(count: Amount, unit: 'w' | '万'): string {
  const number = decimal(count)
  return number.lt(10_000) ? number.toString() : number.div(10_000).toFixed(2) + unit
}

/** A figure of what `source` reads. Until it has, dashes stand there: an unknown balance is not 0. */
export const onceRead = ({ status }: LoadState, figure: Shown): Shown =>
  status === 'content' || status === 'empty' ? figure : '--'

/** What an account has gained or spent: "+5", "-5". */
export const signedAmount = (isGain: boolean, amount: Amount) =>
  hasValue(amount) ? (isGain ? '+' : '-') + amount : '--'

/** The short date of a coupon's validity. */
export const getTime = (time: Moment) => formatDate(time, 'YYYY.MM.DD')
export const getCouponTime = (start: Moment, end: Moment) =>
  [start, end].map(getTime).filter(Boolean).join(' - ')

const MINUTE = 60_000
const DAY = 24 * 60 * MINUTE
const SPANS = [
  [30 * DAY, '月前'],
  [7 * DAY, '周前'],
  [DAY, '天前'],
  [60 * MINUTE, '小时前'],
  [MINUTE, '分钟前'],
] as const

/** How long ago that was; the date once it is more than three months. */
export function getDateDiff(time: Moment, now = Date.now()): string {
  const date = formatDate(time, 'YYYY-M-D')
  const passed = now - dayjs(time).valueOf()
  if (!date || passed > 90 * DAY) return date
  const span = SPANS.find(([length]) => passed > length)
  return span ? Math.floor(passed / span[0]) + span[1] : '刚刚'
}

/** A mainland mobile number. */
export const MOBILE_NUMBER = /^1[3-9]\d{9}$/
