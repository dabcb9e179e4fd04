// Who works for which shop, and the tokens that say for which one a request is made.
import { randomUUID } from 'node:crypto'
import type { StaffPost } from '@/network/http/mall-api/staff'
import type { Account } from '../../accounts/directory'
import { sessions } from '../../accounts/sessions'
import { refuse, type Call } from '../../core/handlers'
import { byId } from '../../core/helpers'
import { defineState, type World } from '../../core/world'
import { avatarPicture } from '../pictures/addresses'
import { merchants } from '../shop/merchants'

const EVERY_ROLE = '1,2,3,4,5,6'
/** The roles of an account, by shop. */
const STAFF: Record<string, Record<number, string> | undefined> = {
  demo: { 1: EVERY_ROLE, 2: '1,6', 6: EVERY_ROLE },
  partner: { 2: EVERY_ROLE },
}
const PRINTS_WAYBILLS = 1

const shopIdsByToken = defineState(() => new Map<string, number>())

export const postsOf = (world: World, { id, loginName, realName, phone }: Account): StaffPost[] =>
  Object.entries(STAFF[loginName] ?? {}).map(([merId, role]) => {
    const { name, avatar } = byId(merchants(world), merId)
    return {
      merId: Number(merId),
      role,
      currentMerchant: { name, avatar },
      name: realName,
      phone,
      avatar: avatarPicture(world, id),
    }
  })

/** The shop that prints waybills answers a record, which comes back as JSON; the others answer a text. */
export function activate(world: World, account: Account, merId: number) {
  if (!STAFF[account.loginName]?.[merId]) refuse('您不是该店铺的员工')
  const answer = merId === PRINTS_WAYBILLS ? { token: randomUUID(), electrPrintingSwitch: 1 } : randomUUID()
  const token = typeof answer === 'string' ? answer : JSON.stringify(answer)
  sessions(world).mallTokens.set(token, account)
  shopIdsByToken(world).set(token, merId)
  return { answer, token }
}

/** Somebody has entered this shop's workbench. */
export const isStaffed = (world: World, merId: unknown) =>
  [...shopIdsByToken(world).values()].includes(Number(merId))

export type StaffCall = Pick<Call, 'world' | 'headers'>

/** The shop that a request's staff token was given for. */
export const shopOf = ({ world, headers }: StaffCall) =>
  byId(merchants(world), shopIdsByToken(world).get(headers['x-mall-token'] ?? ''), '请先选择店铺')
