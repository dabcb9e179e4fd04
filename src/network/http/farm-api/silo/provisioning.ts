import { postForm } from '../operations'

export default {
  /** Record the device's network mode. Sends `deviceNo`, `netMode`. */
  doFeedSiloSetNetMode: postForm('/api/granary/chooseNetMode'),
  /**
   * Bind a provisioned device to a silo of the farm. Sends `deviceNo`, `towerId`, `towerName`,
   * `hotModule`.
   */
  doGranaryBind: postForm('/api/granary/bind'),
}
