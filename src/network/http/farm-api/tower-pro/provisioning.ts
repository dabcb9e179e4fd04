import { postForm } from '../operations'

export default {
  /** Record the device's network mode. Sends `deviceNo`, `netMode`. */
  doTowerProSetNetMode: postForm('/api/towerPro/chooseNetMode'),
  /** Bind a provisioned device to a tower of the farm. Sends `deviceNo`, `towerId`, `towerName`, `cover`. */
  doTowerProBind: postForm('/api/towerPro/bind'),
}
