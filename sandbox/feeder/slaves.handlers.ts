import type { Clearing, HostKey } from '@/network/http/farm-api/feeder/hosts.types'
import { defineHandlers, refuse, type Call } from '../core/handlers'
import { byId, contains, cycle, is, minutesAgo, now, pageOfList } from '../core/helpers'
import { defineFarmState } from '../production/farm-state'
import { feederByNo, feederRecord, feedersOf, hostByNo, hostsOf, phaseOf, sowOf, WORK } from './hosts'
import { changeFeeder, work } from './pushes'

const CALIBRATION = { running: 1, succeeded: 3 }
const TASK = { notReceived: 1, received: 2, failed: 3, done: 4 }

const clearings = defineFarmState((_herd, call): (Clearing & HostKey)[] =>
  hostsOf(call).flatMap(({ hostDeviceNo, feeders }) =>
    [1500, 5900].map((minutes, run) => ({
      hostDeviceNo,
      executeTime: minutesAgo(minutes),
      details: feeders
        .slice(run, 3)
        .map(({ deviceNo }, index) => ({ deviceNo, taskStatus: index === 2 ? TASK.failed : TASK.done })),
    })),
  ),
)

/** The hosts whose alerts have been read. */
const readAlerts = defineFarmState(() => new Set<unknown>())

/** The feeders of the host that a query names, under its searches. */
const asked = (call: Call) =>
  hostByNo(call, call.query.hostDeviceNo)
    .feeders.map((feeder) => ({ feeder, record: feederRecord(call, feeder) }))
    .filter(
      ({ record }) =>
        contains(record.position, call.query.position) && contains(record.deviceNo, call.query.deviceNo),
    )

const alerts = (call: Call) =>
  asked(call)
    .filter(({ feeder }) => feeder.sowId && feeder.feed * 1000 < Number(feeder.alertFeedAmount))
    .map(({ feeder, record: { position, earNumber } }, index) => ({
      position,
      earNumber,
      alertFeedAmount: feeder.alertFeedAmount,
      yesterdayFeedAmount: cycle([1650, 2100, 900], index),
    }))

export default defineHandlers(({ farm }) => {
  farm.get('/api/feeder_v1/list', (call) =>
    pageOfList(
      asked(call).map(({ record }) => record),
      call.query,
    ),
  )

  farm.post('/api/feeder_v1/enable_disable', (call) => {
    byId(feedersOf(call), call.body.deviceId, '饲喂器不存在').enable = call.body.enable === 'true'
  })

  farm.post('/api/feeder_v1/calibration', (call) => {
    const feeder = feederByNo(call, call.body.deviceNo)
    if (!feeder.online) refuse('饲喂器已离线')
    changeFeeder(call, feeder, { calibrationStatus: CALIBRATION.running })
    if (call.world.lively)
      call.world.after(6000, () => changeFeeder(call, feeder, { calibrationStatus: CALIBRATION.succeeded }))
    return '校准指令已下发'
  })

  farm.get('/api/feeder_alerts_v1/list', (call) => pageOfList(alerts(call), call.query))
  farm.get('/api/feeder_alerts_v1/count', (call) =>
    readAlerts(call).has(call.query.hostDeviceNo) ? 0 : alerts(call).length,
  )
  farm.get('/api/feeder_alerts_v1/update', (call) => void readAlerts(call).add(call.query.hostDeviceNo))

  farm.get('/api/feeder_v1/clear_device', (call) =>
    pageOfList(
      asked(call).flatMap(({ record }) => (record.bind ? [record] : [])),
      call.query,
    ),
  )

  farm.post<HostKey & { deviceNos: string[] }>('/api/feeder_v1/batch_clean_feed', (call) => {
    const details = call.body.deviceNos.map((deviceNo) => {
      const feeder = feederByNo(call, deviceNo)
      const task = { deviceNo, taskStatus: feeder.online ? TASK.received : TASK.notReceived }
      if (feeder.online)
        work(call, feeder, WORK.clearing, () => {
          task.taskStatus = TASK.done
          return { residualWeight: 0 }
        })
      return task
    })
    clearings(call).unshift({ hostDeviceNo: call.body.hostDeviceNo, executeTime: now(), details })
  })

  farm.get('/api/feeder_clear_detail_v1/list_date', (call) =>
    pageOfList(
      clearings(call).filter(({ hostDeviceNo }) => hostDeviceNo === call.query.hostDeviceNo),
      call.query,
    ),
  )

  farm.get('/api/feeder_v1/unbind_pig_list', (call) =>
    asked(call).flatMap(({ record }) => (record.earNumber ? [record] : [])),
  )

  farm.post<{ deviceNos: string }>('/api/house/batch_unbind_pig', (call) => {
    for (const deviceNo of call.body.deviceNos.split(',')) feederByNo(call, deviceNo).sowId = undefined
  })

  farm.get('/api/feeder_v1/strategy_device_list', (call) => {
    const rows = asked(call).flatMap(({ feeder, record }) => {
      const sow = sowOf(call, feeder)
      return sow ? [{ ...record, pigStatus: phaseOf(sow), feedStrategy: feeder.feedStrategy }] : []
    })
    return pageOfList(
      rows.filter(({ pigStatus }) => is(pigStatus, call.query.pigStatus)),
      call.query,
    )
  })

  farm.get('/api/feeder_v1/choose_strategy_device', (call) => {
    const { deviceNos = '', feedStrategy = '' } = call.query
    for (const deviceNo of deviceNos.split(',')) feederByNo(call, deviceNo).feedStrategy = feedStrategy
  })
})
