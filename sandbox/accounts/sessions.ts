/*
 * Keeps who is signed in, in one map for each kind of key: sign-on sessions, farm tokens and mall
 * tokens. Keys are random and lead to the account object itself, so a change to the account shows
 * in all its sessions at once. A login record issues a farm token as it is built.
 */
import { randomUUID } from 'node:crypto'
import { FARM_TYPE, lookUp } from '@/common/code-tables'
import type { LoginRecord } from '@/network/http/farm-api/shell/account'
import { defineState, type World } from '../core/world'
import { directory, type Account } from './directory'

export const sessions = defineState(() => ({
  signOn: new Map<string, Account>(),
  farmTokens: new Map<string, Account>(),
  mallTokens: new Map<string, Account>(),
}))

type Kind = keyof ReturnType<typeof sessions>

/** Makes a session id or token for the account. */
export function issue(world: World, kind: Kind, account: Account): string {
  const key = randomUUID()
  sessions(world)[kind].set(key, account)
  return key
}

/**
 * Goes through all three maps and compares account objects, not ids. Deleting the current entry
 * while iterating over a Map is allowed.
 */
export function endSessions(world: World, account: Account) {
  for (const held of Object.values(sessions(world)))
    for (const [key, holder] of held) if (holder === account) held.delete(key)
}

/**
 * Each call adds a farm token and leaves earlier ones valid, so call it only for an actual login
 * or change of farm.
 */
export function loginRecord(world: World, account: Account): LoginRecord {
  const { companies, farms } = directory(world)
  const { id, realName, nickName, avatar, loginName, phone, userRoleType, companyId, resourceType } = account
  const company = companies.find((candidate) => candidate.id === companyId)
  const farm = farms.find((candidate) => candidate.id === account.currentFarmId)
  return {
    token: issue(world, 'farmTokens', account),
    user: { id, realName, nickName, avatar, loginName, phone, userRoleType },
    needImprovePwd: !account.password,
    roleTypeEnum: userRoleType,
    resourceType,
    companyId,
    companyName: company?.name ?? '',
    rootCompanyId: company?.parentId ?? companyId,
    defaultFarmId: farm?.id ?? '',
    defaultFarmName: farm?.name ?? '',
    defaultPigFarmType: farm?.type ?? '',
    defaultPigTypeName: lookUp(FARM_TYPE, farm?.type) ?? '',
  }
}
