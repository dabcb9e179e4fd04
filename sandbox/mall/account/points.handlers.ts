/*
 * Signs accounts in day by day and reports their points. The only state kept here is a list of
 * dates per account, newest first; the points themselves lie on the customer. Opening the sign
 * page adds today and its reward if today is not in the list yet. The records are put together on
 * each request from those dates and from the paid orders that spent points.
 */
import { today } from '@/common/dates'
import type { PointsFigures, PointsRecord, SignInfo } from '@/network/http/mall-api/points'
import type { Account } from '../../accounts/directory'
import { defineHandlers } from '../../core/handlers'
import { daysAgo } from '../../core/helpers'
import { defineState, type World } from '../../core/world'
import { earnExperience } from '../levels.handlers'
import { ordersOf } from '../orders/orders'
import { mallPage } from '../shop/answers'
import { customerOf } from '../shop/customers'

/**
 * Both numbers also stand in SIGN_RULE as plain text and have to change together. The experience
 * is only shown from here, as earnExperience is given no amount.
 */
const REWARD = { integral: 10, experience: 5 }
const SIGN_RULE = '<p>1. 每天可签到一次，获得10积分和5经验。</p><p>2. 中断一天后，连续签到天数重新计算。</p>'

const signIns = defineState(() => new Map<number, string[]>())

/** The newest first. Everybody has signed in on the last three days, and now and then before. */
function signedDates(world: World, { id }: Account): string[] {
  const dates = signIns(world).get(id) ?? [1, 2, 3, 6, 7, 11, 15, 16, 22, 30, 31, 38].map(daysAgo)
  signIns(world).set(id, dates)
  return dates
}

function pointsRecords(world: World, account: Account): PointsRecord[] {
  const gained = signedDates(world, account).map((date) => ({
    title: '签到奖励',
    updateTime: `${date} 07:30:00`,
    type: 1,
    integral: REWARD.integral,
  }))
  const spent = ordersOf(world, account)
    .filter(({ paid, spentIntegral }) => paid && spentIntegral)
    .map(({ createTime = '', spentIntegral }) => ({
      title: '购物抵扣',
      updateTime: createTime,
      type: 2,
      integral: spentIntegral,
    }))
  // Comparing as text gives the order of time only while both sources write times in the same
  // year-first form.
  return [...gained, ...spent].sort((a, b) => b.updateTime.localeCompare(a.updateTime))
}

export default defineHandlers(({ mall }) => {
  mall.get('user/center/my/integral', ({ world, account }): PointsFigures => {
    const { integral } = customerOf(world, account)
    // Only spending is summed: 300 points left and 50 spent give a settledIntegral of 350.
    const useIntegral = pointsRecords(world, account).reduce(
      (sum, record) => sum + (record.type === 1 ? 0 : record.integral),
      0,
    )
    return { integral, useIntegral, settledIntegral: integral + useIntegral, freezeIntegral: 0 }
  })

  mall.get('user/center/integral/list', ({ world, account, query }) =>
    mallPage(pointsRecords(world, account), query),
  )

  mall.get('sign/page/info', ({ world, account, query }): SignInfo => {
    const dates = signedDates(world, account)
    // Read before today is added, so it is true only for the first request of the day.
    const isTip = !dates.includes(today())
    if (isTip) {
      dates.unshift(today())
      customerOf(world, account).integral += REWARD.integral
      earnExperience(world, account, 'signIn')
    }
    // The streak lasts while a date's place in the list equals its age in days. Today and the
    // made-up dates have the ages 0, 1, 2, 3, 6, so it is 4; after a gap the dates are older than
    // their place and no longer match.
    return {
      ...{ ...REWARD, isTip, signRule: SIGN_RULE },
      signDayNum: dates.filter((date, index) => date === daysAgo(index)).length,
      signDateList: dates.filter((date) => date.startsWith(query.month ?? '')),
    }
  })

  mall.get('sign/record/list', ({ world, account, query }) => {
    const mark = `签到奖励${REWARD.integral}积分，${REWARD.experience}经验`
    return mallPage(
      signedDates(world, account).map((date) => ({ mark, date })),
      query,
    )
  })
})
