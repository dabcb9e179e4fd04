import { fixed, postForm, repeatable } from '../operations'
import type { Binding, BoundRecord, NetMode } from '../tower/provisioning'

export default {
  /** Record the device's network mode. */
  doFeedSiloSetNetMode: repeatable.postForm<unknown, NetMode>('/api/granary/chooseNetMode'),
  /** Bind a provisioned device to a silo of the farm. */
  doGranaryBind: postForm<BoundRecord, Binding>('/api/granary/bind', fixed({ hotModule: 0 })),
}
