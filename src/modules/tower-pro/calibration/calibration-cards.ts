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

function calibrationCard(run: Run): CalibrationRow[] {
  const { status, lastInitId, isFirstInit } = run
  if (!status) return [{ label: CALIBRATION_LABELS.verdict }]
  const remark = { label: CALIBRATION_LABELS.remark, text: run.remark }
  const differs = !!lastInitId && lastFailed(run)
  if (isCalibrated(run)) {
    const hasRemark = differs && isFirstInit && status !== 'starting' && !hasEnded(run)
    return [...calibratedRows(run), ...(hasRemark ? [remark] : [])]
  }
  const failed = differs || status === 'completed'
  const hasRemark = failed && lastInitId && !isFirstInit && !isUnderWay(run)
  return [...uncalibratedRows(run, failed), ...(hasRemark ? [remark] : [])]
}

export function calibrationCards(run: Run): CalibrationRow[][] {
  if (run.network === OFFLINE) return [[{ label: CALIBRATION_LABELS.verdict }]]
  const isRepeat = run.lastInitId && !run.isFirstInit && (lastFailed(run) || isUnderWay(run))
  const tellsAttempt = isCalibrated(run) && (isRepeat || (lastFailed(run) && hasEnded(run)))
  return tellsAttempt ? [calibrationCard(run), attemptRows(run)] : [calibrationCard(run)]
}
