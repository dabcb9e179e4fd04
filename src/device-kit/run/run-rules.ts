import dayjs from 'dayjs'
import type { MeasureInfo } from '@/network/http/farm-api/devices.types'
import type { DeviceRefreshMessage } from '@/network/mqtt/topics'
import { isSet, withUnit } from '../figures'
import { OFFLINE } from '../live'

/** A run as a page shows it: the platform's record, what pushes have added, and the device's network. */
export interface Run extends MeasureInfo {
  network?: string | null
}

export const isUnderWay = ({ status }: Run) => status === 'starting' || status === 'running'

export const isFruitless = ({ status }: Run) =>
  ['exception', 'invalid', 'cancel', 'nothing'].includes(status ?? '')
export const hasEnded = (run: Run) => run.status === 'completed' || isFruitless(run)

/**
 * Takes a message's status and begin. A dial is reckoned from the begin and never runs back, so a new run must not
 * inherit that of the last.
 */
export function advanceRun(shown: Run, { status, beginTime }: DeviceRefreshMessage): Run {
  const isNew = !isUnderWay(shown) && isUnderWay({ status })
  return {
    ...shown,
    status: status || shown.status,
    beginTime: beginTime || (isNew ? null : shown.beginTime),
  }
}

/** A weight means nothing without a density and a calibrated volume, or from a run that gave none. */
export function resultText(run: Run): string {
  const failed = run.status === 'invalid' || run.status === 'exception'
  const missing = failed || isUnderWay(run) || !isSet(run.density) || !isSet(run.initVolume)
  return withUnit(missing ? null : run.weight, 'T', '--T')
}

export function runButton(run: Run, bound: boolean): { label: string; enabled: boolean } {
  const offline = run.network === OFFLINE
  const enabled = !offline && run.status !== 'starting'
  if (!bound) return { label: '去绑定', enabled }
  if (offline) return { label: '离线', enabled }
  return {
    label: run.status === 'starting' ? '设备启动中' : run.status === 'running' ? '停止' : '测量',
    enabled,
  }
}

/** For devices that report no progress: it is reckoned from the seconds since the run began. */
export interface RunClock {
  /** Seconds before the progress starts to move. */
  offset: number
  /** Percent a second. */
  rate: number
  /** The progress never passes this. @default 100 */
  cap?: number
  /** From this second on the scan is being analysed. */
  limit?: number
}

export type RunPhase = 'starting' | 'collecting' | 'analysing'

export function readClock(
  { offset, rate, cap = 100, limit = Infinity }: RunClock,
  beginTime: string | null | undefined,
  now: number,
): { progress: number; phase: RunPhase } {
  const seconds = (beginTime && dayjs(now).diff(beginTime, 'second')) || 0
  return {
    progress: Math.min(cap, Math.max(0, seconds - offset) * rate),
    phase: seconds >= limit ? 'analysing' : offset && seconds < offset ? 'starting' : 'collecting',
  }
}
