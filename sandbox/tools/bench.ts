// The towers, silos and lidded towers that stand in the factory, and the tests that run on them.
import type {
  AgingRecord,
  Anomaly,
  PastCheck,
  QualityCheckRecord,
} from '@/network/http/farm-api/factory/factory.types'
import { refuse } from '../core/handlers'
import { cycle, minutesAgo, now, times } from '../core/helpers'
import { defineState, type World } from '../core/world'
import { sendStatusFrame, STATUS } from '../installation/network'

export type Kind = 'tower' | 'granary' | 'towerPro'

export const PASS = { running: -2, waiting: -1, failed: 0, passed: 1, invalid: 2, cancelled: 3 }

type Own<Record> = Omit<Record, 'towerId' | 'deviceNum' | 'deviceStatus' | 'sn' | 'pass'> & { pass: number }
export type Aging = Own<AgingRecord> & { anomalies: Anomaly[] }

export interface BenchDevice {
  kind: Kind
  towerId: string
  deviceNum: string
  sn: string
  online: boolean
  temperature: number
  fault?: string
  /** While it is in the quality list. */
  check?: Own<QualityCheckRecord>
  /** While it is in the ageing list. */
  aging?: Aging
  /** Newest first, as are the next. */
  pastChecks: PastCheck[]
  pastAgings: Aging[]
}

const PREFIXES: Record<Kind, string> = { tower: 'LT', granary: 'TC', towerPro: 'LP' }
export const KINDS = Object.keys(PREFIXES) as Kind[]

export const newCheck = (world: World, again = 0) => ({
  id: world.nextId(),
  pass: PASS.waiting,
  again,
  history: [],
})
export const newAging = (world: World): Aging => ({ id: world.nextId(), pass: PASS.waiting, anomalies: [] })

function measure(device: BenchDevice, rightPercent: number, startTime: string) {
  const { check, sn } = device
  if (!check) return
  const result = { rightPercent, handle: 0, pass: rightPercent >= 9500 ? PASS.passed : PASS.failed }
  const remark = result.pass === PASS.passed ? null : '精度不足'
  Object.assign(check, result, { percent: rightPercent, remark, logId: check.id })
  check.history?.unshift({ ...result, startTime })
  device.pastChecks.unshift({ ...result, sn, remark, createTime: startTime })
}

/** Of each kind, the first two wait for their check, the next two have had it, one is offline, and four are ageing. */
function seedDevice(world: World, kind: Kind, index: number): BenchDevice {
  const deviceNum = `${PREFIXES[kind]}2600800${index + 1}`
  const device: BenchDevice = {
    kind,
    deviceNum,
    towerId: `187310442655${KINDS.indexOf(kind)}48200${index + 1}`,
    sn: `SN26${deviceNum.slice(0, 2)}800${index + 1}`,
    online: index !== 4,
    temperature: cycle([22, 24, 21, 23], index),
    fault: index === 3 ? 'X步进电机异常' : undefined,
    check: newCheck(world),
    pastChecks: [],
    pastAgings: [],
  }
  if (index === 2 || index === 3) measure(device, 9120, minutesAgo(95))
  if (index === 2 || index > 4) measure(device, 9840 + index * 7, index === 2 ? now() : minutesAgo(4400))
  if (index <= 4) return device

  const aging = (device.aging = newAging(world))
  device.check = undefined
  if (index === 7)
    Object.assign(aging, {
      pass: PASS.running,
      taskNo: `A${aging.id}`,
      startTime: minutesAgo(420),
      longTime: 25_200,
      runCount: 42,
    })
  if (index === 8) {
    const run = { startTime: minutesAgo(3000), longTime: 172_800, runCount: 288, errCount: 2 }
    Object.assign(aging, run, { pass: PASS.cancelled, remark: '两次测量异常' })
    aging.anomalies = ['雷达无回波', '扫灰电机归零超时'].map((remark, nth) => ({
      remark,
      createTime: minutesAgo(900 + nth * 610),
      completedTime: minutesAgo(897 + nth * 610),
    }))
    device.pastAgings.push(aging)
  }
  return device
}

/** The towers are LT26008001 to 8009, the silos TC…, and the lidded towers LP…. */
export const bench = defineState((world) => {
  const devices = KINDS.flatMap((kind) => times(9, (index) => seedDevice(world, kind, index)))
  if (world.lively) world.every(4000, () => devices.forEach((device) => tick(world, device)))
  return devices
})

export const onBench = (world: World, deviceNo: unknown) =>
  bench(world).find(({ deviceNum }) => deviceNum === deviceNo)

const isMeasuring = ({ check, aging }: BenchDevice) => [check?.pass, aging?.pass].includes(PASS.running)

export const conditionOf = (device: BenchDevice) => ({
  networkStatus: device.online ? '在线' : '离线',
  deviceStatus: device.online ? (isMeasuring(device) ? 'Measure' : 'Standby') : null,
  temperature: device.online ? device.temperature : null,
  deviceErrorInfo: device.fault ?? '',
})

/** Sends the device's state and temperature, as a status frame and as a refresh message. */
export function report(world: World, device: BenchDevice) {
  const { kind, deviceNum, temperature, online } = device
  if (!online) return
  sendStatusFrame(world, kind, deviceNum, { temperature, state: isMeasuring(device) ? 2 : 1 })
  const deviceStatus = isMeasuring(device) ? '测量中' : '待机'
  world.publish(`${STATUS[kind].root}/${deviceNum}/REFRESH`, { deviceStatus, temperature })
}

function tick(world: World, device: BenchDevice) {
  device.temperature = isMeasuring(device)
    ? Math.min(38, device.temperature + 1)
    : Math.max(22, device.temperature - 1)
  report(world, device)
}

const announce = (world: World, { kind }: BenchDevice, list: 'QUALITY' | 'AGING') =>
  world.publish(`${STATUS[kind].root}/${kind.toUpperCase()}_${list}_LIST`, {})

/** A check ends by itself only under `npm start`; a journey calls `finishCheck`. */
export function startCheck(world: World, device: BenchDevice) {
  const taskNo = `Q${world.nextId()}`
  Object.assign(device.check ?? {}, { pass: PASS.running, taskNo })
  report(world, device)
  if (world.lively) world.after(12_000, () => device.check?.taskNo === taskNo && finishCheck(world, device))
}

export function finishCheck(world: World, device: BenchDevice) {
  if (device.check?.pass !== PASS.running) return
  measure(device, device.fault ? 9075 : 9862, now())
  announce(world, device, 'QUALITY')
}

/** The call that stops a farm's measurement also stops a check. Returns whether the device is the factory's. */
export function stopsCheck(world: World, { deviceNo, taskNo }: Record<string, unknown>): boolean {
  const check = onBench(world, deviceNo)?.check
  if (!check) return false
  if (check.pass !== PASS.running || check.taskNo !== taskNo) refuse('该任务已结束')
  Object.assign(check, { pass: PASS.cancelled, remark: '主动取消' })
  return true
}

/** Under `npm start` the hours go by in half a minute. */
export function startAging(world: World, device: BenchDevice, hours: number) {
  const { aging } = device
  if (!aging) return
  Object.assign(aging, { pass: PASS.running, taskNo: `A${aging.id}`, startTime: now() })
  device.check = undefined
  report(world, device)
  if (!world.lively) return
  world.after(30_000, () => {
    if (aging.pass !== PASS.running) return
    Object.assign(aging, { longTime: Math.round(hours * 3600), runCount: Math.ceil(hours * 6) })
    endAging(device)
    announce(world, device, 'AGING')
  })
}

export function endAging({ aging, pastAgings }: BenchDevice) {
  if (aging?.pass !== PASS.running) return
  aging.pass = PASS.cancelled
  pastAgings.unshift(aging)
}
