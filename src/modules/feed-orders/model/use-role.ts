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

/** Asks again for what could not be read: until it is known, nothing but a look is offered. */
export function readMissingRole() {
  const user = useUserStore()
  if (!user.logisticsFacilityType) void user.readFacilityType()
  if (!user.logisticsUserType) void user.readLogisticsUserType()
}
