/*
 * Takes the app's commands for the tower radars and answers its questions about them. A handler
 * finds the tower and checks what it must, then leaves the run, the reboot or the status message
 * to the radar module, which carries on after the reply. The set of towers in the latest
 * measure-all is shared: startAll fills it, batchMeasureInfo reads it and resetMeasureInfo empties
 * it for one farm.
 */
import { sameId } from '@/common/values'
import { defineHandlers, refuse } from '../core/handlers'
import { defineState, type World } from '../core/world'
import { stopsCheck } from '../tools/bench'
import { endRun, obstacle, reboot, sendStatus, setOnline, startRun, STATE, vitalsOf } from './radar'
import { isUnderWay, towerByDevice, towerById, towerRecord, towers, towersOf } from './towers'

/** The towers of each farm's latest measure-all. */
const batches = defineState((world) => new Set(towers(world).filter(({ deviceNo }) => deviceNo)))

/**
 * The set spans all farms, so it is narrowed through the farm's own list, which also keeps the
 * display order.
 */
const batchOf = (world: World, farmId: number) =>
  towersOf(world, farmId).filter((tower) => batches(world).has(tower))

/**
 * Refuses an unknown device number and an offline radar, but does not look at what the radar is
 * doing; callers that care check deviceState themselves.
 */
function reachable(world: World, deviceNo: unknown) {
  const tower = towerByDevice(world, deviceNo)
  return tower.online ? tower : refuse('设备已离线')
}

export default defineHandlers(({ farm }) => {
  farm.get('/api/tower/device/detail', ({ world, query }) => {
    const tower = towerByDevice(world, query.deviceNo)
    return {
      name: `料塔雷达-${tower.deviceNo.slice(-4)}`,
      deviceNo: tower.deviceNo,
      status: tower.online ? vitalsOf(tower).network : null,
      warrantyPeriod: 310 + (tower.id % 50) * 7,
      versionCode: 2318,
      version: 'V2.3.18',
      iccid: tower.netMode === 1 ? `898604A1102${tower.deviceNo.slice(-8)}7` : '\\u0000\\u0000',
    }
  })

  farm.post('/api/tower/cleanDust', ({ world, body }) => {
    const tower = reachable(world, body.deviceNo)
    // Cleaning writes the same deviceState that a run uses, so it must not begin in the middle of
    // one.
    if (tower.deviceState === STATE.measuring) refuse('设备测量中，请稍后再试')
    const setState = (state: number) => {
      tower.deviceState = state
      sendStatus(world, tower)
    }
    setState(body.enable === 'ON' ? STATE.cleaning : STATE.standby)
    // The state is looked at again when the 30 seconds are up, so a radar that has meanwhile begun
    // to measure is not put back to standby.
    world.after(30_000, () => tower.deviceState === STATE.cleaning && setState(STATE.standby))
  })

  farm.post('/api/tower/findDeviceBySound', ({ world, body }) => {
    const { name } = reachable(world, body.deviceNo)
    world.log(`The radar of ${name} ${body.enable === 'ON' ? 'is beeping' : 'has stopped beeping'}`)
  })

  farm.post('/api/tower/reboot', ({ world, body }) => reboot(world, reachable(world, body.deviceNo)))

  farm.post('/api/tower/unbind', ({ world, body }) => {
    const tower = towerById(world, body.towerId)
    // This must come before the device number is cleared: it ends any run and announces the
    // disconnection, and both messages carry that number in their topic.
    setOnline(world, tower, false)
    tower.deviceNo = ''
  })

  farm.post('/api/tower/measure/info', ({ world, body }) => {
    const tower = towerById(world, body.towerId)
    const { density, init, initVolume } = towerRecord(world, tower)
    return { ...tower.runs[body.mode === 'Init' ? 'Init' : 'Manual'], density, init, initVolume }
  })

  // An offline or busy radar is refused by startRun itself, so finding the tower is enough here.
  farm.post('/api/tower/measure/start', ({ world, body }) =>
    startRun(world, towerByDevice(world, body.deviceNo), 'Manual', '手动'),
  )

  farm.post('/api/tower/measure/init', ({ world, body }) =>
    startRun(world, towerByDevice(world, body.deviceNo), 'Init', '校准'),
  )

  farm.post('/api/tower/measure/stop', ({ world, body }) => {
    if (stopsCheck(world, body)) return
    const tower = reachable(world, body.deviceNo)
    const mode = body.initId ? 'Init' : 'Manual'
    const run = tower.runs[mode]
    // The task number must match too, so a late stop for T501 cannot cancel a newer run T502.
    if (!isUnderWay(run) || !sameId(run.taskNo, body.taskNo)) refuse('该任务已结束')
    endRun(world, tower, mode, 'cancel', '主动取消')
  })

  farm.post('/api/tower/startAll', ({ world, farmId }) => {
    const all = towersOf(world, farmId)
    const failMessage = []
    for (const tower of all) {
      // Every cause of refusal in startRun is ruled out first, since one refusal there would break
      // off the loop for the remaining towers.
      const failReason = obstacle(tower) ?? (tower.initVolume ? undefined : '料塔未校准')
      // Towers that fail are taken out, in case an earlier batch left them in; other farms' towers
      // stay.
      batches(world)[failReason ? 'delete' : 'add'](tower)
      if (failReason) failMessage.push({ failDevice: tower.name, failReason })
      else startRun(world, tower, 'Manual', '手动')
    }
    return { totalStarted: all.length - failMessage.length, failCount: failMessage.length, failMessage }
  })

  farm.post('/api/tower/batchMeasureInfo', ({ world, farmId }) =>
    batchOf(world, farmId).map(({ id, name, deviceNo, online, runs: { Manual } }) => ({
      name,
      deviceNo,
      network: online ? '在线' : '',
      sn: `SN2409${String(id).padStart(5, '0')}`,
      beginTime: Manual.beginTime,
      remark: Manual.remark,
    })),
  )

  farm.post('/api/towerPro/resetMeasureInfo', ({ world, farmId }) => {
    for (const tower of batchOf(world, farmId)) {
      // Does nothing to a run that has already finished, so its result remains while the tower
      // still leaves the batch.
      endRun(world, tower, 'Manual', 'cancel', '主动取消')
      batches(world).delete(tower)
    }
  })
})
