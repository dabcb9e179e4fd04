import { defineHandlers } from '../core/handlers'
import { defineState } from '../core/world'

/** The login names of those who try out weighbridge entry before its release. */
export const debugUsers = defineState(() => new Set<string>())

export default defineHandlers(({ farm }) => {
  farm.get('/api/user/openDebug', ({ world, account }) => debugUsers(world).has(account.loginName))
})
