// The towers' simulated radars: they run over time and report through the broker.
import dayjs from 'dayjs'
import type { DeviceRefreshMessage } from '@/network/mqtt/topics'
import { BROKER_NODE } from '../core/broker'
import { refuse } from '../core/handlers'
import { cycle, now } from '../core/helpers'
import { defineState, type World } from '../core/world'
import { isUnderWay, tonnes, towerRecord, towersOf, type StoredTower } from './towers'

type Mode = keyof StoredTower['runs']

export const STATE = { standby: 1, measuring: 2, cleaning: 3 }
const STATE_TEXTS = ['设备启动初始化中', '待机', '测量中', '扫灰中']
const STEP_MS = 600
const START_UP_STEPS = 4

const radars = defineState(() => ({
  /** What calls off each tower's run. */
  runs: new Map<StoredTower, () => void>(),
  reporting: new Set<StoredTower>(),
  livelyFarms: new Set<number>(),
}))

/** What the radar senses. It drifts a little with the clock. */
export function vitalsOf({ id, deviceState }: StoredTower) {
  const drift = Math.floor(Date.now() / 6000) % 3
  const strength = cycle([26, 24, 15, 28, 8], id - 1)
  return {
    temperature: 17 + (id % 6),
    humidity: 46 + (id % 9) + drift,
    strength,
    network: strength > 20 ? '强' : strength > 10 ? '中' : '弱',
    deviceStatus: STATE_TEXTS[deviceState],
  }
}

export function sendStatus(world: World, tower: StoredTower) {
  if (!tower.online) return
  const { temperature, humidity, strength } = vitalsOf(tower)
  const head = [0xaa, 0xbb, ...Buffer.from(tower.deviceNo.padEnd(10).slice(-10))]
  const data = [0, 0, temperature, 0, temperature + 6, humidity, tower.deviceState, 0, 0, strength]
  world.publish(`/tower/${tower.deviceNo}/STATUS`, Uint8Array.from([...head, ...data, 0xcc, 0xdd, 0, 0]))
}

/** From now on the tower sends a status frame every few seconds. Towers that nobody looks at are spared it. */
export function keepReporting(world: World, tower: StoredTower) {
  const { reporting } = radars(world)
  if (!reporting.has(tower)) world.every(3000, () => sendStatus(world, tower))
  reporting.add(tower)
}

/** Pushes the tower's values, with those of its run when the message is about one. */
export function sendRefresh(world: World, tower: StoredTower, mode?: Mode) {
  if (!tower.deviceNo) return
  const { tab, network, residualPercentage, lowFeedWarning, refreshTime, schedule, density, initVolume } =
    towerRecord(world, tower)
  const values: DeviceRefreshMessage = {
    tab,
    network,
    residualPercentage,
    lowFeedWarning,
    schedule,
    density,
    initVolume,
  }
  const { status, startupMode, beginTime, remark, weight } = mode ? tower.runs[mode] : {}
  world.publish(`/tower/${tower.deviceNo}/REFRESH`, {
    ...values,
    refreshTime: refreshTime && dayjs(refreshTime).valueOf(),
    deviceStatus: STATE_TEXTS[tower.deviceState],
    ...{ status, startMode: startupMode, beginTime, remark, weight },
  })
}

/** The broker tells of it; the tower's values follow only when the app asks for them. */
export function setOnline(world: World, tower: StoredTower, online: boolean) {
  if (!online)
    for (const mode of ['Manual', 'Init'] as const) endRun(world, tower, mode, 'exception', '设备离线')
  tower.online = online && !!tower.deviceNo
  const event = online ? 'connected' : 'disconnected'
  world.publish(`$SYS/brokers/${BROKER_NODE}/clients/${tower.deviceNo}/${event}`, {
    clientid: tower.deviceNo,
  })
}

export function reboot(world: World, tower: StoredTower) {
  setOnline(world, tower, false)
  world.after(6000, () => {
    setOnline(world, tower, true)
    sendStatus(world, tower)
  })
}

/** Why the radar cannot take a command now. */
export function obstacle({ deviceNo, online, deviceState }: StoredTower): string | undefined {
  if (!deviceNo) return '未绑定设备'
  if (!online) return '设备已离线'
  if (deviceState !== STATE.standby) return `设备${STATE_TEXTS[deviceState]}，请稍后再试`
}

export function startRun(world: World, tower: StoredTower, mode: Mode, startupMode: string) {
  const problem = obstacle(tower)
  if (problem) refuse(problem)
  const id = world.nextId()
  const run = tower.runs[mode]
  Object.assign(run, {
    status: 'starting',
    startupMode,
    beginTime: now(),
    taskNo: `T${id}`,
    schedule: 0,
    remark: '',
    weight: null,
  })
  if (mode === 'Init') Object.assign(run, { initId: id, lastInitId: id })
  tower.deviceState = STATE.measuring
  let steps = 0

  function advance() {
    if (Number(run.schedule) >= (tower.stallsAt ?? Infinity) || ++steps < START_UP_STEPS) return
    if (run.schedule === 100) return (mode === 'Init' ? finishCalibration : finishMeasurement)(world, tower)
    run.status = 'running'
    run.schedule = Math.min(
      100,
      tower.stallsAt ?? 100,
      Number(run.schedule) + cycle([4, 7, 5, 6], steps + id),
    )
    sendRefresh(world, tower, mode)
  }

  radars(world).runs.set(tower, world.every(STEP_MS, advance))
  sendRefresh(world, tower, mode)
}

export function endRun(world: World, tower: StoredTower, mode: Mode, status: string, remark: string) {
  if (!isUnderWay(tower.runs[mode])) return
  radars(world).runs.get(tower)?.()
  Object.assign(tower.runs[mode], { status, remark, schedule: 0, completedTime: now() })
  tower.deviceState = STATE.standby
  sendRefresh(world, tower, mode)
}

/** The pigs have eaten a little, or a lorry has filled a tower that ran empty. */
function finishMeasurement(world: World, tower: StoredTower) {
  const { residualWeight, residualPercentage, initVolume, density } = towerRecord(world, tower)
  const fullWeight = (initVolume * density) / 1000
  if (!fullWeight) return endRun(world, tower, 'Manual', 'invalid', '料塔未校准或未设置饲料')
  const change = tonnes(fullWeight * (residualPercentage < 4 ? 0.85 : -0.03))
  const surplus = tonnes(residualWeight + change)
  tower.history.unshift({ id: world.nextId(), time: now(), change, surplus })
  tower.runs.Manual.weight = surplus
  endRun(world, tower, 'Manual', 'completed', '测量成功')
}

function finishCalibration(world: World, tower: StoredTower) {
  const run = tower.runs.Init
  tower.initVolume ||= tonnes(tower.capacity * 1.56)
  Object.assign(run, { initDate: now(), initSuccessId: run.initId, isFirstInit: false })
  endRun(world, tower, 'Init', 'completed', '校准成功')
}

/** For a person trying the app: one tower after another measures by itself, and now and then one drops out. */
export function enliven(world: World, farmId: number) {
  const { livelyFarms } = radars(world)
  if (!world.lively || livelyFarms.has(farmId)) return
  livelyFarms.add(farmId)
  let turn = 0

  function stir() {
    const ready = towersOf(world, farmId).filter((tower) => tower.initVolume && !obstacle(tower))
    const tower = cycle(ready, turn++)
    if (tower && turn % 6 === 0) reboot(world, tower)
    else if (tower) startRun(world, tower, 'Manual', '自动')
  }

  world.after(1500, stir)
  world.every(10_000, stir)
}
