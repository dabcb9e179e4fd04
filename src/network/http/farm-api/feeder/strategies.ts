import { deleteAt, fixed, get, post, postForm, put } from '../operations'
import type { Dictionary, Page } from '../types'
import type { HostPenQuery, StrategyDeviceRow } from './hosts.types'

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
  chooseStrategy: get<unknown, { deviceNos: string[]; feedStrategy: string }>(
    '/api/feeder_v1/choose_strategy_device',
  ),
  /** Page of prenatal strategies (rows in `rows`). Sends `type` = 2, `pageNum`, `pageSize`. */
  getFeederTacticsPrenatalList: get('/api/stage_feeding_v1/prenatal_list', fixed({ type: 2 })),
  /** Template tables for a new prenatal strategy. */
  getFeederTacticsAddPrenatalDefault: put('/api/stage_feeding_v1/prenatal_default'),
  /**
   * Create a prenatal strategy. Sends the strategy with its `timers` (start, end and `feedPercentage` per
   * window, adding up to 100).
   */
  doAddFeederTacticsAddPrenatalDefault: post('/api/stage_feeding_v1/prenatal_add'),
  /** Save a prenatal strategy. Sends the same with `id` and `enable`. */
  doUpdateFeederTacticsAddPrenatalDefault: put('/api/stage_feeding_v1/prenatal_update'),
  /** Switch a strategy on or off. Sends `type`, `id`, `enable`. */
  doFeederTacticsPrenatalEnableDisable: postForm('/api/stage_feeding_v1/enable_disable'),
  /** Delete a strategy. */
  doDeleteFeederTacticsAddPrenatalDefault: deleteAt('/api/stage_feeding_v1/delete/'),
  /**
   * Page of postpartum strategies (rows in `rows`). Sends `type` (4 free eating, 5 by age), `pageNum`,
   * `pageSize`.
   */
  getFeederTacticsQZPostpartumList: get('/api/stage_feeding_v1/qz_postpartum_list'),
  /** One free-eating strategy. Sends `id`. */
  getFeederTacticsQZPostpartumFreedomDetail: get('/api/stage_feeding_v1/qz_freedom_detail'),
  /**
   * Create or save a free-eating strategy. Sends the strategy's day sections with their time windows, and
   * `id` when editing.
   */
  doUpdateFeederTacticsQZPostpartumFreedomUpdate: put('/api/stage_feeding_v1/qz_freedom_update'),
  /** Per-drop settings of a free-eating window. Sends `freedomFeedId`. */
  getFeederDetailList: get('/api/feeder_detail/list'),
  /** Save the per-drop settings. Sends `freedomFeedId`, `detail`. */
  feederDetailUpdate: put('/api/feeder_detail/update'),
  /** One feeding-by-age strategy. Sends `id`. */
  getFeederTacticsQZPostpartumDaysDetail: get('/api/stage_feeding_v1/qz_days_detail'),
  /**
   * Create a feeding-by-age strategy. Sends the strategy's day sections with windows, feed ratios adding
   * up to 100 and water-to-feed ratios.
   */
  doAddFeederTacticsQZPostpartumDaysAdd: post('/api/stage_feeding_v1/qz_days_add'),
  /** Save a feeding-by-age strategy. Sends the same with `id`. */
  doUpdateFeederTacticsQZPostpartumDaysUpdate: put('/api/stage_feeding_v1/qz_days_update'),
}
