import { defineHandlers, refuse, type Call, type Servers } from '../core/handlers'
import { byId, times } from '../core/helpers'
import type { World } from '../core/world'
import { hostsOf, newFeeder, newHost } from '../feeder/hosts'
import { herdOf } from '../production/herd/index'
import { seedSilo, silos, UNBOUND_SILO } from '../silo/silos'
import { proTowers } from '../tower-pro/towers'
import { seedTower, TASK_TIMES, towers, type StoredTower } from '../tower/towers'
import type { DeviceKind } from './devices'
import { adopt, joinNetwork } from './network'

type Mount = Pick<StoredTower, 'id' | 'farmId' | 'name' | 'deviceNo' | 'online' | 'netMode'>
type Form = Record<string, string | undefined>

interface Family<Row extends Mount> {
  kind: DeviceKind
  noun: string
  checkBindPath: string
  rows(world: World): Row[]
  /** A record that has no device yet. */
  blank(world: World, farmId: number): Row
  /** What else a binding says of the device. */
  fittings?(form: Form): Partial<Row>
}

/** The place of the unbound tower among the seeds. */
const UNBOUND = 7
const blankTower = (world: World, farmId: number): StoredTower => ({
  ...seedTower(world, farmId, UNBOUND, world.nextId()),
  houses: [],
})

function serve<Row extends Mount>(farm: Servers['farm'], family: Family<Row>) {
  const { kind, noun, rows } = family

  farm.post<Form>(`/api/${kind}/chooseNetMode`, ({ world, body: { deviceNo = '', netMode } }) => {
    joinNetwork(world, kind, deviceNo, Number(netMode))
    const mount = rows(world).find((row) => row.deviceNo === deviceNo)
    if (!mount) return
    mount.netMode = Number(netMode)
    // A mounted device has its own simulation, which takes over once it has been heard.
    world.after(5000, () => adopt(world, deviceNo))
  })

  function bind({ world, farmId, body }: Call<Form>) {
    const { deviceNo = '', towerId, towerName } = body
    const all = rows(world)
    if (all.some((row) => row.deviceNo && row.deviceNo === deviceNo)) refuse('设备已被绑定')
    if (all.some((row) => row.farmId === farmId && row.name === towerName)) refuse(`${noun}名称已存在`)
    const mount = towerId
      ? byId(all, towerId, `${noun}不存在`)
      : { ...family.blank(world, farmId), name: towerName || refuse(`请输入${noun}名称`) }
    if (mount.deviceNo) refuse(`${noun}已绑定设备`)
    Object.assign(mount, { deviceNo, online: true, netMode: adopt(world, deviceNo) }, family.fittings?.(body))
    if (!towerId) all.unshift(mount)
    return { id: mount.id, name: mount.name }
  }
  farm.post(`/api/${kind}/bind`, bind)
  farm.post(family.checkBindPath, bind)
}

export default defineHandlers(({ farm }) => {
  serve(farm, {
    kind: 'tower',
    noun: '料塔',
    checkBindPath: '/api/device-check/checkBind',
    rows: towers,
    blank: blankTower,
  })

  serve(farm, {
    kind: 'towerPro',
    noun: '料塔',
    checkBindPath: '/api/towerPro/device-check/checkBind',
    rows: proTowers,
    blank: (world, farmId) => ({ ...blankTower(world, farmId), cover: 0 }),
    fittings: ({ cover }) => ({ cover: Number(cover) }),
  })

  serve(farm, {
    kind: 'granary',
    noun: '筒仓',
    checkBindPath: '/api/granary/device-check/checkBind',
    rows: silos,
    blank: (world, farmId) => seedSilo(world, farmId, UNBOUND_SILO, world.nextId()),
    fittings: ({ hotModule }) => ({ hotModule: Number(hotModule) }),
  })

  farm.get('/api/tower/defaultTimer', () => TASK_TIMES)

  // It answers with the host's serial number.
  farm.post<Form>(
    '/api/feeder_host_device/switch_network',
    ({ world, body: { hostDeviceNo = '', netMode } }) => {
      joinNetwork(world, 'feeder', hostDeviceNo, Number(netMode))
      return `SN${hostDeviceNo.slice(2)}`
    },
  )

  farm.post<Form>('/api/feeder_host_device/bind', (call) => {
    const { hostDeviceNo = '', hostDeviceAlias = '', pigHouseId, deviceSource } = call.body
    const hosts = hostsOf(call)
    if (hosts.some((host) => host.hostDeviceNo === hostDeviceNo)) refuse('设备已被绑定')
    if (hosts.some((host) => host.hostDeviceAlias === hostDeviceAlias)) refuse('主机名称已存在')
    hosts.push(
      newHost({
        hostDeviceNo,
        hostDeviceAlias,
        pigHouseId: byId(herdOf(call).houses, pigHouseId, '栋舍不存在').id,
        deviceSource: Number(deviceSource),
        networkMode: adopt(call.world, hostDeviceNo),
        feeders: times(4, () => newFeeder(call.world.nextId())),
      }),
    )
  })
})
