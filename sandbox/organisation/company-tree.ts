import { sameId } from '@/common/values'
import { directory, type Account, type Company } from '../accounts/directory'
import type { World } from '../core/world'

export const childCompanies = (world: World, parentId: number | null) =>
  directory(world).companies.filter((company) => company.parentId === parentId)

/** Where a tree starts: at the company asked for, else at the account's own. Internal users see every one. */
export function topCompanies(world: World, account: Account, companyId?: unknown): Company[] {
  if (!companyId && account.userRoleType === 'INTERNAL_USER') return childCompanies(world, null)
  return directory(world).companies.filter(({ id }) => sameId(id, companyId || account.companyId))
}
