import { fixed, postForm, repeatable } from '../operations'
import type { Binding, BoundRecord, NetMode } from '../tower/provisioning'

export default {
  /** Record the device's network mode. */
  doTowerProSetNetMode: repeatable.postForm<unknown, NetMode>('/api/towerPro/chooseNetMode'),
  /** Bind a provisioned device to a tower of the farm. */
  doTowerProBind: postForm<BoundRecord, Binding>('/api/towerPro/bind', fixed({ cover: '1' })),
}
