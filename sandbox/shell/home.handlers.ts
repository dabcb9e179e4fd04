/*
 * Keeps a record of the guided tours for each account and accepts two binding requests without
 * acting on them. A posted guide is laid over the current one and stored by account id, so later
 * reads include it.
 */
import type { UserGuide } from '@/network/http/farm-api/shell/user-guide.types'
import type { Account } from '../accounts/directory'
import { defineHandlers } from '../core/handlers'
import { defineState, type World } from '../core/world'

const guides = defineState(() => new Map<number, UserGuide>())

/** Only `newadmin` has the tours still to do. */
function guideOf(world: World, { id, loginName, userRoleType }: Account): UserGuide {
  const due = loginName === 'newadmin' ? null : false
  // The stored guide is spread last so that it wins over the defaults; before the first post it is
  // undefined and adds nothing.
  return { userRoleType, isNewUserApp: due, isNewUserAppMod: due, ...guides(world).get(id) }
}

export default defineHandlers(({ farm, mall }) => {
  farm.get('/api/userGuide', ({ world, account }) => guideOf(world, account))
  farm.post<UserGuide>('/api/userGuide', ({ world, account, body }) => {
    guides(world).set(account.id, { ...guideOf(world, account), ...body })
  })

  farm.put('/api/push/rid/:id', () => {})
  mall.post('login/bindService', () => {})
})
