/*
 * Keeps the invitations with their applicants, and turns staff forms into accounts. `newAccount`
 * prepares a blank account and passes it to `fillAccount`, which also serves edits. All refusals
 * there come before the first write, so a refused form leaves the account as it was. Neither
 * function puts the account in the directory, which is left to the caller.
 */
import type { InviteUserConfig, Person } from '@/network/http/farm-api/organisation.types'
import { account, directory, ROLE, type Account } from '../accounts/directory'
import { refuse } from '../core/handlers'
import { defineState, type World } from '../core/world'
import { withBranches } from './company-tree'
import { applyRoles } from './roles'

const KEEPER = { roleIds: [ROLE.keeper] }

export const invitations = defineState(() => ({
  /** By company id. */
  settings: new Map<number, InviteUserConfig & { expiresAt: number }>(),
  /** They cannot sign in until they are passed. */
  applicants: [account(201, 'yangfan', '杨帆', KEEPER), account(202, 'dengli', '邓丽华', KEEPER)],
}))

/** Writes a staff form, or a registration, into an account. */
export function fillAccount(world: World, target: Account, person: Person): Account {
  const { loginName = '', realName = '', nickName = realName, phone = '' } = person
  const { accounts, farms } = directory(world)
  // Applicants count as well, so a name or phone number is taken while its owner still waits. The
  // target is left out so that an edit can keep its own.
  const others = [...accounts, ...invitations(world).applicants].filter((other) => other !== target)
  if (others.some((other) => other.loginName === loginName)) refuse('登录账号已存在')
  if (others.some((other) => other.phone === phone)) refuse('手机号已被使用')

  // The ticks name companies too, whose ids may be those of other companies' farms.
  const companies = withBranches(world, target.companyId)
  const farmIds = farms
    .filter(({ id, companyId }) => companies.includes(companyId) && person.farmIds?.includes(id))
    .map(({ id }) => id)
  // The current farm stays if it is still ticked; otherwise the first remaining one replaces it.
  // With farm 3 current and 5 and 7 left, it becomes 5.
  const currentFarmId = farmIds.includes(target.currentFarmId)
    ? target.currentFarmId
    : (farmIds[0] ?? refuse('请至少选择一个场地'))
  const roleIds = person.roleIds?.map(Number) ?? [ROLE.keeper]
  // Comparing as text makes a new order count as a change too, which merely works out the
  // permissions again.
  const rolesChanged = String(roleIds) !== String(target.roleIds)
  // Both 0 and "0" disable the account, and a form without a status enables it.
  const disabled = String(person.status) === '0'
  Object.assign(target, { loginName, realName, nickName, phone, farmIds, currentFarmId, roleIds, disabled })
  if (rolesChanged) applyRoles(world, target)
  return target
}

export function newAccount(world: World, companyId: number, person: Person): Account {
  // The blank account starts without roles, so the keeper role given by default counts as a change
  // and brings its permissions.
  const blank = account(world.nextId(), '', '', { companyId, password: person.password ?? '', roleIds: [] })
  return fillAccount(world, blank, person)
}
