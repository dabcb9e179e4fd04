import { get, postForm } from '../operations'

export default {
  /** Record the device's network mode. Sends `deviceNo`, `netMode`. */
  doTowerSetNetMode: postForm('/api/tower/chooseNetMode'),
  /** Bind a provisioned device to a tower of the farm. Sends `deviceNo`, `towerId`, `towerName`. */
  doBindTower: postForm('/api/tower/bind'),
  /** Default daily measurement times shown after binding. */
  getTowerTaskTimesListOld: get('/api/tower/defaultTimer'),
}
