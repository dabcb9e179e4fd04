/*
 * Chooses the cards of a silo's calibration page: a bare verdict when the run is offline or has no
 * status, one card for an uncalibrated silo, and one or two for a calibrated one.
 */
import {
  attemptRows,
  calibratedRows,
  CALIBRATION_LABELS,
  hasEnded,
  isCalibrated,
  isUnderWay,
  lastFailed,
  OFFLINE,
  uncalibratedRows,
  type CalibrationRow,
  type Run,
} from '@/device-kit'

function uncalibratedCard(run: Run): CalibrationRow[] {
  const { status, lastInitId, meshId, remark } = run
  const rows = uncalibratedRows(
    run,
    (!!meshId && lastFailed(run)) || status === 'completed' || status === 'cancel',
  )
  // The remark is left out during a first calibration and while a run is under way.
  const hasRemark = (lastInitId && lastFailed(run)) || status === 'completed'
  if (hasRemark && !run.isFirstInit && !isUnderWay(run))
    rows.push({ label: CALIBRATION_LABELS.remark, text: remark })
  return rows
}

export function calibrationCards(run: Run): CalibrationRow[][] {
  if (run.network === OFFLINE || !run.status) return [[{ label: CALIBRATION_LABELS.verdict }]]
  if (!isCalibrated(run)) return [uncalibratedCard(run)]
  // A failed recalibration gets a second card, so the earlier calibration stays visible beside it.
  const tellsAttempt = lastFailed(run) && (hasEnded(run) || (run.status === 'running' && run.lastInitId))
  return tellsAttempt ? [calibratedRows(run), attemptRows(run)] : [calibratedRows(run)]
}
