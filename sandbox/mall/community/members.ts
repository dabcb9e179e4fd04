import { directory } from '../../accounts/directory'
import { byId } from '../../core/helpers'
import { defineState, type World } from '../../core/world'
import { avatarPicture, iconPicture } from '../pictures/addresses'

/** Someone in the community: one of its authors, or an account under its own id. */
export interface Member {
  id: number
  nickname: string
  avatar: string
  signature: string
  userLevelIcon: string
  /** Fans whom the sandbox does not know by name. */
  otherFans: number
  isLogoff?: boolean
}

const AUTHORS: [nickname: string, signature: string, fans: number][] = [
  ['产房老周', '守了十八年产房，只讲用得上的', 12345],
  ['猪场李场长', '存栏母猪1200头，记录每天的大事小情', 8632],
  ['兽医小林', '执业兽医师｜防大于治', 23810],
  ['配方师阿凯', '把每一斤料算明白', 4210],
  ['川南养猪姐', '返乡第六年，一家人一个场', 9999],
  ['设备王师傅', '风机、水线、料线，坏了先别急着换', 1876],
  ['新农人小满', '', 326],
  ['配种员大刘', '查情靠耐心，配种靠细心', 2954],
]

export const authors = defineState((world) =>
  AUTHORS.map(([nickname, signature, otherFans], index): Member => ({
    id: 901 + index,
    nickname,
    signature,
    otherFans,
    avatar: avatarPicture(world, index),
    userLevelIcon: otherFans > 10_000 ? iconPicture(world, 'check-decagram', '#f5a623') : '',
  })),
)

const CLOSED_ACCOUNT: Member = {
  id: 909,
  nickname: '老马',
  avatar: '',
  signature: '',
  userLevelIcon: '',
  otherFans: 0,
  isLogoff: true,
}

/** Of the accounts, by id. */
export const signatures = defineState(() => new Map<number, string>())

export function members(world: World): Member[] {
  const accounts = directory(world).accounts.map(({ id, nickName: nickname, avatar }) => ({
    ...{ id, nickname, avatar },
    ...{ signature: signatures(world).get(id) ?? '', userLevelIcon: '', otherFans: 0 },
  }))
  return [...authors(world), CLOSED_ACCOUNT, ...accounts]
}

export const memberOf = (world: World, id: unknown) => byId(members(world), id, '用户不存在')

/** By author, the ids of their fans. `demo` starts with three. */
const fans = defineState((world) => {
  const demo = directory(world).accounts.filter(({ loginName }) => loginName === 'demo')
  return new Map(demo.map(({ id }) => [id, new Set([901, 907, CLOSED_ACCOUNT.id])]))
})

export function fansOf(world: World, authorId: number): Set<number> {
  const ids = fans(world).get(authorId) ?? new Set()
  fans(world).set(authorId, ids)
  return ids
}

/** Whether the viewer, who may be a stranger, is among those who like or follow. */
export const includes = (ids: Set<number>, viewer?: { id: number }) => !!viewer && ids.has(viewer.id)

export function toggle(ids: Set<number>, id: number) {
  if (!ids.delete(id)) ids.add(id)
}
