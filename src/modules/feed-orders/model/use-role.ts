import { computed } from 'vue'
import { useUserStore } from '@/store/user'
import type { Role } from './roles'

/** The role that the module's home page has read. */
export function useRole() {
  const user = useUserStore()
  return computed<Role>(() => ({
    facility: user.logisticsFacilityType,
    type: user.logisticsUserType,
    isCompanyAdmin: user.isCompanyAdmin,
    userId: user.user.id,
  }))
}
