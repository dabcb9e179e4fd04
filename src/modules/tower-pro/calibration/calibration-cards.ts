import { sameId } from '@/common/values'
import { isUnderWay, OFFLINE, type CalibrationRow, type Run } from '@/device-kit'

const ENDS = ['completed', 'cancel', 'nothing', 'invalid', 'exception']
const IS_CALIBRATED = '是否容积校准：'
const TIME = '校准时间：'
const REMARK = '备注：'

const hasEnded = ({ status }: Run) => ENDS.includes(status ?? '')

/** The latest attempt is not the calibration in force. */
const lastDiffers = ({ lastInitId, initSuccessId }: Run) => !!lastInitId && !sameId(lastInitId, initSuccessId)

function calibrated(run: Run): CalibrationRow[] {
  const { status, meshId, lastInitId, initSuccessId } = run
  const cloud = meshId ? { text: '模板点云', logId: meshId } : undefined
  const rows: CalibrationRow[] = [{ label: IS_CALIBRATED, text: '已校准', tone: 'good', cloud }]
  if (!lastInitId) return rows
  const isDated = initSuccessId || status === 'completed' || status === 'nothing'
  rows.push(
    { label: TIME, text: isDated ? run.initDate : run.completedTime },
    { label: '校准容积（m³）：', text: run.initVolume },
  )
  if (lastDiffers(run) && run.isFirstInit && status !== 'starting' && !hasEnded(run))
    rows.push({ label: REMARK, text: run.remark })
  return rows
}

function uncalibrated(run: Run): CalibrationRow[] {
  const { lastInitId } = run
  const failed = lastDiffers(run) || run.status === 'completed'
  const cloud = run.meshId ? { text: '点云查看', logId: lastInitId } : undefined
  const rows: CalibrationRow[] = [
    { label: IS_CALIBRATED, cloud, ...(failed && { text: '失败', tone: 'bad' }) },
  ]
  if (!lastInitId) return rows
  rows.push({
    label: TIME,
    text: hasEnded(run) ? run.completedTime : run.initSuccessId ? run.initDate : null,
  })
  if (failed) rows.push({ label: REMARK, text: run.remark })
  return rows
}

function calibrationCard(run: Run): CalibrationRow[] {
  const isCalibrated = run.init === 1
  if (run.network === OFFLINE || !run.status || (!isCalibrated && run.isFirstInit))
    return [{ label: IS_CALIBRATED }]
  if (isCalibrated) return calibrated(run)
  return isUnderWay(run) ? [{ label: IS_CALIBRATED }, { label: TIME }, { label: '备注' }] : uncalibrated(run)
}

/** What became of a calibrated tower's latest attempt. */
function attemptCard(run: Run): CalibrationRow[] | undefined {
  const { lastInitId } = run
  const isOther = String(lastInitId ?? '') !== String(run.initSuccessId ?? '')
  const isRepeat = !!lastInitId && !run.isFirstInit && (isOther || isUnderWay(run))
  if (run.init !== 1 || run.network === OFFLINE || !(isRepeat || (isOther && hasEnded(run)))) return undefined
  const cloud = lastInitId ? { text: '点云查看', logId: lastInitId } : undefined
  const rows: CalibrationRow[] = [
    { label: '最近一次容积校准是否成功：', text: '失败', tone: 'bad', cloud },
    { label: TIME, text: run.completedTime },
    { label: REMARK, text: run.remark },
  ]
  return isUnderWay(run) ? rows.map(({ label }) => ({ label })) : rows
}

export const calibrationCards = (run: Run) =>
  [calibrationCard(run), attemptCard(run)].filter((card) => !!card)
