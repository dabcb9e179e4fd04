import type { CentreEntry, UserCentre } from '@/network/http/mall-api/account'

/** The entries that this user may see. The addresses are compared exactly as the mall writes them. */
export function serviceMenu({ centerMenu, userRoleType, isPromoter, isEmployee }: UserCentre): CentreEntry[] {
  const isHidden: Record<string, boolean> = {
    '/mall/pages/users/services/index': userRoleType !== 'COMPANY_ADMIN',
    '/mall/pages/services/index': true,
    '/mall/pages/users/user_spread_user/index': !isPromoter,
    '/pages/admin/work/index': !isEmployee,
  }
  return (centerMenu ?? []).filter(({ url }) => !isHidden[url])
}
