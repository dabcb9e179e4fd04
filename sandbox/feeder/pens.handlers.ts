// Binding a feeder to a pen, and a sow to the feeder.
import type { FeederFieldDetail, FirmSow, PenBinding } from '@/network/http/farm-api/feeder/hosts.types'
import { defineHandlers, refuse } from '../core/handlers'
import { byId, contains, isAmong, pageOfList } from '../core/helpers'
import type { FarmCall } from '../production/farm-state'
import { herdOf } from '../production/herd/index'
import { STATUS, type Pig } from '../production/herd/model'
import { daysSince, describePig, presentPigs } from '../production/herd/views'
import { feederByNo, feedersOf, phaseOf, sowOf, type StoredFeeder } from './hosts'
import { usageOf } from './usage'

const feederById = (call: FarmCall, id: unknown) => byId(feedersOf(call), id, '饲喂器不存在')

function farrowingData(sow: Pig) {
  const { matingDate, statusTime, parity } = sow.state
  const mated = matingDate ?? statusTime
  const stage = daysSince(phaseOf(sow) ? statusTime : mated)
  return { earNumber: sow.earNumber, backFat: 3, parity, pigStatus: phaseOf(sow), stage, statusTime: mated }
}

function bindSow(call: FarmCall, feeder: StoredFeeder, pigId: unknown) {
  const { id } = byId(herdOf(call).pigs, pigId, '猪只不存在')
  if (feedersOf(call).some((other) => other !== feeder && other.sowId === id))
    refuse('该猪只已绑定其他饲喂器')
  feeder.sowId = id
}

export default defineHandlers(({ farm }) => {
  farm.post<PenBinding>('/api/feeder_v1/bind_column', (call) => {
    const feeder = feederById(call, call.body.deviceId)
    const { id } = byId(herdOf(call).pens, call.body.columnId, '栏位不存在')
    if (feedersOf(call).some(({ penId }) => penId === id)) refuse('该栏位已绑定饲喂器')
    if (call.body.pigId) bindSow(call, feeder, call.body.pigId)
    feeder.penId = id
  })

  farm.post('/api/feeder_v1/unbind_column', (call) => {
    const feeder = feederById(call, call.body.deviceId)
    feeder.penId = feeder.sowId = undefined
  })

  farm.get('/api/feeder_v1/detail', (call): FeederFieldDetail => {
    const feeder = feederById(call, call.query.deviceId)
    const { deviceNo, singleSheetFeedWeight = null, residualWeight, alertFeedAmount = null } = feeder
    const sow = sowOf(call, feeder)
    return {
      deviceNo,
      singleSheetFeedWeight,
      residualWeight,
      alertFeedAmount,
      pigBreedId: sow?.id ?? null,
      ...(sow && farrowingData(sow)),
      ...usageOf([feeder]),
    }
  })

  farm.post<FeederFieldDetail>('/api/feeder_v1/add_detail', (call) => {
    const feeder = feederByNo(call, call.body.deviceNo)
    bindSow(call, feeder, call.body.pigBreedId)
    feeder.singleSheetFeedWeight = Number(call.body.singleSheetFeedWeight)
    feeder.alertFeedAmount = Number(call.body.alertFeedAmount) || undefined
    const { targetFeed, targetWater } = call.body
    feeder.target = targetFeed ? { feed: Number(targetFeed), water: Number(targetWater) } : undefined
  })

  farm.post('/api/house/unbind_pig', (call) => {
    feederById(call, call.body.deviceId).sowId = undefined
  })

  farm.get('/api/pig-breeding/list', (call) => {
    const pigs = presentPigs(herdOf(call)).filter(
      ({ earNumber, state }) =>
        contains(earNumber, call.query.earNumber) && isAmong(state.pigStatus, call.query.pigStatus),
    )
    return pageOfList(
      pigs.map((pig) => describePig(herdOf(call), pig)),
      call.query,
    )
  })

  farm.get('/api/pig/birthing/chosePig', (call) =>
    presentPigs(herdOf(call))
      .filter(({ state }) => [STATUS.pregnant, STATUS.nursing].includes(state.pigStatus))
      .map((sow): FirmSow => ({
        id: sow.id,
        individualNumber: `FZ${sow.earNumber.slice(1)}`,
        earNumber: sow.earNumber,
        parity: sow.state.parity,
        ...(phaseOf(sow) ? { status: '哺乳', statusId: '502980' } : { status: '怀孕', statusId: '502979' }),
      }))
      .filter(({ individualNumber }) => contains(individualNumber, call.query.keyword)),
  )

  farm.get('/api/pig-breeding/parturition/:id', (call) => {
    const sow = byId(herdOf(call).pigs, call.params.id, '猪只不存在')
    return { id: sow.id, ...farrowingData(sow) }
  })
})
