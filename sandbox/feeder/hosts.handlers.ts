import type { HostKey, HostNaming } from '@/network/http/farm-api/feeder/hosts.types'
import { defineHandlers, refuse } from '../core/handlers'
import { byId, contains, is, pageOfList } from '../core/helpers'
import type { FarmCall } from '../production/farm-state'
import { herdOf } from '../production/herd/index'
import { HOST, hostByNo, hostRecord, hostsOf, type StoredHost } from './hosts'
import { changeHost } from './pushes'

const hostNamed = (call: FarmCall, name: unknown) =>
  hostsOf(call).find(({ hostDeviceAlias }) => hostDeviceAlias === name)

function unbind(call: FarmCall, host: StoredHost) {
  hostsOf(call).splice(hostsOf(call).indexOf(host), 1)
}

export default defineHandlers(({ farm }) => {
  farm.get('/api/feeder_host_device/list', (call) => {
    const { deviceSource, pigHouseId, hostDeviceAlias } = call.query
    const hosts = hostsOf(call).filter(
      (host) =>
        is(host.deviceSource, deviceSource) &&
        is(host.pigHouseId, pigHouseId) &&
        contains(host.hostDeviceAlias, hostDeviceAlias),
    )
    return pageOfList(
      hosts.map((host) => hostRecord(call, host)),
      call.query,
    )
  })

  farm.get('/api/feeder_host_device/get', (call) => {
    const host = hostNamed(call, call.query.hostDeviceAlias)
    return host ? hostRecord(call, host) : null
  })

  farm.post<HostNaming>('/api/feeder_host_device/update_alias', (call) => {
    const { hostDeviceNo, hostDeviceAlias, pigHouseId } = call.body
    const host = hostByNo(call, hostDeviceNo)
    if ((hostNamed(call, hostDeviceAlias) ?? host) !== host) refuse('主机名称已存在')
    const { id } = byId(herdOf(call).houses, pigHouseId, '栋舍不存在')
    // Its feeders cannot go on serving the pens of the house that it leaves.
    if (!is(id, host.pigHouseId)) for (const feeder of host.feeders) feeder.penId = feeder.sowId = undefined
    Object.assign(host, { hostDeviceAlias, pigHouseId: id })
  })

  farm.post<HostKey & { enable: string }>('/api/feeder_host_device/enable_disable', (call) => {
    hostByNo(call, call.body.hostDeviceNo).enable = call.body.enable === 'true'
  })

  farm.post<HostKey>('/api/feeder_host_device/restart', (call) => {
    const host = hostByNo(call, call.body.hostDeviceNo)
    changeHost(call, host, { status: HOST.starting })
    call.world.after(5000, () => changeHost(call, host, { status: HOST.standby }))
  })

  farm.post<{ hostDeviceNos: string }>('/api/feeder_host_device/restart_feeder', (call) => {
    const hosts = call.body.hostDeviceNos.split(',').map((number) => hostByNo(call, number))
    for (const host of hosts) if (host.online) changeHost(call, host, { status: HOST.standby })
  })

  farm.post<HostKey>('/api/feeder_host_device/unbind', (call) =>
    unbind(call, hostByNo(call, call.body.hostDeviceNo)),
  )

  farm.post('/api/feeder_host_device/force_unbind', (call) =>
    unbind(call, hostNamed(call, call.body.hostDeviceAlias) ?? refuse('主机不存在')),
  )
})
