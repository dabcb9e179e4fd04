import { defaults, fixed, get, post, postForm, put, reading, repeatable } from '../operations'
import type { ByTower } from '../devices.types'
import type {
  AfterSalesRequest,
  DeviceOverview,
  DeviceTimer,
  ExceptionQuery,
  GrowthInputs,
  GrowthRatio,
  GrowthRecord,
  MeasurementException,
} from '../tower/workbench.types'
import type { Page, PageAndSize } from '../types'

export default {
  /** Overview of all tower-pro devices. */
  getTowerProConfigView: get<DeviceOverview>('/api/towerPro/config/view'),
  /** Page of measurement exceptions. */
  getTowerProConfigException: get<Page<MeasurementException>, ExceptionQuery>(
    '/api/towerPro/config/exception',
    defaults({ farmName: '' }),
  ),
  /** Submit an after-sales request. */
  doTowerProSaleAfterAdd: postForm<unknown, AfterSalesRequest>('/api/towerPro/sale/after/add'),
  /** Timed-measurement plans. */
  getDeviceTimersTowerPro: get<Page<DeviceTimer>>(
    '/api/device_timers/towerPro',
    fixed({
      pageNum: 1,
      pageSize: 10,
    }),
  ),
  /** Create a plan. Sends `timers`, `enable`, `deviceIds`; the plan list's add button sends nothing. */
  postDeviceTimersTowerPro: post<unknown, Omit<DeviceTimer, 'id'>>('/api/device_timers/towerPro'),
  /** Save a plan. Sends the plan with its `id`. */
  putDeviceTimersTowerPro: put<unknown, DeviceTimer>('/api/device_timers/towerPro'),
  /** Switch a plan on or off. */
  doDeviceTimersTowerProChangeState: put<unknown, DeviceTimer>('/api/device_timers/start_towerPro'),
  /** Compute the growth ratio. */
  doTowerProGrowthAbility: repeatable.post<GrowthRatio, GrowthInputs>('/api/towerPro/growthAbility'),
  /** Page of growth-ratio calculations. */
  getTowerProGrowthAbilityRecord: reading.postForm<Page<GrowthRecord>, PageAndSize & ByTower>(
    '/api/towerPro/growthAbilityRecord',
  ),
}
