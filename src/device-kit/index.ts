export { may, permits } from './family'
export { asPercent, FLOW_COLORS, isSet, shortened, withUnit } from './figures'

export { default as DeviceSearch } from './widgets/DeviceSearch.vue'
export { default as EntryCard, type Entry } from './widgets/EntryCard.vue'
export { default as FeedBin } from './widgets/FeedBin.vue'
export { default as FeedGauge } from './widgets/FeedGauge.vue'
export { default as ProgressBar } from './widgets/ProgressBar.vue'
export { default as ReportBoard } from './widgets/ReportBoard.vue'
export { confirmWarning } from './widgets/warning'

export {
  isBound,
  isCalibrated,
  isScanning,
  OFFLINE,
  openPointCloud,
  signalColor,
  statusTopic,
  watchPresence,
  type LiveFamily,
  type Vitals,
} from './live'
export { setUpOpener } from './set-up'
export { useLiveRows } from './use-live-rows'

export { default as BinCell } from './list/BinCell.vue'
export { default as DeviceList } from './list/DeviceList.vue'
export { default as InfoCardsPage } from './list/InfoCardsPage.vue'
export { default as LiveCell } from './list/LiveCell.vue'
export { default as LiveListPage } from './list/LiveListPage.vue'
export { default as NetworkMark } from './list/NetworkMark.vue'
export { default as StateBadge } from './list/StateBadge.vue'
export { default as StockByFeedPage } from './list/StockByFeedPage.vue'
export { default as StockCard } from './list/StockCard.vue'
export { default as UseChart } from './list/UseChart.vue'
export type { Badge, ListFamily } from './list/list-family'
export { fullRefreshItem } from './list/refresh-item'

export { default as DetailPage } from './detail/DetailPage.vue'
export { signalIcon } from './detail/signal-icon'
export { default as StockHeader } from './detail/StockHeader.vue'
export { default as VitalsRow, type Vital } from './detail/VitalsRow.vue'
export type { DetailFamily } from './detail/use-device-detail'

export { default as BasicInfoPage } from './settings/BasicInfoPage.vue'
export { default as CallButton } from './settings/CallButton.vue'
export { default as FittingSwitch } from './settings/FittingSwitch.vue'
export { default as EditPage } from './settings/EditPage.vue'
export type { BasicInfoFamily, EditFamily } from './settings/settings-family'

export { default as CheckProgress } from './run/CheckProgress.vue'
export { default as CheckStart } from './run/CheckStart.vue'
export { default as DeviceHeading } from './run/DeviceHeading.vue'
export { default as MeasurePage } from './run/MeasurePage.vue'
export { default as MeasureResultDetail } from './run/MeasureResultDetail.vue'
export { default as RadarScanner } from './run/RadarScanner.vue'
export { default as RunPicture } from './run/RunPicture.vue'
export { advanceRun, hasEnded, isFruitless, isUnderWay, type Run } from './run/run-rules'
export { useFollowedRun, type RunRules } from './run/use-followed-run'
export { useMeasurement, type MeasureFamily } from './run/use-measurement'

export { default as CalibrationPage } from './calibration/CalibrationPage.vue'
export {
  attemptRows,
  calibratedRows,
  isCalibration,
  CALIBRATION_LABELS,
  lastFailed,
  pushCalibration,
  uncalibratedRows,
  type CalibrationRow,
} from './calibration/calibration-rules'
export type { CalibrationFamily } from './calibration/use-calibration'

export { calendarOn } from './reports/calendar'
export { default as CalendarCard } from './reports/CalendarCard.vue'
export { default as CustomPeriodPage } from './reports/CustomPeriodPage.vue'
export { default as ReportPage } from './reports/ReportPage.vue'
export { default as ReportResult } from './reports/ReportResult.vue'
export { useDebugMode } from './reports/use-debug-mode'
export { Flow, FLOW_WAYS, type ReportFamily } from './reports/report-family'
