// What the families' calibrations have in common.
import type { Id } from '@/common/values'
import type { DeviceRefreshMessage } from '@/network/mqtt/topics'
import { isSet } from '../figures'
import { advanceRun, hasEnded, isUnderWay, type Run } from '../run/run-rules'

export interface CalibrationRow {
  label: string
  text?: string | number | null
  tone?: 'good' | 'bad'
  /** A button before the text, to that scan's point cloud. */
  cloud?: { text: string; logId?: Id | null }
}

export const isCalibration = ({ startMode }: DeviceRefreshMessage) => startMode === '校准'

/** The topic also tells of stock runs, which are no business of the calibration page. */
export function pushCalibration(shown: Run, message: DeviceRefreshMessage): Run {
  if (!isCalibration(message)) return shown
  const { init, initVolume } = message
  return {
    ...advanceRun(shown, message),
    init: init || shown.init,
    initVolume: isSet(initVolume) ? initVolume : shown.initVolume,
  }
}

export const CALIBRATION_LABELS = { verdict: '是否容积校准：', time: '校准时间：', remark: '备注：' }

/** The latest attempt is not the calibration in force. */
export const lastFailed = ({ lastInitId, initSuccessId }: Run) =>
  String(lastInitId ?? '') !== String(initSuccessId ?? '')

const cloudOf = (text: string, logId?: Id | null) => (logId ? { text, logId } : undefined)

/** The calibration in force. */
export function calibratedRows(run: Run): CalibrationRow[] {
  const { status, lastInitId, initSuccessId, initVolume } = run
  const verdict: CalibrationRow = {
    label: CALIBRATION_LABELS.verdict,
    text: '已校准',
    tone: 'good',
    cloud: cloudOf('模板点云', run.meshId),
  }
  if (!lastInitId) return [verdict]
  const isDated = initSuccessId || status === 'completed' || status === 'nothing'
  return [
    verdict,
    { label: CALIBRATION_LABELS.time, text: isDated ? run.initDate : run.completedTime },
    { label: '校准容积（m³）：', text: isSet(initVolume) ? initVolume : null },
  ]
}

/** A device that no attempt has calibrated yet. The family says whether the latest counts as `failed`. */
export function uncalibratedRows(run: Run, failed: boolean): CalibrationRow[] {
  const { lastInitId, initSuccessId } = run
  if (run.isFirstInit) return [{ label: CALIBRATION_LABELS.verdict }]
  if (isUnderWay(run))
    return [{ label: CALIBRATION_LABELS.verdict }, { label: CALIBRATION_LABELS.time }, { label: '备注' }]
  const cloud = run.meshId ? { text: '点云查看', logId: lastInitId } : undefined
  const rows: CalibrationRow[] = [
    { label: CALIBRATION_LABELS.verdict, cloud, ...(failed && { text: '失败', tone: 'bad' }) },
  ]
  if (lastInitId)
    rows.push({
      label: CALIBRATION_LABELS.time,
      text: hasEnded(run) ? run.completedTime : initSuccessId ? run.initDate : null,
    })
  return rows
}

/** What became of a calibrated device's latest attempt. */
export function attemptRows(run: Run): CalibrationRow[] {
  const rows: CalibrationRow[] = [
    {
      label: '最近一次容积校准是否成功：',
      text: '失败',
      tone: 'bad',
      cloud: cloudOf('点云查看', run.lastInitId),
    },
    { label: CALIBRATION_LABELS.time, text: run.completedTime },
    { label: CALIBRATION_LABELS.remark, text: run.remark },
  ]
  return isUnderWay(run) ? rows.map(({ label }) => ({ label })) : rows
}
