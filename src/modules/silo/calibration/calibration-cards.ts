import type { CalibrationRow } from '@/device-kit'
import { isSet } from '@/device-kit/figures'
import { isUnderWay, type Run } from '@/device-kit/run/run-rules'

const CALIBRATED = '是否容积校准：'
const TIME = '校准时间：'

const hasEnded = ({ status }: Run) =>
  ['completed', 'nothing', 'cancel', 'exception', 'invalid'].includes(status ?? '')

/** The latest attempt is not the calibration in force. */
const lastFailed = ({ lastInitId, initSuccessId }: Run) =>
  String(lastInitId ?? '') !== String(initSuccessId ?? '')

const cloud = (text: string, logId: Run['meshId']) => (logId ? { text, logId } : undefined)

function calibratedCard(run: Run): CalibrationRow[] {
  const { status, lastInitId, initSuccessId, initVolume } = run
  const verdict: CalibrationRow = {
    label: CALIBRATED,
    text: '已校准',
    tone: 'good',
    cloud: cloud('模板点云', run.meshId),
  }
  if (!lastInitId) return [verdict]
  const isDated = initSuccessId || status === 'completed' || status === 'nothing'
  return [
    verdict,
    { label: TIME, text: isDated ? run.initDate : run.completedTime },
    { label: '校准容积（m³）：', text: isSet(initVolume) ? initVolume : null },
  ]
}

function uncalibratedCard(run: Run): CalibrationRow[] {
  const { status, lastInitId, initSuccessId, meshId } = run
  if (run.isFirstInit) return [{ label: CALIBRATED }]
  if (isUnderWay(run)) return [{ label: CALIBRATED }, { label: TIME }, { label: '备注' }]
  const failed = (meshId && lastFailed(run)) || status === 'completed' || status === 'cancel'
  const rows: CalibrationRow[] = [
    {
      label: CALIBRATED,
      cloud: meshId ? { text: '点云查看', logId: lastInitId } : undefined,
      ...(failed && { text: '失败', tone: 'bad' }),
    },
  ]
  if (lastInitId)
    rows.push({ label: TIME, text: hasEnded(run) ? run.completedTime : initSuccessId ? run.initDate : null })
  if ((lastInitId && lastFailed(run)) || status === 'completed')
    rows.push({ label: '备注：', text: run.remark })
  return rows
}

function attemptCard(run: Run): CalibrationRow[] {
  const rows: CalibrationRow[] = [
    {
      label: '最近一次容积校准是否成功：',
      text: '失败',
      tone: 'bad',
      cloud: cloud('点云查看', run.lastInitId),
    },
    { label: TIME, text: run.completedTime },
    { label: '备注：', text: run.remark },
  ]
  return isUnderWay(run) ? rows.map(({ label }) => ({ label })) : rows
}

export function calibrationCards(run: Run): CalibrationRow[][] {
  if (run.network === '离线' || !run.status) return [[{ label: CALIBRATED }]]
  if (run.init !== 1) return [uncalibratedCard(run)]
  const tellsAttempt = lastFailed(run) && (hasEnded(run) || (run.status === 'running' && run.lastInitId))
  return tellsAttempt ? [calibratedCard(run), attemptCard(run)] : [calibratedCard(run)]
}
