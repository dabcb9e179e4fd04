/*
 * Lets the app look up, sound, reboot and unbind a silo's radar, and start, follow and stop its
 * two kinds of run. The handlers find the silo by device number or by id and leave changes of run
 * and connection to the radar functions. Requests that need the radar to respond are refused while
 * it is offline.
 */
import { sameId } from '@/common/values'
import { defineHandlers, refuse } from '../core/handlers'
import type { World } from '../core/world'
import { isUnderWay } from '../tower/towers'
import { stopsCheck } from '../tools/bench'
import { endRun, setOnline, signalOf, startRun } from './radar'
import { siloByDevice, siloById, siloRecord } from './silos'

/**
 * Sent only with the refusal for a silo that has no radar; the other refusals here pass no code.
 */
const NOT_BOUND = 1000

function reachable(world: World, deviceNo: unknown) {
  const silo = siloByDevice(world, deviceNo)
  return silo.online ? silo : refuse('设备已离线')
}

/**
 * Each row gives one mode its three paths. The mode must be a key of the silo's runs, as it picks
 * the run to read or start.
 */
const RUNS = [
  { mode: 'Manual', info: 'info', start: 'start', stop: 'stop' },
  { mode: 'Init', info: 'info/average', start: 'init/average', stop: 'stop/average' },
] as const

export default defineHandlers(({ farm }) => {
  farm.get('/api/granary/device/detail', ({ world, query }) => {
    const silo = siloByDevice(world, query.deviceNo)
    const { deviceNo, online } = silo
    return {
      name: `筒仓雷达-${deviceNo.slice(-4)}`,
      deviceNo,
      status: online ? '在线' : '离线',
      networkStatusValue: online ? signalOf(silo) : null,
      versionCode: 3106,
      ipcVersion: 'IPC-1.4.2',
      version: 'V3.1.6',
      iccid: silo.netMode === 1 ? `898604B2203${deviceNo.slice(-8)}1` : null,
    }
  })

  farm.post('/api/granary/findDeviceBySound', ({ world, body }) =>
    world.log(`The radar of ${reachable(world, body.deviceNo).name} is beeping`),
  )

  farm.post('/api/granary/reboot', ({ world, body }) => {
    const silo = reachable(world, body.deviceNo)
    // Going offline ends a run under way as an exception, so a reboot doesn't resume it.
    setOnline(world, silo, false)
    world.after(6000, () => setOnline(world, silo, true))
  })

  farm.post('/api/granary/unbind', ({ world, body }) => {
    const silo = siloById(world, body.towerId)
    // Must come before the number is cleared, since the messages about the ended run and the lost
    // connection are addressed by it.
    setOnline(world, silo, false)
    silo.deviceNo = ''
  })

  for (const { mode, info, start, stop } of RUNS) {
    farm.post(`/api/granary/measure/${info}`, ({ world, body }) => {
      const silo = siloById(world, body.towerId)
      if (!silo.deviceNo) refuse('该筒仓未绑定设备', NOT_BOUND)
      const { density, init, initVolume } = siloRecord(world, silo)
      // The slip is that of the newest measurement, and null if there is none or its slip is not
      // entered yet.
      return { ...silo.runs[mode], density, init, initVolume, bdWeight: silo.history[0]?.slip ?? null }
    })

    // The plain lookup is enough here, as startRun itself refuses an offline radar.
    farm.post(`/api/granary/measure/${start}`, ({ world, body }) =>
      startRun(world, siloByDevice(world, body.deviceNo), mode),
    )

    farm.post(`/api/granary/measure/${stop}`, ({ world, body }) => {
      // When stopsCheck reports that it took the request, no silo is looked up and no run is
      // ended.
      if (stopsCheck(world, body)) return
      const silo = reachable(world, body.deviceNo)
      // Comparing task numbers keeps a late stop for an earlier run from cancelling the one now
      // under way.
      if (!isUnderWay(silo.runs[mode]) || !sameId(silo.runs[mode].taskNo, body.taskNo)) refuse('该任务已结束')
      endRun(world, silo, 'cancel', '主动取消')
    })
  }
})
