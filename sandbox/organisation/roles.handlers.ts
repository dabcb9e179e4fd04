/*
 * Lists, adds, edits and deletes roles, and hands out the fixed menus and app pages they choose
 * from. Accounts hold only role ids, so `holdersOf` searches the accounts for a role's users: an
 * edit has to reach them and a deletion is refused while there are some.
 */
import { sameId } from '@/common/values'
import { directory } from '../accounts/directory'
import { defineHandlers, refuse } from '../core/handlers'
import { byId, contains, pageOfList, removeById } from '../core/helpers'
import type { World } from '../core/world'
import { companiesInScope, companyName, managedCompany } from './company-tree'
import { applyRoles, appPages, roles, webMenus, type Role } from './roles'

const recordOf = (world: World, role: Role) => ({ ...role, companyName: companyName(world, role.companyId) })
const holdersOf = (world: World, role: Role) =>
  directory(world).accounts.filter(({ roleIds }) => roleIds?.includes(role.id))

/**
 * Edits and deletions both fetch their role here, so one with any `canDel` but 1 stays as it is.
 */
function changeableRole(world: World, id: unknown): Role {
  const role = byId(roles(world), id, '角色不存在')
  return role.canDel === 1 ? role : refuse('内置角色不能修改')
}

export default defineHandlers(({ farm }) => {
  farm.get('/api/system/menu/available', () => webMenus)
  farm.get('/api/appPage/tree', () => appPages)

  farm.get('/api/system/roles', (call) => {
    const { world, query } = call
    const scope = companiesInScope(call)
    const rows = roles(world).filter(
      ({ companyId, roleName }) => scope.includes(companyId) && contains(roleName, query.roleName),
    )
    return pageOfList(
      rows.map((role) => recordOf(world, role)),
      query,
    )
  })

  // A company can use its own roles, its parent's and the built-in ones.
  farm.get('/api/system/role/available', ({ world, query }) => {
    // Only the direct parent counts; a grandparent's own roles are not offered.
    const company = byId(directory(world).companies, query.companyId, '公司不存在')
    return roles(world)
      .filter(
        ({ companyId, canDel }) => !canDel || companyId === company.id || sameId(companyId, company.parentId),
      )
      .map(({ id, roleName }) => ({ id, roleName }))
  })

  farm.get('/api/system/role/:id', ({ world, params }) =>
    recordOf(world, byId(roles(world), params.id, '角色不存在')),
  )

  farm.post<Role>('/api/system/role', (call) => {
    const { world, body } = call
    const companyId = managedCompany(call, body.companyId).id
    if (roles(world).some((role) => role.companyId === companyId && role.roleName === body.roleName))
      refuse('角色名称已存在')
    // `canDel` is set after the spread, so that a role made here can later be changed.
    roles(world).push({ ...body, id: world.nextId(), companyId, canDel: 1 })
  })

  farm.put('/api/system/role/:id', ({ world, params, body }) => {
    // `Object.assign` changes the stored role and returns that same object. It must run before
    // `applyRoles`, so that the holders get the new values.
    const role = Object.assign(changeableRole(world, params.id), body)
    for (const account of holdersOf(world, role)) applyRoles(world, account)
  })

  farm.delete('/api/system/role/:id', ({ world, params }) => {
    // The inner call runs first, so a built-in role is refused before any holders are counted.
    // Removing a role in use would leave its id in their `roleIds`.
    if (holdersOf(world, changeableRole(world, params.id)).length) refuse('角色已分配给员工，无法删除')
    removeById(roles(world), params.id)
  })
})
