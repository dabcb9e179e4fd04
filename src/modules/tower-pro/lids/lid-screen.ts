// What the two lid pages show and offer in each state of the lid and of its measurement.
import { formatDate, today } from '@/common/dates'
import { isFruitless, type Run } from '@/device-kit'
import { RunMode } from '../family'
import { Lid } from './lid-state'

export interface LidSituation {
  /** One of `Lid`; nothing for a state that we do not know. */
  lid: number | undefined
  run: Run
  deviceStatus?: string
  /** The run has not been read yet. */
  loading?: boolean
}

export type LidAction = 'open' | 'close' | 'stop' | 'force' | 'retry'

/** The last two only tell why nothing can be done. */
export type LidButton = LidAction | 'starting' | 'running'

export interface LidScreen {
  /** Line by line. */
  text: string[]
  /** The start-up, the dial, or the lid in that state. */
  centre: 'starting' | 'dial' | number | undefined
  /** The run's time, mode and remark; "blank" shows their labels alone. */
  rows: boolean | 'blank'
  buttons: LidButton[]
}

const CLOSED = '当前盖子处于关闭状态！'
const HOVERING = '当前盖子处于悬停状态！'
const MEASURING = [CLOSED, '测量料塔余料，此过程需等待几分钟！']
const MEASURING_AFTER = ['关盖后测量中']
const SCAN_FAILED = '开盖前扫描失败，请重新扫描!'

const LID_TEXTS: Record<number, string[]> = {
  [Lid.closing]: ['正在关盖中…'],
  [Lid.opening]: ['正在开盖中…'],
  [Lid.reopening]: ['紧急停止关盖，并开盖…'],
  [Lid.open]: ['盖子已打开，您现在可以加料了！'],
}

const LID_BUTTONS: Record<number, LidButton[]> = {
  [Lid.closing]: ['stop'],
  [Lid.open]: ['close'],
  [Lid.hovering]: ['close', 'open'],
}

const WITH_ROWS: unknown[] = [Lid.closing, Lid.closed, Lid.open, Lid.hovering]

const isAfterClosing = ({ startupMode }: Run) => startupMode === RunMode.afterClosing
const isForLid = (run: Run) => isAfterClosing(run) || run.startupMode === RunMode.beforeOpening

const measuringText = (run: Run) => (isAfterClosing(run) ? MEASURING_AFTER : isForLid(run) ? MEASURING : [])
const failureText = (run: Run) => [isAfterClosing(run) ? RunMode.afterClosing : SCAN_FAILED]

/** Only today's failed scan before opening may be overridden. */
const afterFailure = (run: Run): LidButton[] =>
  !isAfterClosing(run) && formatDate(run.beginTime) === today() ? ['force', 'retry'] : ['open']

function closedScreen(run: Run): LidScreen {
  const closed = { centre: Lid.closed, rows: true }
  if (run.status === 'starting')
    return { text: measuringText(run), centre: 'starting', rows: true, buttons: ['starting'] }
  if (run.status === 'running')
    return {
      text: measuringText(run),
      centre: 'dial',
      rows: true,
      buttons: [isForLid(run) ? 'running' : 'close'],
    }
  if (isFruitless(run)) return { ...closed, text: failureText(run), buttons: afterFailure(run) }
  if (!run.status) return { ...closed, text: [CLOSED], buttons: ['open'] }
  if (run.status !== 'completed') return { ...closed, text: [], buttons: ['close'] }
  return { ...closed, text: [isAfterClosing(run) ? RunMode.afterClosing : CLOSED], buttons: ['open'] }
}

/** The page that the list and the detail open: the lid comes first, and the run matters while it is closed. */
export function ordinaryScreen({ lid, run }: LidSituation): LidScreen {
  if (lid === Lid.closed) return closedScreen(run)
  return {
    text: lid === Lid.hovering ? ['当前处于悬停状态！'] : (LID_TEXTS[lid ?? -1] ?? []),
    centre: lid,
    rows: WITH_ROWS.includes(lid),
    buttons: LID_BUTTONS[lid ?? -1] ?? [],
  }
}

function handedOverPanel({ lid, run }: LidSituation): Omit<LidScreen, 'buttons'> {
  const { status } = run
  if (status === 'starting')
    return {
      text: measuringText(run),
      centre: 'starting',
      rows: WITH_ROWS.includes(lid) || lid === Lid.opening,
    }
  if (status === 'running')
    return { text: isAfterClosing(run) ? MEASURING_AFTER : MEASURING, centre: 'dial', rows: true }
  if (lid === Lid.closed && isFruitless(run)) return { text: failureText(run), centre: lid, rows: true }
  if (!status)
    return {
      text: [lid === Lid.hovering ? HOVERING : '当前盖子处于关闭状态!'],
      centre: Lid.closed,
      rows: 'blank',
    }

  const text = lid === Lid.hovering ? [HOVERING] : [...(LID_TEXTS[lid ?? -1] ?? [])]
  if (status === 'completed' && isAfterClosing(run) && lid !== Lid.reopening)
    text.unshift(RunMode.afterClosing)
  else if (status === 'completed' && lid === Lid.closed) text.push(CLOSED)
  return { text, centre: lid, rows: WITH_ROWS.includes(lid) }
}

function handedOverButtons({ lid, run, deviceStatus, loading }: LidSituation): LidButton[] {
  const { status } = run
  if (lid === Lid.closed && isForLid(run) && status === 'starting') return ['starting']
  // The emergency stop waits for no read, and no report but of the lid takes it away.
  if (lid === Lid.closing) return ['stop']
  if (loading) return []
  if (lid === Lid.closed && isForLid(run) && status === 'running') return ['running']
  if (deviceStatus === '初始化' || deviceStatus === '测量中') return []
  if (lid !== Lid.closed) return LID_BUTTONS[lid ?? -1] ?? []
  if (isFruitless(run)) return afterFailure(run)
  return !status || status === 'completed' ? ['open'] : []
}

/** The page that a stock measurement hands over to: the run comes first. */
export const handedOverScreen = (situation: LidSituation): LidScreen => ({
  ...handedOverPanel(situation),
  buttons: handedOverButtons(situation),
})
