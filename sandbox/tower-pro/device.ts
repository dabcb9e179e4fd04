// A lidded tower's simulated radar and push rod. They do one thing at a time, and report through the broker.
import dayjs from 'dayjs'
import type { LidCommand } from '@/network/http/farm-api/tower-pro/towers.types'
import type { MeasureInfo } from '@/network/http/farm-api/devices.types'
import { refuse } from '../core/handlers'
import { now } from '../core/helpers'
import { defineState, type World } from '../core/world'
import { obstacle, setOnline, STATE, vitalsOf } from '../tower/radar'
import { isUnderWay, tonnes } from '../tower/towers'
import {
  AFTER_CLOSING,
  BEFORE_OPENING,
  LID_STATES,
  lidOf,
  proTowerRecord,
  type LidState,
  type StoredProTower,
} from './towers'

const START_UP_MS = 2000
const RUN_MS = 30_000
const TRAVEL_MS = 8000
const CALIBRATION = '校准'

const devices = defineState(() => ({
  steps: new Map<StoredProTower, { take(): void; cancel?(): void }>(),
  reporting: new Set<StoredProTower>(),
}))

/** Replaces whatever the tower was about to do. */
function plan(world: World, tower: StoredProTower, ms = 0, take?: () => void) {
  const { steps } = devices(world)
  steps.get(tower)?.cancel?.()
  steps.delete(tower)
  if (take)
    steps.set(tower, {
      take,
      cancel: tower.stepwise ? undefined : world.after(ms, () => advance(world, tower)),
    })
}

/** Takes the tower's next step now. */
export function advance(world: World, tower: StoredProTower) {
  const step = devices(world).steps.get(tower)
  plan(world, tower)
  step?.take()
}

function sendStatus(world: World, tower: StoredProTower) {
  if (!tower.online) return
  const { temperature, humidity, strength } = vitalsOf(tower)
  const bytes = [
    [0xff, 0xee, ...Buffer.from(tower.deviceNo.padEnd(14).slice(-14))],
    [LID_STATES.indexOf(lidOf(tower)), 0, temperature, 0, temperature + 6, humidity],
    [tower.deviceState, 0, 0, strength, 0xcc, 0xdd, 0, 0],
  ]
  world.publish(`towerPro/${tower.deviceNo}/STATUS`, Uint8Array.from(bytes.flat()))
}

/** From now on the tower sends a status frame every second or so. Towers that nobody looks at are spared it. */
export function keepReporting(world: World, tower: StoredProTower) {
  const { reporting } = devices(world)
  if (!reporting.has(tower)) world.every(1500, () => sendStatus(world, tower))
  reporting.add(tower)
}

/** Pushes the tower's values, with those of a run when the message is about one. */
export function sendRefresh(world: World, tower: StoredProTower, run: MeasureInfo = {}) {
  if (!tower.deviceNo) return
  const { refreshTime, coverStatus, ...values } = proTowerRecord(world, tower)
  const { startupMode: startMode, status, beginTime, remark, weight } = run
  world.publish(`towerPro/${tower.deviceNo}/REFRESH`, {
    ...values,
    ...{ startMode, status, beginTime, remark, weight },
    coverStatus: LID_STATES.indexOf(coverStatus),
    refreshTime: refreshTime && String(dayjs(refreshTime).valueOf()),
  })
}

export const runUnderWay = ({ runs, lidRun = {} }: StoredProTower) =>
  [runs.Init, runs.Manual, lidRun].find(isUnderWay)

const isMoving = (tower: StoredProTower) => LID_STATES.indexOf(lidOf(tower)) < LID_STATES.indexOf('CLOSE')

/** Why the tower cannot begin anything now. */
export const hindrance = (tower: StoredProTower) =>
  obstacle(tower) ?? (isMoving(tower) ? '盖子运行中，请稍后再试' : undefined)

export function startRun(world: World, tower: StoredProTower, startupMode: string) {
  const problem = hindrance(tower)
  if (problem) refuse(problem)
  const id = world.nextId()
  const isForLid = startupMode === BEFORE_OPENING || startupMode === AFTER_CLOSING
  const run = isForLid ? (tower.lidRun = {}) : tower.runs[startupMode === CALIBRATION ? 'Init' : 'Manual']
  Object.assign(run, {
    startupMode,
    beginTime: now(),
    taskNo: `T${id}`,
    remark: '',
    weight: null,
    bdWeightRemind: null,
  })
  if (startupMode === CALIBRATION) Object.assign(run, { initId: id, lastInitId: id })
  tower.deviceState = STATE.measuring

  function enter(status: string, ms: number, next: () => void) {
    Object.assign(run, { status })
    plan(world, tower, ms, next)
    sendRefresh(world, tower, run)
    sendStatus(world, tower)
  }
  enter('starting', START_UP_MS, () => enter('running', RUN_MS, () => finishRun(world, tower, run)))
}

export function endRun(world: World, tower: StoredProTower, status: string, remark: string) {
  const run = runUnderWay(tower)
  if (!run) return
  plan(world, tower)
  Object.assign(run, { status, remark, completedTime: now() })
  tower.deviceState = STATE.standby
  sendRefresh(world, tower, run)
  sendStatus(world, tower)
}

function finishRun(world: World, tower: StoredProTower, run: MeasureInfo) {
  if (run.startupMode === CALIBRATION) {
    tower.initVolume ||= tonnes(tower.capacity * 1.56)
    Object.assign(run, { initDate: now(), initSuccessId: run.initId, meshId: run.initId, isFirstInit: false })
    return endRun(world, tower, 'completed', '校准成功')
  }
  const { residualWeight, residualPercentage, initVolume, density } = proTowerRecord(world, tower)
  if (!initVolume || !density) return endRun(world, tower, 'invalid', '料塔未校准或未设置饲料')
  // A tower whose lid was open, or that ran low, has been filled. The platform then asks for the lorry's ticket.
  const room = (initVolume * density * 0.95) / 1000 - residualWeight
  const isFilled =
    room > 1 &&
    run.startupMode !== BEFORE_OPENING &&
    (run.startupMode === AFTER_CLOSING || residualPercentage < 20)
  const change = tonnes(isFilled ? room : -residualWeight * 0.03)
  run.weight = tonnes(residualWeight + change)
  run.bdWeightRemind = isFilled ? '检测到本次有加料，请录入磅单以校正测量结果' : null
  tower.history.unshift({ id: world.nextId(), time: now(), change, surplus: run.weight })
  endRun(world, tower, 'completed', '测量成功')
  // The push rod may have been taken off meanwhile.
  if (run.startupMode === BEFORE_OPENING && tower.cover) commandLid(world, tower, 'OPEN')
}

/** For each command: its number in the history, the state on the way, and the state at the end. */
const MOVES: Record<LidCommand, [operate: number, moving: LidState, end: LidState]> = {
  CLOSE: [0, 'CLOSING', 'CLOSE'],
  OPEN: [1, 'OPENING', 'OPEN'],
  STOP: [2, 'StopAndOpen', 'OPEN'],
}

export function commandLid(world: World, tower: StoredProTower, command: LidCommand) {
  const [operate, moving, end] = MOVES[command]
  const problem = command === 'STOP' ? lidOf(tower) !== 'CLOSING' && '盖子未在关闭中' : hindrance(tower)
  if (problem || !tower.cover) refuse(problem || '该料塔没有自动推杆')
  tower.operations = [{ createTime: now(), operate, success: 1 }, ...(tower.operations ?? [])]
  tower.lid = moving
  sendStatus(world, tower)
  plan(world, tower, TRAVEL_MS, () => {
    tower.lid = end
    sendStatus(world, tower)
    sendRefresh(world, tower)
    if (end === 'CLOSE' && !hindrance(tower)) startRun(world, tower, AFTER_CLOSING)
  })
}

export function dropOut(world: World, tower: StoredProTower) {
  endRun(world, tower, 'exception', '设备离线')
  setOnline(world, tower, false)
}
