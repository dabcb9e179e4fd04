/*
 * Builds the stored values that make the app act as an employee of one shop, reading the posts
 * from the sandbox and activating the chosen one for its token.
 */
import { directory } from '../../../sandbox/accounts/directory'
import { byId } from '../../../sandbox/core/helpers'
import type { World } from '../../../sandbox/core/world'
import { activate, postsOf } from '../../../sandbox/mall/merchant/staff'

/** What the phone has stored once `demo` has entered that shop's workbench. */
export function staffSession(world: World, merId = 1) {
  const demo = byId(directory(world).accounts, 1)
  const posts = postsOf(world, demo)
  // The role stays undefined when the account holds no post at `merId`.
  return {
    merchantEmployeeList: posts,
    selectMerId: merId,
    selectMerchantRole: posts.find((post) => post.merId === merId)?.role,
    MANAGER_STATUS_TOKEN: activate(world, demo, merId).token,
    electrPrintingSwitch: Number(merId === 1),
  }
}
