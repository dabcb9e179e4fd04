/*
 * Serves the promoter's side of the mall: commission and withdrawals, the team, the orders it
 * brought in, rankings and posters. The money lives in the caller's promoter purse, which the
 * purse functions read and change. The team is computed from fixed formulas and is the same for
 * every caller, so its figures are not tied to the purse.
 */
import type * as api from '@/network/http/mall-api/distribution'
import type { Account } from '../../accounts/directory'
import { defineHandlers } from '../../core/handlers'
import { contains, cycle, daysAgo, slicePage, svg, times } from '../../core/helpers'
import type { World } from '../../core/world'
import { avatarPicture } from '../pictures/addresses'
import { backdrop, canvas, disc, pictureUrl, pigFace, rect, text } from '../pictures/drawing'
import { monthPage, searchText } from '../shop/answers'
import { closingConfig, moveToBalance, purseOf, withdraw, withdrawn } from './purses'

const POSTERS = [
  ['养猪好物 一站购齐', '饲料 · 动保 · 设备，厂家直供', '#ffb347', '#f2643a'],
  ['猪场管理 一部手机', '生产记录和料塔余量，随时看得见', '#46c48a', '#178f62'],
  ['新人注册 领券下单', '邀请同行，一起省', '#6aa9ff', '#3563d6'],
] as const
/**
 * How many of the 29 people are on the first level; the remaining 6 make up the second.
 */
const FIRST_LEVEL = 23

/**
 * Builds new objects on each call, so callers may sort or cut the result freely. Index 3, for
 * example, has id 703, joined 17 days ago, and has 1 child, 9 orders and an amount of 2128.5.
 */
const people = (world: World) =>
  times(29, (index) => ({
    id: 700 + index,
    avatar: avatarPicture(world, 700 + index),
    nickname:
      index === 4
        ? '南阳市唐河县桐寨铺镇丰源养殖合作社老李头'
        : cycle(['唐河', '社旗', '方城', '镇平', '内乡'], index) +
          cycle(['老张', '小刘', '王姐', '赵哥', '孙场长', '阿强'], index),
    time: `${daysAgo(2 + 5 * index)} 10:08:00`,
    childCount: (index * 5) % 7,
    orderCount: (index * 7) % 12,
    amountCount: ((index * 7) % 12) * 236.5,
  }))

/** The caller is fifth in the week and second in the month. */
function ranking(world: World, { id, nickName }: Account, type?: string): api.RankEntry[] {
  // `place` counts from 0. `scale` multiplies the figures and also shifts which people are taken,
  // so the two rankings differ in both.
  const [place, scale] = type === 'month' ? [1, 4] : [4, 1]
  const ranked: api.RankEntry[] = people(world).slice(scale, scale + 11)
  // Eleven people and the caller make twelve rows. Figures are given out after this, by position,
  // so they fall steadily: the month starts at 52 people and 1107.60, and the caller in second
  // place has 48.
  ranked.splice(place, 0, { id: String(id), nickname: nickName, avatar: avatarPicture(world, id) })
  return ranked.map((person, index) => ({
    ...person,
    spreadCount: (13 - index) * scale,
    brokeragePrice: ((13 - index) * scale * 21.3).toFixed(2),
  }))
}

export default defineHandlers(({ mall, files }) => {
  // The routes below share this lookup, so a withdrawal and the lists that follow it concern the
  // same purse.
  const purse = ({ world, account }: { world: World; account: Account }) =>
    purseOf(world, account, 'promoter')

  mall.get('user/center/my/promotion', (call): api.Promotion => ({
    brokeragePrice: purse(call).available,
    freezePrice: purse(call).frozen,
    settledCommissionPrice: withdrawn(purse(call), 1),
  }))
  mall.get('retail/store/user/closing/config', (call) => closingConfig(purse(call)))
  mall.post<api.WithdrawalRequest>('retail/store/user/closing/apply', (call) =>
    withdraw(call.world, purse(call), call.body),
  )
  mall.post<{ price: number }>('retail/store/brokerage/to/yue', (call) =>
    moveToBalance(call.world, purse(call), call.body.price),
  )
  mall.get('retail/store/user/closing/record', (call) =>
    monthPage(purse(call).settlements, call.query, ({ createTime }) => createTime),
  )
  mall.get('retail/store/brokerage/record', (call) =>
    monthPage(purse(call).entries, call.query, ({ updateTime }) => updateTime),
  )

  mall.get('retail/store/spread/people/team/num', ({ world }): api.TeamCounts => {
    const count = people(world).length
    return { count, firstSpreadNum: FIRST_LEVEL, secondSpreadNum: count - FIRST_LEVEL }
  })
  mall.get('retail/store/spread/people/list', ({ world, query }): api.TeamMember[] => {
    // Grade `1` asks for the second level; any other value gives the first.
    const level = query.grade === '1' ? people(world).slice(FIRST_LEVEL) : people(world).slice(0, FIRST_LEVEL)
    // Limits sorting to the three numeric fields, since the comparison subtracts. An unknown key
    // falls back to the amount.
    const key =
      query.sortKey === 'childCount' || query.sortKey === 'orderCount' ? query.sortKey : 'amountCount'
    // With neither direction the factor is 0, so all rows compare as equal and the stable sort
    // keeps their order.
    const direction = query.isAsc === 'ASC' ? 1 : query.isAsc === 'DESC' ? -1 : 0
    const found = level.filter(({ nickname }) => contains(nickname, searchText(query.keyword)))
    return slicePage(
      found.sort((a, b) => (a[key] - b[key]) * direction),
      query,
    ).rows
  })
  mall.get('retail/store/spread/order/list', (call): api.PromotedMonth[] => {
    // Entries of type 1 are shown as promoted orders. People are assigned before the months are
    // split, so the person beside an order does not depend on the page asked for.
    const orders = purse(call)
      .entries.filter(({ type }) => type === 1)
      .map(({ price: amount, updateTime: time }, index) => {
        const { avatar, nickname } = cycle(people(call.world), index)
        return { avatar, nickname, amount, time, orderNo: `SH${time.replace(/\D/g, '')}` }
      })
    // `count` covers the orders that `monthPage` put in that month's list.
    const months = monthPage(orders, call.query, ({ time }) => time).list
    return months.map(({ month, list }) => ({ time: month, count: list.length, child: list }))
  })
  // Both rankings give the same answer; the `type` in the query alone chooses between week and
  // month.
  for (const path of ['retail/store/spread/people/rank', 'retail/store/brokerage/rank'])
    mall.get(path, ({ world, account, query }) => ranking(world, account, query.type))

  mall.get('retail/store/user/poster/banner', ({ world }) =>
    POSTERS.map((_, index) => ({ pic: pictureUrl(world, `posters/${index}`) })),
  )
  files.open.get('/mall/posters/:index', ({ params }) => {
    // An index that is not a number shows the first poster, and one past the end wraps round.
    const [title, line, from, to] = cycle(POSTERS, Number(params.index) || 0)
    const words = text(375, 190, title, 68, '#fff') + text(375, 260, line, 32, '#ffffffe0')
    const pig = disc(375, 600, 250, '#ffffff2e') + pigFace(375, 610, 3.6)
    // The white panel at the bottom is left empty. It is 610 wide with 70 on either side, which
    // centres it on the 750 of the poster.
    return svg(canvas(750, 1190, backdrop(from, to) + words + pig + rect(70, 945, 610, 200, '#fff', 24)))
  })
})
