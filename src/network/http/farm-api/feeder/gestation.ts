import type { Id } from '@/common/values'
import { get, getAt, nothing, post, postForm } from '../operations'
import type { Page, Paging } from '../types'
import type * as Hosts from './hosts.types'

export default {
  /** Figures of the feeder home (counts by pig stage, today's counts). */
  getFeederData: get<Hosts.FeederHomeFigures>('/api/menu/feeder'),
  /** Houses of one type for the feeder pages. */
  getHostHouseList: get<Page<Hosts.FeederHouse>, { type: number; size: number; page?: number }>(
    '/api/house/list',
  ),
  /** Feed lines of a house with their feeder hosts. */
  getHostMaterialLineAndGateways: getAt('/api/material/materialLineAndGateways/'),
  /** Feed lines of a house. Sends `houseId`. */
  getHostMateriaList: get('/api/material/list'),
  /** Save a feed line. Sends `id`, `houseId`, `name`, `position`. */
  doEditMaterialLine: post('/api/material/save'),
  /** Add a feeder host to a feed line. Sends `clientId`, `materialLineId`, `pigHouseId`. */
  doHostAddMateriaList: post('/api/gateway/save'),
  /** State of a feeder host and its feeders. */
  getHostMateriaDetail: getAt('/api/feeder/gateway/'),
  /** Restart a feeder host. */
  doFeederHostDeviceRestart: postForm<unknown, Hosts.HostKey>('/api/feeder_host_device/restart'),
  /** Enable or disable a feeder host. */
  doFeederHostDeviceEnableDisable: postForm<unknown, Hosts.HostKey & { enable: boolean }>(
    '/api/feeder_host_device/enable_disable',
  ),
  /** House types that have timed feeding. */
  getRegularFeedingHouseTypes: get('/api/task/feeder/houseTypes'),
  /** Timed feeding tasks of a house type. Sends `houseType`. */
  getRegularFeedingTasks: get('/api/task/feeder/tasks'),
  /** Add a timed feeding task. Sends `houseId`, `materialLineId`, `taskTime`. */
  doAddRegularFeedingTask: post('/api/task/feeder/add'),
  /** Change the time of a task. Sends `qrtzId`, `time`. */
  doUpdateRegularFeedingTaskTime: get('/api/task/feeder/updateTime'),
  /** Switch a task on or off. Sends `id`, `enable` (0 or 1). */
  doUpdateRegularFeedingTaskEnableDisable: get('/api/task/feeder/enable'),
  /** Delete a task. Sends `id`. */
  doDeleteRegularFeedingTask: postForm('/api/task/feeder/delete'),
  /** Rows of a house with their chosen pens. Sends `houseId`, `columnOperateType`. */
  getViewHouseRows: postForm('/api/col/viewHouseRows'),
  /** Pens of one row. */
  getViewHouseViewRowCols: postForm<Hosts.RowPen[], { row: string; no?: string }>('/api/col/viewRowCols'),
  /** Save the chosen pens of a row. Sends `houseId`, `row`, `operationType`, `columnIds`. */
  doEditViewHouseChoseFields: post('/api/col/choseFields'),
  /** Clear the chosen pens of a row. Sends `houseId`, `row`, `operationType`. */
  doRemoveChooseCols: post('/api/col/removeChooseCols'),
  /** The chosen pens grouped by house and row. Sends `columnOperateType`. */
  postChooseField: postForm('/api/col/chooseField'),
  /** Feed the chosen pens by hand. Sends `amount`. */
  doHostAddMateriaListOne: postForm('/api/feed/manualFeeding'),
  /** Page of manual feeding runs. Sends `pageNum`, `pageSize`. */
  getManualFeedingHistory: postForm('/api/feed/manualFeedingHistory'),
  /** Result per pen of one run. Sends `houseId`, `batch`, `row`. */
  getManualFeedingHistoryDetail: postForm('/api/feed/manualFeedingHistoryDetails'),
  /** The default feeding amount. */
  getDefaultFeedCount: post('/api/feed/queryDefaultFeedingAmount', nothing),
  /** Save the default feeding amount. Sends `amount`. */
  doEditDefaultFeedCount: postForm('/api/feed/saveDefaultFeedingAmount'),
  /** Assembly test: dispense a test weight. Sends `clientId`, `feederCodes`, `weight`. */
  doEditAssemblyTesting: postForm('/api/feeder/assembling/cutting'),
  /** Assembly test: read the result. Sends `clientId`, `feederCodes`. */
  doEditAssemblyResult: postForm('/api/feeder/assembling/result'),
  /** The gestation feeding strategy table (the first entry is the one in use). */
  getFeedStrategyList: post('/api/feed/strategy/list', nothing),
  /**
   * Save the gestation strategy table. Sends `name` and five amounts for each of the rows `stage3d`,
   * `stage30d`, `stage30dFirst`, `stage90d` and `stageOnObstetricTable` (fields `stage3d1` to `stage3d5`
   * and so on).
   */
  doAddFeedStrategy: post('/api/feed/strategy/add'),
  /** Pens or pigs without a bound feeder. */
  getNotBoundFeeder: get<Page<Hosts.FreePen>, Paging & { pigHouseId: Id; code: string; pigStatus: number[] }>(
    '/api/house/not_bound_feeder',
  ),
}
