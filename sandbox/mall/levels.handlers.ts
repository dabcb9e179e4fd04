/*
 * Keeps a record of experience per account and derives everything else from it: the total, the
 * level, today's gains and the daily limits. earnExperience adds entries for signing in and for
 * notes, and the handlers only read them.
 */
import type { ExperienceEntry, UserLevel } from '@/network/http/mall-api/levels'
import type { Account } from '../accounts/directory'
import { defineHandlers } from '../core/handlers'
import { daysAgo, now, times } from '../core/helpers'
import { defineState, type World } from '../core/world'
import { avatarPicture, iconPicture } from './pictures/addresses'
import { monthPage } from './shop/answers'

/**
 * Must stay in ascending order, because the current level is the last one reached and the next
 * level the first one beyond.
 */
const LEVELS = [
  { name: '普通会员', from: 0 },
  { name: '白银会员', from: 100 },
  { name: '黄金会员', from: 500 },
  { name: '钻石会员', from: 2000 },
]
/**
 * The title also identifies the deed: the daily limits and todaySign compare it.
 */
const SIGN = { title: '签到', experience: 5 }
const NOTE = { title: '发布种草', experience: 10 }
const NOTES_A_DAY = 3

const records = defineState(() => new Map<number, ExperienceEntry[]>())

/** The newest first. */
function experienceOf(world: World, { id }: Pick<Account, 'id'>) {
  // The samples start yesterday, so nothing counts as earned today. They hold 24 sign-ins and 6
  // notes, 120 + 60 = 180 points, which is the second level.
  const entries =
    records(world).get(id) ??
    times(30, (index) => ({
      ...(index % 5 === 2 ? NOTE : SIGN),
      createTime: `${daysAgo(1 + 2 * index)} 07:${20 + index}:08`,
    }))
  // Stored at once, because earnExperience adds to the returned array.
  records(world).set(id, entries)
  return entries
}

const earnedToday = (entries: ExperienceEntry[]) =>
  entries.filter(({ createTime }) => createTime.startsWith(daysAgo(0)))

export function earnExperience(world: World, account: Account, deed: 'signIn' | 'note') {
  const [reward, mostADay] = deed === 'note' ? [NOTE, NOTES_A_DAY] : [SIGN, 1]
  const entries = experienceOf(world, account)
  // Past the limit nothing is added and no error is raised, so a fourth note in a day earns no
  // points but can still be published.
  if (earnedToday(entries).filter(({ title }) => title === reward.title).length < mostADay)
    entries.unshift({ ...reward, createTime: now() })
}

const sum = (entries: ExperienceEntry[]) => entries.reduce((total, { experience }) => total + experience, 0)

export default defineHandlers(({ mall }) => {
  mall.get('user/center/my/exp', ({ world, account }): UserLevel => {
    const entries = experienceOf(world, account)
    const today = earnedToday(entries)
    const experience = sum(entries)
    // Undefined at the highest level, where upExperience becomes 0 and nextLevelName stays empty.
    // With 180 points it is the level from 500.
    const next = LEVELS.find(({ from }) => from > experience)
    return {
      avatar: account.avatar || avatarPicture(world, account.id),
      nickname: account.nickName,
      icon: iconPicture(world, 'medal', '#c98a2b'),
      userLevelName: LEVELS.filter(({ from }) => from <= experience).at(-1)?.name,
      backColor: '#5a3b12',
      experience,
      upExperience: next?.from ?? 0,
      nextLevelName: next?.name,
      todayExp: sum(today),
      todaySign: today.some(({ title }) => title === SIGN.title),
      isOpenCommunity: true,
      noteNum: today.filter(({ title }) => title === NOTE.title).length,
      noteMaxNum: NOTES_A_DAY,
      noteExp: NOTE.experience,
    }
  })

  mall.get('user/center/my/exp/record/list', ({ world, account, query }) =>
    monthPage(experienceOf(world, account), query, ({ createTime }) => createTime),
  )

  // Built from the same constants that the calculation uses, so the text follows when a level or
  // reward changes.
  mall.open.get('agreement/user/level/rule', () =>
    [
      '<h3>会员等级</h3>',
      ...LEVELS.map(({ name, from }) => `<p>${name}：经验值达到${from}点</p>`),
      '<h3>如何获得经验值</h3>',
      `<p>每日签到可获得${SIGN.experience}点；每发布一条种草可获得${NOTE.experience}点，每天最多${NOTES_A_DAY}条。</p>`,
    ].join(''),
  )
})
