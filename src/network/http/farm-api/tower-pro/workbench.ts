import { get, post, postForm, put } from '../operations'
import type {
  AfterSalesRequest,
  DeviceOverview,
  DeviceTimer,
  GrowthInputs,
  GrowthRatio,
  GrowthRecord,
  MeasurementException,
} from '../tower/workbench.types'
import type { Page } from '../types'

export default {
  /** Overview of all tower-pro devices. */
  getTowerProConfigView: get<DeviceOverview>('/api/towerPro/config/view'),
  /** Page of measurement exceptions. Sends `pageNum`, `pageSize`, `startTime`, `endTime`, `farmName`. */
  getTowerProConfigException: get<Page<MeasurementException>>('/api/towerPro/config/exception'),
  /** Submit an after-sales request. Sends `deviceNo`, `type`, `remark`. */
  doTowerProSaleAfterAdd: postForm<unknown, AfterSalesRequest>('/api/towerPro/sale/after/add'),
  /** Timed-measurement plans. Sends `pageNum` = 1, `pageSize` = 10. */
  getDeviceTimersTowerPro: get<Page<DeviceTimer>>('/api/device_timers/towerPro', {
    pageNum: 1,
    pageSize: 10,
  }),
  /** Create a plan. Sends `timers`, `enable`, `deviceIds`; the plan list's add button sends nothing. */
  postDeviceTimersTowerPro: post('/api/device_timers/towerPro'),
  /** Save a plan. Sends the plan with its `id`. */
  putDeviceTimersTowerPro: put('/api/device_timers/towerPro'),
  /** Switch a plan on or off. Sends `id`, `enable`, `timers`. */
  doDeviceTimersTowerProChangeState: put('/api/device_timers/start_towerPro'),
  /** Compute the growth ratio. Sends `towerId`, `amount`, `avgWeight`, `beginDate`, `endDate`. */
  doTowerProGrowthAbility: post<GrowthRatio, GrowthInputs>('/api/towerPro/growthAbility'),
  /** Page of growth-ratio calculations. Sends `page`, `size`, `towerId`. */
  getTowerProGrowthAbilityRecord: postForm<Page<GrowthRecord>>('/api/towerPro/growthAbilityRecord'),
}
