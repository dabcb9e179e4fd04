import { isUnderWay, type Run } from '@/device-kit/run/run-rules'
import type { DeviceRefreshMessage } from '@/network/mqtt/topics'

export const isCalibration = ({ startMode }: DeviceRefreshMessage) => startMode === '校准'

/** A read's record does not tell of the network. */
export const adoptRun = ({ network }: Run, record: Run): Run => ({ ...record, network })

/** The dial is reckoned from the begin and never runs back, so a new run must not inherit that of the last. */
export function advance(shown: Run, { status, beginTime }: DeviceRefreshMessage): Run {
  const isNew = !isUnderWay(shown) && isUnderWay({ status })
  return {
    ...shown,
    status: status || shown.status,
    beginTime: beginTime || (isNew ? null : shown.beginTime),
  }
}
