/*
 * Serves the quality checks and ageing tests of the factory's devices, with the same set of routes
 * registered for each device kind. A request names a test record by id, find leads from it to the
 * device in the shared bench state, and the handler changes that device in place. A device is in a
 * list exactly while its check or aging field is set, so moving it between lists means setting or
 * clearing these fields. A first check that passes opens an ageing test, and a device sent back
 * from ageing gets a fresh check marked as a repeat.
 */
import { sameId, type Id } from '@/common/values'
import { defineHandlers, refuse, type Servers } from '../core/handlers'
import { is, isBetween, now, pageOfList, pageOfRows, slicePage } from '../core/helpers'
import type { World } from '../core/world'
import {
  bench,
  conditionOf,
  endAging,
  KINDS,
  newAging,
  newCheck,
  PASS,
  startAging,
  startCheck,
  type BenchDevice,
  type Kind,
} from './bench'
import { defaultPrinterOf } from './printers'

type Form = Record<string, string | undefined>
type Test = 'check' | 'aging'

const rootOf = (kind: Kind) => (kind === 'tower' ? '/api' : `/api/${kind}`)
const devicesOf = (world: World, kind: Kind) => bench(world).filter((device) => device.kind === kind)

/**
 * The id belongs to the test record, not to the device, so it stops working once the device leaves
 * that list. Refusing again on the test itself lets callers use it without checking for undefined.
 */
function find<Name extends Test>(world: World, kind: Kind, name: Name, id: unknown) {
  const device = devicesOf(world, kind).find((each) => sameId(each[name]?.id, id)) ?? refuse('检测记录不存在')
  return { device, test: device[name] ?? refuse('检测记录不存在') }
}

/**
 * The deviceStatus field holds the whole condition object, with network state, temperature and
 * fault, and not a single word.
 */
function identityOf(device: BenchDevice) {
  const { towerId, deviceNum, sn } = device
  return { towerId, deviceNum, sn, deviceStatus: conditionOf(device) }
}

function serveQuality(farm: Servers['farm'], kind: Kind) {
  const path = `${rootOf(kind)}/device-check`

  farm.get(`${path}/list`, ({ world, query }) => {
    const rows = devicesOf(world, kind).flatMap((device) =>
      device.check ? { ...device.check, ...identityOf(device) } : [],
    )
    return slicePage(rows, query).rows
  })

  farm.post<Id[]>(`${path}/batchStart`, ({ world, body }) => {
    // Each id is resolved and each device tested for being online before the first check starts,
    // so a refusal leaves none of them started.
    const devices = body.map((id) => find(world, kind, 'check', id).device)
    if (devices.some(({ online }) => !online)) refuse('设备已离线')
    for (const device of devices) startCheck(world, device)
  })

  farm.post<Form>(`${path}/handle`, (call) => {
    const { world, body } = call
    const { device, test } = find(world, kind, 'check', body.id)
    const passes = body.pass === 'true'
    // Only a pass needs a label. The printer is looked up before anything changes, so a missing
    // default refuses the call with the record untouched.
    const printer = passes && (defaultPrinterOf(call) ?? refuse('请先设置默认打印机'))
    const verdict = { pass: passes ? PASS.passed : PASS.failed, handle: 1, remark: body.remark }
    Object.assign(test, verdict)
    // The history is kept newest first. A finished measurement has already added its own entry, so
    // the verdict given by hand comes as a second one.
    device.pastChecks.unshift({
      ...verdict,
      rightPercent: test.rightPercent,
      sn: device.sn,
      createTime: now(),
    })
    // A passed first check keeps an ageing record that exists or opens a new one. A failure, or a
    // pass in a repeat check, clears it, so a device is not aged again after its repeat. The check
    // itself stays listed until goOut or the start of ageing removes it.
    device.aging = passes && !test.again ? (device.aging ?? newAging(world)) : undefined
    if (printer) world.log(`${printer.printerName} prints the label ${device.sn}`)
  })

  farm.post<Form>(`${path}/goOut`, ({ world, body }) => {
    find(world, kind, 'check', body.id).device.check = undefined
  })

  farm.post<Form>(`${path}/history`, ({ world, body }) => {
    // Rows are grouped by device, and a device without a check in the period is left out. A check
    // without a time is compared as ''.
    const rows = devicesOf(world, kind).flatMap(({ deviceNum, pastChecks }) => {
      const checks = pastChecks.filter(({ createTime }) =>
        isBetween(createTime ?? '', body.startTime, body.endTime),
      )
      return checks.length ? { deviceNum, deviceQualityCheck: checks } : []
    })
    return pageOfList(rows, body)
  })
}

function serveAging(farm: Servers['farm'], kind: Kind) {
  const path = `${rootOf(kind)}/device-aging`

  farm.get(`${path}/listAging`, ({ world, query }) => {
    const rows = devicesOf(world, kind).flatMap((device) => {
      const { aging } = device
      // Ended tests share one filter value: a failed one (0) is found under 3 like a cancelled
      // one, yet its row still reports "0".
      if (!aging || !is(aging.pass < 0 ? aging.pass : PASS.cancelled, query.pass)) return []
      return { ...aging, ...identityOf(device), pass: String(aging.pass), anomalies: undefined }
    })
    return pageOfList(rows, query)
  })

  farm.get(`${path}/${kind === 'towerPro' ? 'historyAgingTwo' : 'listAgingTwo'}`, ({ world, query }) =>
    pageOfRows(find(world, kind, 'aging', query.id).test.anomalies, query),
  )

  farm.post<Form>(`${path}/batchStartAging`, ({ world, body: { duration, ids } }) => {
    // Written as a negated comparison so that a missing or non-numeric duration, which becomes
    // NaN, is refused too.
    if (!(Number(duration) > 0)) refuse('检测时长不正确')
    // Without ids the call covers all devices of the kind. Those that are offline or not waiting
    // are then passed over silently, and only an empty remainder is refused.
    const named = ids?.split(',').map((id) => find(world, kind, 'aging', id).device) ?? devicesOf(world, kind)
    const waiting = named.filter(({ aging, online }) => online && aging?.pass === PASS.waiting)
    if (!waiting.length) refuse('没有可启动的设备')
    for (const device of waiting) startAging(world, device, Number(duration))
  })

  // Without an id this goes over all devices of the kind, which works because endAging ignores
  // tests that are not running.
  farm.post<Form>(`${path}/stop`, ({ world, body: { agingId } }) =>
    (agingId ? [find(world, kind, 'aging', agingId).device] : devicesOf(world, kind)).forEach(endAging),
  )

  farm.post<Form>(`${path}/handleAging`, ({ world, body }) => {
    const { device, test } = find(world, kind, 'aging', body.id)
    // A pass takes the device off the ageing list, while a failure keeps it there. A stopped test
    // is the same object in pastAgings, so the failed verdict shows in the history as well.
    if (body.pass === 'true') device.aging = undefined
    else Object.assign(test, { pass: PASS.failed, remark: body.remark })
  })

  farm.post<Form>(`${path}/handleAgingAgain`, ({ world, body }) => {
    // The id in this request is the towerId, unlike in the other ageing routes.
    const device = devicesOf(world, kind).find(({ towerId }) => towerId === body.id) ?? refuse('设备不存在')
    Object.assign(device, { aging: undefined, check: newCheck(world, 1) })
  })

  farm.post<Form>(`${path}/historyAging`, ({ world, body }) => {
    // The period filters the ageing tests only; each row carries all past checks of its device.
    const rows = devicesOf(world, kind).flatMap(({ sn, pastAgings, pastChecks }) =>
      pastAgings
        .filter(({ startTime }) => isBetween(startTime ?? '', body.startTime, body.endTime))
        .map((aging) => ({ ...aging, sn, deviceQualityCheck: pastChecks, anomalies: undefined })),
    )
    return pageOfList(rows, body)
  })
}

export default defineHandlers(({ farm }) => {
  for (const kind of KINDS) {
    serveQuality(farm, kind)
    serveAging(farm, kind)
  }
})
