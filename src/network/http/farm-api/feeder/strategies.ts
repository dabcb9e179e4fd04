import type { Id } from '@/common/values'
import { adding, deleteAt, fixed, get, post, put, reading, repeatable } from '../operations'
import type { Dictionary, Page, Paging } from '../types'
import type { HostPenQuery, StrategyDeviceRow } from './hosts.types'
import type * as Strategies from './strategies.types'

export default {
  /** Feeders with their strategy. */
  getStrategyList: get<Page<StrategyDeviceRow>, HostPenQuery & { pigStatus: number }>(
    '/api/feeder_v1/strategy_device_list',
  ),
  /** Dictionary of prenatal strategies. */
  getPrenatalList: get<Dictionary>('/api/dict/data/dictType/pig_prenatal_feeding_strategy'),
  /** Dictionary of postpartum strategies. */
  getPostpartumList: get<Dictionary>('/api/dict/data/dictType/pig_postpartum_feeding_strategy'),
  /** Give feeders a strategy (a dictionary value). */
  chooseStrategy: repeatable.get<unknown, { deviceNos: string[]; feedStrategy: string }>(
    '/api/feeder_v1/choose_strategy_device',
  ),
  /** Page of prenatal strategies (rows in `rows`). */
  getFeederTacticsPrenatalList: get<Page<Strategies.PrenatalStrategy>, Paging>(
    '/api/stage_feeding_v1/prenatal_list',
    fixed({ type: 2 }),
  ),
  /** Template tables for a new prenatal strategy. */
  getFeederTacticsAddPrenatalDefault: reading.put<Strategies.PrenatalTemplate[]>(
    '/api/stage_feeding_v1/prenatal_default',
  ),
  /** Create a prenatal strategy. */
  doAddFeederTacticsAddPrenatalDefault: post<unknown, Strategies.PrenatalForm>(
    '/api/stage_feeding_v1/prenatal_add',
  ),
  /** Save a prenatal strategy. Its new times have no ids yet. */
  doUpdateFeederTacticsAddPrenatalDefault: adding.put<unknown, Strategies.PrenatalForm>(
    '/api/stage_feeding_v1/prenatal_update',
  ),
  /** Switch a strategy on or off. */
  doFeederTacticsPrenatalEnableDisable: repeatable.postForm<
    unknown,
    { type: number; id: Id; enable: boolean }
  >('/api/stage_feeding_v1/enable_disable'),
  /** Delete a strategy. */
  doDeleteFeederTacticsAddPrenatalDefault: deleteAt('/api/stage_feeding_v1/delete/'),
  /** Page of postpartum strategies: `type` 4 free eating, 5 by age. */
  getFeederTacticsQZPostpartumList: get<Page<Strategies.PostpartumStrategy>, Paging & { type: number }>(
    '/api/stage_feeding_v1/qz_postpartum_list',
  ),
  /** One free-eating strategy. */
  getFeederTacticsQZPostpartumFreedomDetail: get<Strategies.FreeStage[], { id: Id }>(
    '/api/stage_feeding_v1/qz_freedom_detail',
  ),
  /** Save a free-eating strategy. Its new windows have no ids of the platform's yet. */
  doUpdateFeederTacticsQZPostpartumFreedomUpdate: adding.put<unknown, Strategies.FreeEatingForm>(
    '/api/stage_feeding_v1/qz_freedom_update',
  ),
  /** Per-drop settings of a free-eating window. */
  getFeederDetailList: get<Strategies.DropSetting[], { freedomFeedId?: Id }>('/api/feeder_detail/list'),
  /** Save the per-drop settings. Sends `freedomFeedId`, `detail`. */
  feederDetailUpdate: put('/api/feeder_detail/update'),
  /** One feeding-by-age strategy. */
  getFeederTacticsQZPostpartumDaysDetail: get<Strategies.AgeStage[], { id: Id }>(
    '/api/stage_feeding_v1/qz_days_detail',
  ),
  /** Create a feeding-by-age strategy. */
  doAddFeederTacticsQZPostpartumDaysAdd: post<unknown, Strategies.AgeForm>(
    '/api/stage_feeding_v1/qz_days_add',
  ),
  /** Save a feeding-by-age strategy. */
  doUpdateFeederTacticsQZPostpartumDaysUpdate: put<unknown, Strategies.AgeForm>(
    '/api/stage_feeding_v1/qz_days_update',
  ),
}
