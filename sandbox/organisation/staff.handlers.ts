/*
 * Serves the farm API's staff list and the reading, adding, editing, password reset and removal of
 * one person. Accounts live in the directory, while people still waiting to be passed come from
 * the invitations state. Added and edited accounts are both written by `fillAccount`, directly or
 * through `newAccount`, and the two reading routes answer through `personOf`.
 */
import type { Person } from '@/network/http/farm-api/organisation.types'
import { directory, type Account } from '../accounts/directory'
import { endSessions } from '../accounts/sessions'
import { defineHandlers, refuse } from '../core/handlers'
import { byId, contains, pageOfList, removeById } from '../core/helpers'
import type { World } from '../core/world'
import { companiesInScope, companyName, managedCompany } from './company-tree'
import { fillAccount, invitations, newAccount } from './staff'

const accountOf = (world: World, id: unknown) => byId(directory(world).accounts, id, '员工不存在')

/**
 * Copies named fields only, so the account's password and permission codes stay out of the answer.
 * The `disabled` flag becomes status 0, the value that `fillAccount` turns back into the flag.
 */
function personOf(world: World, account: Account): Person {
  const { id, companyId, loginName, realName, nickName, phone, roleIds = [], farmIds, disabled } = account
  return {
    id,
    companyId,
    companyName: companyName(world, companyId),
    loginName,
    realName,
    nickName,
    phone,
    roleIds,
    farmIds,
    status: disabled ? 0 : 1,
  }
}

export default defineHandlers(({ farm }) => {
  farm.get('/api/system/users', (call) => {
    const { world, query } = call
    const scope = companiesInScope(call)
    // A status of "0" asks for the applicants, and any other value, or none, lists the directory.
    // The company scope and the three text filters then apply to either list, and a row must pass
    // all of them.
    const rows = (query.auditStatusList === '0' ? invitations(world).applicants : directory(world).accounts)
      .filter(({ companyId }) => scope.includes(companyId))
      .filter((account) =>
        (['loginName', 'realName', 'phone'] as const).every((field) =>
          contains(account[field], query[field]),
        ),
      )
    return pageOfList(
      rows.map((account) => personOf(world, account)),
      query,
    )
  })

  farm.get('/api/system/user/:id', ({ world, params }) => personOf(world, accountOf(world, params.id)))

  farm.post<Person>('/api/system/user', (call) => {
    const { world, body } = call
    // The account is built before `push` runs, so a form that is refused adds nothing to the
    // directory.
    directory(world).accounts.push(newAccount(world, managedCompany(call, body.companyId).id, body))
  })

  farm.put<Person>('/api/system/user/:id', (call) => {
    const edited = accountOf(call.world, call.params.id)
    if (edited !== call.account) managedCompany(call, edited.companyId)
    fillAccount(call.world, edited, call.body)
  })

  farm.put('/api/system/user/resetPass/:id', (call) => {
    const reset = accountOf(call.world, call.params.id)
    managedCompany(call, reset.companyId)
    reset.password = reset.loginName
  })

  farm.delete('/api/system/user/:id', (call) => {
    const removed = accountOf(call.world, call.params.id)
    managedCompany(call, removed.companyId)
    // This comes before the removal, so a refused request leaves both the account and its sessions
    // in place.
    if (removed === call.account) refuse('不能删除自己的账号')
    // The inner call runs first: the account leaves the directory, and what `removeById` returns
    // is then handed to `endSessions`.
    endSessions(call.world, removeById(directory(call.world).accounts, removed.id))
  })
})
