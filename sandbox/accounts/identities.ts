// How people are known besides their login name: by phone, or through WeChat and Apple.
import { defineState, type World } from '../core/world'
import { COMPANY, directory, FARM, type Account } from './directory'
import { ALL_PERMISSIONS } from './permission-codes'

export const identities = defineState(() => ({
  bindings: [] as { id: number; provider: 'wechat' | 'apple'; unionId: string; account: Account }[],
  /** Issued for one use of a provider's profile. */
  uuids: new Set<string>(),
  /** A new account whose owner has agreed to join an older one. */
  joined: new Map<Account, Account>(),
}))

export const accountWithPhone = (world: World, phone: string, except?: Account) =>
  directory(world).accounts.find((account) => phone && account.phone === phone && account !== except)

/** A stranger gets an account that has yet to be completed. */
export function signUp(world: World, phone = ''): Account {
  const id = world.nextId()
  const account: Account = {
    id,
    loginName: phone || `user${id}`,
    password: '',
    realName: '新用户',
    nickName: '新用户',
    avatar: '',
    phone,
    userRoleType: 'COMPANY_ADMIN',
    companyId: COMPANY.group,
    farmIds: [FARM.breeding],
    currentFarmId: FARM.breeding,
    permissions: [...ALL_PERMISSIONS],
    resourceType: '',
    incomplete: true,
  }
  directory(world).accounts.push(account)
  return account
}
