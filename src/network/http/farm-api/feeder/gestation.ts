import type { Id } from '@/common/values'
import { fixed, get, getAt, nothing, post, postForm, reading, repeatable } from '../operations'
import type { Page, Paging } from '../types'
import type * as Hosts from './hosts.types'
import type * as Gestation from './gestation.types'

// The platform keeps a choice of pens for each purpose. Reads and writes name that by different keys.
const PURPOSE = 'manualFeedingFields'
const readsChoice = fixed({ columnOperateType: PURPOSE })
const writesChoice = fixed({ operationType: PURPOSE })

export default {
  /** Figures of the feeder home (counts by pig stage, today's counts). */
  getFeederData: get<Hosts.FeederHomeFigures>('/api/menu/feeder'),
  /** Houses of one type for the feeder pages. */
  getHostHouseList: get<Page<Hosts.FeederHouse>, { type: number; size: number; page?: number }>(
    '/api/house/list',
  ),
  /** Feed lines of a house with their feeder hosts. */
  getHostMaterialLineAndGateways: getAt<Gestation.LineWithGateways[]>(
    '/api/material/materialLineAndGateways/',
  ),
  /** Feed lines of a house. */
  getHostMateriaList: get<Gestation.MaterialLine[], { houseId: Id }>('/api/material/list'),
  /** Save a feed line. */
  doEditMaterialLine: post<unknown, Gestation.MaterialLineForm>('/api/material/save'),
  /** Add a feeder host to a feed line. */
  doHostAddMateriaList: post<unknown, Gestation.NewGateway>('/api/gateway/save'),
  /** State of a feeder host and its feeders. */
  getHostMateriaDetail: getAt<Gestation.GatewayFeeder[]>('/api/feeder/gateway/'),
  /** Restart a feeder host. */
  doFeederHostDeviceRestart: repeatable.postForm<unknown, Hosts.HostKey>('/api/feeder_host_device/restart'),
  /** Enable or disable a feeder host. */
  doFeederHostDeviceEnableDisable: repeatable.postForm<unknown, Hosts.HostKey & { enable: boolean }>(
    '/api/feeder_host_device/enable_disable',
  ),
  /** House types that have timed feeding. */
  getRegularFeedingHouseTypes: get<Gestation.TaskHouseType[]>('/api/task/feeder/houseTypes'),
  /** Timed feeding tasks of a house type. */
  getRegularFeedingTasks: get<Gestation.HouseTasks[], { houseType: Id }>('/api/task/feeder/tasks'),
  /** Add a timed feeding task. */
  doAddRegularFeedingTask: post<unknown, Gestation.NewFeedingTask>('/api/task/feeder/add'),
  /** Change the time of a task. */
  doUpdateRegularFeedingTaskTime: repeatable.get<unknown, { qrtzId: Id; time: string }>(
    '/api/task/feeder/updateTime',
  ),
  /** Switch a task on (1) or off (0). */
  doUpdateRegularFeedingTaskEnableDisable: repeatable.get<unknown, { id: Id; enable: number }>(
    '/api/task/feeder/enable',
  ),
  /** Delete a task. */
  doDeleteRegularFeedingTask: repeatable.postForm<unknown, { id: Id }>('/api/task/feeder/delete'),
  /** Rows of a house with their chosen pens. */
  getViewHouseRows: reading.postForm<Gestation.PenRow[], { houseId: Id }>(
    '/api/col/viewHouseRows',
    readsChoice,
  ),
  /** Pens of one row. */
  getViewHouseViewRowCols: reading.postForm<Hosts.RowPen[], { row: string; no?: string }>(
    '/api/col/viewRowCols',
  ),
  /** Save the chosen pens of a row. */
  doEditViewHouseChoseFields: repeatable.post<unknown, Gestation.PenRow>(
    '/api/col/choseFields',
    writesChoice,
  ),
  /** Clear the chosen pens of a row. */
  doRemoveChooseCols: repeatable.post<unknown, Gestation.PenRowKey>(
    '/api/col/removeChooseCols',
    writesChoice,
  ),
  /** The chosen pens grouped by house and row. */
  postChooseField: reading.postForm<Gestation.PenRow[]>('/api/col/chooseField', readsChoice),
  /** Feed the chosen pens by hand. */
  doHostAddMateriaListOne: postForm<unknown, { amount: string }>('/api/feed/manualFeeding'),
  /** Page of manual feeding runs. */
  getManualFeedingHistory: reading.postForm<Gestation.GestationManualFeedingRun[], Paging>(
    '/api/feed/manualFeedingHistory',
  ),
  /** Result per pen of one run. */
  getManualFeedingHistoryDetail: reading.postForm<
    Gestation.PenFeedingResult[],
    Gestation.PenRowKey & { batch: Id }
  >('/api/feed/manualFeedingHistoryDetails'),
  /** The default feeding amount. */
  getDefaultFeedCount: reading.post<Hosts.Amount>('/api/feed/queryDefaultFeedingAmount', nothing),
  /** Save the default feeding amount. */
  doEditDefaultFeedCount: repeatable.postForm<unknown, { amount: string }>(
    '/api/feed/saveDefaultFeedingAmount',
  ),
  /** Assembly test: dispense a test weight. */
  doEditAssemblyTesting: postForm<unknown, Gestation.AssemblyTarget & { weight: string }>(
    '/api/feeder/assembling/cutting',
  ),
  /** Assembly test: read the result. */
  doEditAssemblyResult: reading.postForm<unknown, Gestation.AssemblyTarget>('/api/feeder/assembling/result'),
  /** The gestation feeding strategy table (the first entry is the one in use). */
  getFeedStrategyList: reading.post<Gestation.FeedStrategy[]>('/api/feed/strategy/list', nothing),
  /** Save the gestation strategy table. */
  doAddFeedStrategy: post<unknown, Gestation.NewFeedStrategy>('/api/feed/strategy/add'),
  /** Pens or pigs without a bound feeder. */
  getNotBoundFeeder: get<Page<Hosts.FreePen>, Paging & { pigHouseId: Id; code: string; pigStatus: number[] }>(
    '/api/house/not_bound_feeder',
  ),
}
