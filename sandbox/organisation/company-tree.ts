import { sameId } from '@/common/values'
import { directory, type Account, type Company } from '../accounts/directory'
import { refuse, type Call } from '../core/handlers'
import { byId } from '../core/helpers'
import type { World } from '../core/world'

export const childCompanies = (world: World, parentId: number | null) =>
  directory(world).companies.filter((company) => company.parentId === parentId)

/** Where a tree starts: at the company asked for, else at the account's own. Internal users see every one. */
export function topCompanies(world: World, account: Account, companyId?: unknown): Company[] {
  if (!companyId && account.userRoleType === 'INTERNAL_USER') return childCompanies(world, null)
  return directory(world).companies.filter(({ id }) => sameId(id, companyId || account.companyId))
}

export const companyName = (world: World, id: unknown) =>
  directory(world).companies.find((company) => sameId(company.id, id))?.name ?? ''

/** A company's id, and those of all beneath it. */
export const withBranches = (world: World, id: number): number[] => [
  id,
  ...childCompanies(world, id).flatMap((child) => withBranches(world, child.id)),
]

/** The ids of the companies that a list's query covers. */
export function companiesInScope({ world, account, query }: Call): number[] {
  const top = topCompanies(world, account, query.companyId)
  return query.companyId && query.searchCurLevel === '1'
    ? top.map(({ id }) => id)
    : top.flatMap(({ id }) => withBranches(world, id))
}

/** The company that a form names, once it is sure that the caller may change things there. */
export function managedCompany({ world, account }: Pick<Call, 'world' | 'account'>, id: unknown): Company {
  if (account.userRoleType === 'COMMON_USER') refuse('没有操作权限')
  return byId(directory(world).companies, id, '公司不存在')
}
