// The silos' simulated radars. They report no progress: a run starts, runs for as long as a real one, and ends.
import { BROKER_NODE } from '../core/broker'
import { refuse } from '../core/handlers'
import { now } from '../core/helpers'
import { defineState, type World } from '../core/world'
import { isUnderWay, tonnes } from '../tower/towers'
import { siloRecord, type StoredSilo } from './silos'

type Mode = keyof StoredSilo['runs']

const START_UP_MS = 1500
const RUN_MS = 110_000
const STANDBY = 1
const MEASURING = 2

/** What calls off each silo's next step. */
const steps = defineState(() => new Map<StoredSilo, () => void>())

/**
 * At most one of the two is found, because startRun refuses while either is under way.
 */
const modeUnderWay = ({ runs }: StoredSilo) =>
  (['Manual', 'Init'] as const).find((mode) => isUnderWay(runs[mode]))

export const signalOf = ({ netMode }: StoredSilo) => (netMode === 1 ? '强' : '中')

function sendStatus(world: World, silo: StoredSilo) {
  if (!silo.online) return
  const { temperature, humidity } = siloRecord(world, silo)
  // Readers go by position: temperature is third, humidity sixth, the device state seventh and the
  // signal last. A missing reading is sent as 0.
  const data = [
    0,
    0,
    temperature ?? 0,
    0,
    0,
    humidity ?? 0,
    silo.deviceState,
    0,
    0,
    signalOf(silo) === '强' ? 26 : 15,
  ]
  // Padding the number to 14 characters makes the data start at byte 16 for shorter numbers too.
  const head = [0xff, 0xee, ...Buffer.from(silo.deviceNo.padEnd(14))]
  // Each value becomes one byte: fractions are dropped and negatives wrap, so -3 is sent as 253.
  world.publish(`granary/${silo.deviceNo}/STATUS`, Uint8Array.from([...head, ...data, 0xcc, 0xdd, 0, 0]))
}

/** Pushes the silo's record, with its run when the message is about one. */
export function sendRefresh(world: World, silo: StoredSilo, mode?: Mode) {
  // The topic is built from the device number, so an unbound silo has nowhere to send to.
  if (!silo.deviceNo) return
  const { startupMode: startMode, status, beginTime, completedTime, remark } = mode ? silo.runs[mode] : {}
  world.publish(`granary/${silo.deviceNo}/REFRESH`, {
    ...siloRecord(world, silo),
    ...{ startMode, status, beginTime, completedTime, remark },
  })
}

export function setOnline(world: World, silo: StoredSilo, online: boolean) {
  // The run is ended while the silo still counts as online; after the next line sendStatus would
  // return without sending its standby state.
  if (!online) endRun(world, silo, 'exception', '设备离线')
  // A silo that was unbound in the meantime stays offline, even when a reboot's timer asks for it
  // to come back.
  silo.online = online && !!silo.deviceNo
  const clientid = silo.deviceNo
  world.publish(`$SYS/brokers/${BROKER_NODE}/clients/${clientid}/${online ? '' : 'dis'}connected`, {
    clientid,
  })
}

export function startRun(world: World, silo: StoredSilo, mode: Mode) {
  if (!silo.online) refuse('设备已离线')
  if (modeUnderWay(silo)) refuse('设备测量中，请稍后再试')
  const id = world.nextId()
  // Changes the stored run in place and returns it, so the delayed step below writes to the same
  // object that requests read. Fields not named here keep their values from the run before.
  const run = Object.assign(
    silo.runs[mode],
    { status: 'starting', beginTime: now(), taskNo: `T${id}`, remark: '' },
    mode === 'Init'
      ? { startupMode: '校准', initId: id, lastInitId: id }
      : { startupMode: '手动', weight: null },
  )
  // Each step replaces the last one's cancel function, so the map holds the only step still to
  // come, which is the one endRun must call off.
  const next = (ms: number, step: () => void) => steps(world).set(silo, world.after(ms, step))
  // A run left alone takes 111.5 seconds: 1.5 starting and 110 measuring.
  next(START_UP_MS, () => {
    run.status = 'running'
    silo.deviceState = MEASURING
    sendRefresh(world, silo, mode)
    sendStatus(world, silo)
    next(RUN_MS, () => finishRun(world, silo))
  })
  // Sent at once, ahead of the delayed step, so listeners see the run starting before they see it
  // running.
  sendRefresh(world, silo, mode)
}

/**
 * Every run ends here, whether finished, cancelled, invalid or cut off. With none under way it
 * does nothing, so setOnline can call it for an idle silo.
 */
export function endRun(world: World, silo: StoredSilo, status: string, remark: string) {
  const mode = modeUnderWay(silo)
  if (!mode) return
  // Without this, a run ended early would leave its timer behind, which could later act on a newer
  // run.
  steps(world).get(silo)?.()
  Object.assign(silo.runs[mode], { status, remark, completedTime: now() })
  silo.deviceState = STANDBY
  sendRefresh(world, silo, mode)
  sendStatus(world, silo)
}

/** Brings the run under way to its result. A journey calls it in place of waiting. */
export function finishRun(world: World, silo: StoredSilo) {
  const { Init, Manual } = silo.runs
  if (isUnderWay(Init)) {
    // Only the first calibration sets the volume; a later one keeps what is there.
    silo.initVolume ||= 312.4
    Object.assign(Init, {
      initDate: now(),
      initSuccessId: Init.initId,
      meshId: Init.initId,
      isFirstInit: false,
    })
    return endRun(world, silo, 'completed', '校准成功')
  }
  const { initVolume, density, residualWeight, residualPercentage } = siloRecord(world, silo)
  // Ends the run before a weight or a history entry is written, so a failed measurement leaves the
  // stock as it was.
  if (!initVolume || !density) return endRun(world, silo, 'invalid', '筒仓未校准或未设置原料')
  // A lorry has come to a silo that ran low; otherwise the mill has drawn a little.
  const change = residualPercentage < 20 ? 32.5 : -4.2
  // At 50 tonnes and 60 percent the result is 45.8; at 10 tonnes and 15 percent it is 42.5.
  Manual.weight = tonnes(residualWeight + change)
  // History runs newest first, which the reports rely on, and a null slip marks the entry as
  // waiting for its weighbridge figure. Both writes come before endRun so that its refresh shows
  // them.
  silo.history.unshift({ id: world.nextId(), time: now(), change, surplus: Manual.weight, slip: null })
  endRun(world, silo, 'completed', '测量成功')
}
