import { get, omitEmpty, postForm } from '../operations'

export default {
  /** Open, close or stop the lid of one tower. Sends `deviceNo`, `status`. */
  closeOrOpenCover: postForm('/api/towerPro/closeOrOpenCover'),
  /** Start the measurement taken before a lid opens. Sends `deviceNo`. */
  closeOrOpenCoverStart: postForm('/api/towerPro/measureBeforeOpenCover/start'),
  /**
   * Towers for the batch lid page. Sends `status` ("OPEN" lists open lids to close, "CLOSE" closed lids to
   * open).
   */
  getTowerProListByCoverStatus: postForm('/api/towerPro/listByCoverStatus'),
  /** Open or close the lids of several towers. Sends `status`, `deviceNos`. */
  doTowerProBatchCloseOrOpenCover: postForm('/api/towerPro/batchCloseOrOpenCover'),
  /**
   * Page of lid operations. Sends `towerId`, `pageNum`, `pageSize`, `startTime`, `endTime`, and `operate`
   * and `success` only when chosen.
   */
  getTowerCoverPage: get('/api/towerPro/cover-page', omitEmpty('operate', 'success')),
}
