import type { Figure } from '@/network/http/farm-api/devices.types'
import type { Tower } from '@/network/http/farm-api/tower/towers.types'

/** Empty counts as 0; what is missing or no number goes out as null. */
const toNumber = (figure?: Figure) => (Number.isNaN(Number(figure)) ? null : Number(figure))

/** A row as the refresh post of towers and silos wants it. */
export const fullRefreshItem = (row: Tower) => ({
  change: row.change,
  click: row.click,
  cover: row.cover,
  dataStatus: row.dataStatus,
  density: toNumber(row.density),
  deviceNo: row.deviceNo,
  feedType: row.feedType,
  id: row.id,
  init: row.init,
  initVolume: row.initVolume,
  initVolumeLong: row.initVolumeLong,
  isSelect: row.isSelect,
  lowFeedWarning: row.lowFeedWarning,
  name: row.name,
  residualPercentage: row.residualPercentage,
  residualVolume: row.residualVolume,
  residualVolumeLong: toNumber(row.residualVolumeLong),
  residualWeight: toNumber(row.residualWeight),
  // Whatever the row's own state is.
  tab: 'Normal',
  todayAdd: row.todayAdd,
  todayUse: row.todayUse,
  warning: row.warning,
})
