/*
 * Serves the devices of the lidded towers: their details, reboot and unbinding, the measuring
 * runs, and the commands to the lids. Handlers find the tower by device number or tower id, turn
 * away requests that its state does not allow, and pass the run or lid command on to the device
 * module. The routes for stopping a run and moving a single lid look at the factory bench first,
 * because devices under test use the same calls.
 */
import { sameId } from '@/common/values'
import type { LidCommand } from '@/network/http/farm-api/tower-pro/towers.types'
import { directory } from '../accounts/directory'
import { defineHandlers, refuse, type Call } from '../core/handlers'
import { byId, is, isBetween, pageOfList } from '../core/helpers'
import { onBench, stopsCheck } from '../tools/bench'
import { setOnline, vitalsOf } from '../tower/radar'
import { commandLid, dropOut, endRun, hindrance, keepReporting, runUnderWay, startRun } from './device'
import { BEFORE_OPENING, lidOf, proTowerByDevice, proTowerById, proTowerRecord, proTowersOf } from './towers'

function reachable({ world, body }: Call<{ deviceNo?: unknown }>) {
  const tower = proTowerByDevice(world, body.deviceNo)
  return tower.online ? tower : refuse('设备已离线')
}

function runInfo({ world, body: { towerId, mode } }: Call) {
  const tower = proTowerById(world, towerId)
  keepReporting(world, tower)
  const { density, init, initVolume, network } = proTowerRecord(world, tower)
  const { lidRun, runs } = tower
  const { Init, Manual } = runs
  const current = runUnderWay(tower)
  // The times are compared as text, and a missing one counts as ''. A tower without a lid run
  // therefore falls back on its manual run.
  const isLidRunLatest = (lidRun?.beginTime ?? '') > (Manual.beginTime ?? '')
  const latest = mode === 'AddBefore' || mode === 'AddAfter' || (!mode && isLidRunLatest) ? lidRun : Manual
  // Asking for Init gives the calibration in any case. Otherwise a run under way wins over
  // finished ones, unless it is the calibration, and with none the choice above applies. If that
  // is a lid run that never took place, the answer holds just the four tower figures.
  const run = mode === 'Init' ? Init : current && current !== Init ? current : latest
  return { ...run, density, init, initVolume, network }
}

function stopRun(call: Call) {
  // This returns false only when the device has no check on the bench, and the call then goes on
  // to the farm's towers.
  if (stopsCheck(call.world, call.body)) return
  const tower = reachable(call)
  // The task number must be that of the current run, so a late request cannot end a run that was
  // started afterwards.
  if (!sameId(runUnderWay(tower)?.taskNo, call.body.taskNo)) refuse('该任务已结束')
  endRun(call.world, tower, 'cancel', '主动取消')
}

/**
 * Maps each start path to the mode that startRun receives.
 */
const STARTS = {
  'measure/start': '手动',
  'measure/init/average': '校准',
  'measureBeforeOpenCover/start': BEFORE_OPENING,
}

export default defineHandlers(({ farm }) => {
  farm.get('/api/towerPro/device/detail', ({ world, query }) => {
    const tower = proTowerByDevice(world, query.deviceNo)
    const { deviceNo, online } = tower
    return {
      deviceNo,
      name: `料塔pro雷达-${deviceNo.slice(-4)}`,
      status: online ? '在线' : '离线',
      networkStatusValue: online ? vitalsOf(tower).network : null,
      versionCode: 3107,
      ipcVersion: 'IPC-1.4.2',
      version: 'V3.1.7',
      iccid: `898604B2203${deviceNo.slice(-8)}5`,
    }
  })

  farm.post('/api/towerPro/findDeviceBySound', (call) =>
    call.world.log(`The radar of ${reachable(call).name} is beeping`),
  )

  farm.post('/api/towerPro/reboot', (call) => {
    // The online test comes before the device is dropped, so an offline tower is refused and no
    // return is scheduled for it.
    const [{ world }, tower] = [call, reachable(call)]
    dropOut(world, tower)
    world.after(6000, () => setOnline(world, tower, true))
  })

  farm.post('/api/towerPro/unbind', ({ world, body }) => {
    // The tower is found by its id and not tested for being online, so an offline device can be
    // unbound as well.
    const tower = proTowerById(world, body.towerId)
    dropOut(world, tower)
    tower.deviceNo = ''
  })

  for (const [path, mode] of Object.entries(STARTS))
    farm.post(`/api/towerPro/${path}`, (call) => startRun(call.world, reachable(call), mode))
  farm.post('/api/towerPro/measure/info', runInfo)
  farm.post('/api/towerPro/measure/info/average', runInfo)
  farm.post('/api/towerPro/measure/stop', stopRun)
  farm.post('/api/towerPro/measure/stop/average', stopRun)

  farm.post('/api/towerPro/startAll', ({ world, farmId }) => {
    const all = proTowersOf(world, farmId)
    // The runs start while the failures are being collected, so a hindered tower does not hold up
    // the others. With five towers and two hindered, three are started and two reported.
    const failMessage = all.flatMap((tower) => {
      const failReason = hindrance(tower)
      if (!failReason) startRun(world, tower, '手动')
      return failReason ? { failDevice: tower.name, failReason } : []
    })
    return { totalStarted: all.length - failMessage.length, failCount: failMessage.length, failMessage }
  })

  farm.get('/api/user/farm/:id', ({ world, params }) => {
    const { longitude, latitude, distance, scopeLimit } = byId(
      directory(world).farms,
      params.id,
      '场地不存在',
    )
    return { longitude, latitude, distance, scopeLimit }
  })

  // A device on the bench is answered with null and gets no lid command. Any other must be online.
  farm.post<{ deviceNo: string; status: LidCommand }>('/api/towerPro/closeOrOpenCover', (call) =>
    onBench(call.world, call.body.deviceNo)
      ? null
      : commandLid(call.world, reachable(call), call.body.status),
  )

  // Lists only towers that have a cover, are free of hindrances and whose lid is in the state
  // asked for.
  farm.post('/api/towerPro/listByCoverStatus', ({ world, farmId, body }) =>
    proTowersOf(world, farmId)
      .filter((tower) => tower.cover && !hindrance(tower) && lidOf(tower) === body.status)
      .map((tower) => proTowerRecord(world, tower)),
  )

  farm.post<{ deviceNos: string; status: LidCommand }>(
    '/api/towerPro/batchCloseOrOpenCover',
    ({ world, body }) => {
      const towers = body.deviceNos.split(',').map((deviceNo) => proTowerByDevice(world, deviceNo))
      // Unlike startAll, one hindered tower refuses the whole batch. The search runs before the
      // first command, so no lid has moved by then.
      const hindered = towers.find(hindrance)
      if (hindered) refuse(`${hindered.name}：${hindrance(hindered)}`)
      for (const tower of towers) commandLid(world, tower, body.status)
    },
  )

  farm.get('/api/towerPro/cover-page', ({ world, query }) => {
    // A tower without recorded operations gives an empty page.
    const { operations = [] } = proTowerById(world, query.towerId)
    const found = operations.filter(
      ({ createTime, operate, success }) =>
        is(operate, query.operate) &&
        is(success, query.success) &&
        isBetween(createTime ?? '', query.startTime, query.endTime),
    )
    return pageOfList(found, query)
  })
})
