/*
 * Answers the workbench requests of the sandbox for each device family. Faults and exceptions are
 * not stored: each call works them out from the bound devices on the caller's farms, adds a text,
 * filters them and cuts out a page. The fault endpoint serves all families and picks one by
 * deviceType, while the others are registered once per family.
 */
import type {
  DeviceOverview,
  FaultWarning,
  MeasurementException,
} from '@/network/http/farm-api/tower/workbench.types'
import { directory } from '../accounts/directory'
import { defineHandlers, refuse, type Call } from '../core/handlers'
import { contains, cycle, daysAgo, isBetween, minutesAgo, now, pageOfList, times } from '../core/helpers'
import { totalsOf } from './towers'
import { FAMILIES, type Family, type WorkbenchDevice } from './workbench-families'

const FAULTS = ['雷达通信超时', '电控箱温度过高', '电机堵转，请检查转轴', '供电电压过低', '设备离线超过2小时']
const EXCEPTIONS = ['测量超时', '粉尘过大，点云数据不足', '测量中设备掉线', '测量结果超出校准容积']

/** The caller's farms, each with its devices of that family. */
const farmsOf = ({ world, account }: Call, family: Family) =>
  directory(world)
    .farms.filter(({ id }) => account.farmIds.includes(id))
    .map((farm) => ({ farm, devices: family.devicesOf(world, farm.id) }))

/** Something that befell a bound device, every so many minutes back from now. */
function incidents(call: Call, family: Family, count: number, minutesApart: number) {
  const bound = farmsOf(call, family).flatMap(({ farm, devices }) =>
    devices
      .filter(({ deviceNo }) => deviceNo)
      .map(({ name, deviceNo }) => ({ name, deviceNo, farmName: farm.name })),
  )
  // Without a bound device the count becomes 0, so nothing is picked from an empty list. Times run
  // backwards from 25 minutes ago: with 517 minutes between them, index 2 lies 25 + 2 × 517 = 1059
  // minutes back.
  return times(bound.length && count, (index) => ({
    ...cycle(bound, index * 5),
    time: minutesAgo(25 + index * minutesApart),
  }))
}

function overview(call: Call, family: Family): DeviceOverview {
  const farms = farmsOf(call, family)
  const all = farms.flatMap(({ devices }) => devices)
  const online = (devices: WorkbenchDevice[]) => devices.filter((device) => device.online).length
  // A device without a number counts as unbound and not as offline. Of 10 devices with 6 online
  // and 1 unbound, 3 are offline. This relies on no unbound device being online, or it would be
  // subtracted twice.
  const noBondCount = all.filter(({ deviceNo }) => !deviceNo).length
  return {
    time: now().replace(' ', 'T'),
    sumCount: all.length,
    onCount: online(all),
    offCount: all.length - online(all) - noBondCount,
    noBondCount,
    farmDetailList: farms.map(({ farm, devices }) => ({
      farmId: farm.id,
      farmName: farm.name,
      onFarmCount: online(devices),
      sumFarmCount: devices.length,
      expend: totalsOf(devices.flatMap(({ history }) => history).filter(({ time }) => time >= daysAgo(1)))
        .used,
    })),
  }
}

export default defineHandlers(({ farm }) => {
  farm.post('/api/deviceErrorMsg/page', (call) => {
    const { deviceType, name, startTime, endTime } = call.body
    const family = FAMILIES.find((candidate) => candidate.deviceType === deviceType) ?? refuse('设备类型错误')
    // Texts are dealt out by index before the filter runs, so a narrower search leaves each fault
    // with the same message.
    const found = incidents(call, family, 46, 517)
      .map(({ farmName, time, ...device }, index): FaultWarning => ({
        ...device,
        pigFarmName: farmName,
        createTime: time,
        msg: cycle(FAULTS, index),
      }))
      .filter((fault) => contains(fault.name, name) && isBetween(fault.createTime, startTime, endTime))
    return pageOfList(found, call.body)
  })

  for (const family of FAMILIES) {
    farm.get(`/api/${family.key}/config/view`, (call) => overview(call, family))

    farm.get(`/api/${family.key}/config/exception`, (call) => {
      // The device's name goes out as towerName in every family, silos included.
      const found = incidents(call, family, 24, 1187)
        .map(({ name, ...incident }, index): MeasurementException => ({
          ...incident,
          towerName: name,
          exception: cycle(EXCEPTIONS, index),
        }))
        .filter(({ time }) => isBetween(time, call.query.startTime, call.query.endTime))
      return pageOfList(found, call.query)
    })

    // Looks only at the farm of the call, not at all farms of the account, and keeps no record of
    // the request.
    farm.post(family.afterSalesPath, ({ world, farmId, body }) => {
      if (!family.devicesOf(world, farmId).some(({ deviceNo }) => deviceNo === body.deviceNo))
        refuse('设备不存在')
    })
  }
})
