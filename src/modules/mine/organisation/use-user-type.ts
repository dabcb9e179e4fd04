import { useUserStore } from '@/store/user'

/** What kind of user is signed in. It cannot change while a page is open. */
export function useUserType() {
  const type = useUserStore().user.userRoleType
  return {
    isAdmin: type === 'COMPANY_ADMIN',
    isInternal: type === 'INTERNAL_USER',
    onlyReads: type === 'COMMON_USER',
  }
}
