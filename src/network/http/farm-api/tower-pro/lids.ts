import { get, omitEmpty, reading, repeatable } from '../operations'
import type { ByDevice, ByTower } from '../devices.types'
import type { Page, Paging, Period } from '../types'
import type { LidCommand, LidOperation, TowerPro } from './towers.types'

export type LidHistoryQuery = ByTower & Paging & Period & Pick<LidOperation, 'operate' | 'success'>

export default {
  /** Open, close or stop the lid of one tower. */
  closeOrOpenCover: repeatable.postForm<unknown, ByDevice & { status: LidCommand }>(
    '/api/towerPro/closeOrOpenCover',
  ),
  /** Start the measurement taken before a lid opens. */
  closeOrOpenCoverStart: repeatable.postForm<unknown, ByDevice>('/api/towerPro/measureBeforeOpenCover/start'),
  /** The towers whose lid is in that state. */
  getTowerProListByCoverStatus: reading.postForm<
    Pick<TowerPro, 'name' | 'deviceNo'>[],
    { status: 'OPEN' | 'CLOSE' }
  >('/api/towerPro/listByCoverStatus'),
  /** Open or close the lids of several towers. */
  doTowerProBatchCloseOrOpenCover: repeatable.postForm<unknown, { status: LidCommand; deviceNos: string[] }>(
    '/api/towerPro/batchCloseOrOpenCover',
  ),
  /** Page of lid operations. */
  getTowerCoverPage: get<Page<LidOperation>, LidHistoryQuery>(
    '/api/towerPro/cover-page',
    omitEmpty('operate', 'success'),
  ),
}
