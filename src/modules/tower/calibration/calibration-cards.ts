import {
  isCalibrated,
  isFruitless,
  isUnderWay,
  lastFailed,
  OFFLINE,
  type CalibrationRow,
  type Run,
} from '@/device-kit'

/** Whether, and when, the tower was calibrated. */
function calibrationCard(run: Run): CalibrationRow[] {
  const { status, isFirstInit, remark } = run
  const neverTried = !isCalibrated(run) && isFirstInit && isFruitless(run)
  if (!status || run.network === OFFLINE || neverTried) return [{ label: '是否容积校准：' }]
  if (isCalibrated(run))
    return [
      {
        label: '是否校准：',
        text: '已校准',
        tone: 'good',
        cloud: { text: '模板点云', logId: run.initSuccessId },
      },
      { label: '校准时间：', text: run.initDate },
      { label: '校准容积（m³）：', text: run.initVolume },
    ]
  const undecided: CalibrationRow = { label: '是否校准：', tone: remark ? 'bad' : undefined }
  if (isUnderWay(run)) return [undecided, { label: '校准时间：' }, { label: '备注：' }]
  return isFirstInit ? [undecided] : failure('是否校准：', run)
}

const failure = (label: string, run: Run, hasCloud = true): CalibrationRow[] => [
  {
    label,
    text: '失败',
    tone: 'bad',
    cloud: hasCloud ? { text: '点云查看', logId: run.lastInitId } : undefined,
  },
  { label: '校准时间：', text: run.completedTime },
  { label: '备注：', text: run.remark },
]

/** What became of the latest attempt, when that is not the calibration in force. */
function attemptCard(run: Run): CalibrationRow[] | undefined {
  const { status, isFirstInit } = run
  const isTold =
    isCalibrated(run) || !status || status === 'completed' || (!isFirstInit && status === 'exception')
  if (!lastFailed(run) || !isTold) return undefined
  const rows = failure('最近一次是否成功：', run, isCalibrated(run))
  return isUnderWay(run) ? rows.map(({ label }) => ({ label })) : rows
}

export const calibrationCards = (run: Run) =>
  [calibrationCard(run), attemptCard(run)].filter((card) => !!card)
