import { sameId, type Id } from '@/common/values'
import type * as Api from '@/network/http/farm-api/feeder/strategies.types'
import { defineHandlers, refuse } from '../core/handlers'
import { byId, pageOfRows, removeById } from '../core/helpers'
import { defineFarmState, type FarmCall } from '../production/farm-state'

const TYPE = { prenatal: 2, freeEating: 4 }

const ONE_AMOUNT = [
  { desc: '少量', feedWeight: 2500 },
  { desc: '标准', feedWeight: 3000 },
  { desc: '加量', feedWeight: 3500 },
]
const BY_GRADE = [3600, 3600, 3000, 3000, 2400].map((feedWeight, index) => ({
  backFat: index + 1,
  feedWeight,
  ratio: index < 4 ? 1.5 : 0,
}))
const TEMPLATES: Api.PrenatalTemplate[] = [
  { name: '系统统一饲喂', strategyMode: 0, detail: ONE_AMOUNT },
  { name: '按体况饲喂', strategyMode: 1, detail: BY_GRADE },
]

const twiceDaily = (id: number): Api.PrenatalTimer[] => [
  { id, timers: '07:00', timersEnd: '08:00', feedPercentage: 60, enable: true, type: 1 },
  { id: id + 1, timers: '16:00', timersEnd: '17:00', feedPercentage: 40, enable: true, type: 1 },
]

const freeWindow = (id: number, startTimePoint: string, endTimePoint: string): Api.FreeWindow => ({
  id,
  startTimePoint,
  endTimePoint,
  freedomFeedDetail: [1, 2, 3, 999].map((count, index) => ({
    id: id * 10 + index,
    count,
    feedThreshold: 2500,
    feedWeight: index ? 800 - index * 150 : 150,
    feedWater: index && 900 - index * 100,
  })),
})

const ageStages = (grams: number): Api.AgeStage[] =>
  [
    { stageStart: 1, stageEnd: 7, feedWeight: grams },
    { stageStart: 8, stageEnd: null, feedWeight: grams * 2 },
  ].map((stage) => ({
    ...stage,
    times: [
      { startTimePoint: '06:30', endTimePoint: '08:00', feedWeightRatio: 55, ratio: 1.5 },
      { startTimePoint: '16:30', endTimePoint: '18:00', feedWeightRatio: 45, ratio: null },
    ],
  }))

interface Strategies {
  prenatal: Api.PrenatalStrategy[]
  freeEating: Api.FreeEatingForm[]
  byAge: (Api.AgeForm & { id: Id })[]
}

export const strategiesOf = defineFarmState((): Strategies => ({
  prenatal: [
    { id: 1, name: '按体况饲喂', strategyMode: 1, enable: true, detail: BY_GRADE, timers: twiceDaily(11) },
    // Its amount is none of the template's.
    {
      id: 2,
      name: '系统统一饲喂',
      strategyMode: 0,
      enable: false,
      detail: [{ feedWeight: 2750 }],
      timers: twiceDaily(13),
    },
  ],
  freeEating: [
    {
      id: 3,
      name: '哺乳期自由采食',
      enable: true,
      detail: [
        {
          stageStart: 1,
          stageEnd: 7,
          times: [freeWindow(1, '06:00', '09:00'), freeWindow(2, '15:00', '18:00')],
        },
        { stageStart: 8, stageEnd: null, times: [freeWindow(3, '05:30', '10:00')] },
      ],
    },
  ],
  byAge: [
    { id: 4, startParity: 1, endParity: 1, parityType: 1, enable: true, detail: ageStages(2800) },
    { id: 5, startParity: 7, endParity: null, parityType: 2, enable: true, detail: ageStages(3400) },
    { id: 6, startParity: 2, endParity: 2, parityType: 0, enable: false, detail: ageStages(3100) },
  ],
}))

const parityDetail = ({ parityType, startParity, endParity }: Api.Parities) =>
  [`${startParity}-${endParity}胎`, '1胎猪', '高胎猪'][Number(parityType)]

/** An entry with nothing but an id is a deleted time. */
const storedPrenatal = ({ world }: FarmCall, { timers, ...form }: Api.PrenatalForm) => ({
  ...form,
  timers: timers.flatMap((timer) => ('timers' in timer ? { ...timer, id: timer.id || world.nextId() } : [])),
})

export default defineHandlers(({ farm }) => {
  farm.put('/api/stage_feeding_v1/prenatal_default', () => TEMPLATES)
  farm.get('/api/stage_feeding_v1/prenatal_list', (call) =>
    pageOfRows(strategiesOf(call).prenatal, call.query),
  )

  farm.post<Api.PrenatalForm>('/api/stage_feeding_v1/prenatal_add', (call) => {
    strategiesOf(call).prenatal.unshift({ ...storedPrenatal(call, call.body), id: call.world.nextId() })
  })

  farm.put<Api.PrenatalForm>('/api/stage_feeding_v1/prenatal_update', (call) => {
    Object.assign(byId(strategiesOf(call).prenatal, call.body.id), storedPrenatal(call, call.body))
  })

  // One prenatal strategy is in force at a time.
  farm.post('/api/stage_feeding_v1/enable_disable', (call) => {
    const { prenatal, freeEating, byAge } = strategiesOf(call)
    const strategy = byId([...prenatal, ...freeEating, ...byAge], call.body.id)
    const enable = call.body.enable === 'true'
    if (enable && sameId(call.body.type, TYPE.prenatal)) for (const other of prenatal) other.enable = false
    strategy.enable = enable
  })

  farm.delete('/api/stage_feeding_v1/delete/:id', (call) => {
    const { prenatal, byAge } = strategiesOf(call)
    const list: Api.StageFeedingStrategy[] = prenatal.some(({ id }) => sameId(id, call.params.id))
      ? prenatal
      : byAge
    if (byId(list, call.params.id).enable) refuse('启用中的策略不能删除')
    removeById(list, call.params.id)
  })

  farm.get('/api/stage_feeding_v1/qz_postpartum_list', (call) => {
    const { freeEating, byAge } = strategiesOf(call)
    const rows: Api.PostpartumStrategy[] = sameId(call.query.type, TYPE.freeEating)
      ? freeEating.map(({ id, name, enable }) => ({ id, name, enable }))
      : byAge.map((row) => ({ ...row, detail: undefined, parityDetail: parityDetail(row) }))
    return pageOfRows(rows, call.query)
  })

  farm.get(
    '/api/stage_feeding_v1/qz_freedom_detail',
    (call) => byId(strategiesOf(call).freeEating, call.query.id).detail,
  )

  farm.put<Api.FreeEatingForm>('/api/stage_feeding_v1/qz_freedom_update', (call) => {
    const detail = call.body.detail.map((stage) => ({
      ...stage,
      times: stage.times.map(({ isAdd, id, ...window }) => ({
        ...window,
        id: isAdd || !id ? call.world.nextId() : id,
      })),
    }))
    Object.assign(byId(strategiesOf(call).freeEating, call.body.id), call.body, { detail })
  })

  farm.get('/api/feeder_detail/list', (call) => {
    const windows = strategiesOf(call).freeEating.flatMap(({ detail }) =>
      detail.flatMap(({ times }) => times),
    )
    return byId(windows, call.query.freedomFeedId).freedomFeedDetail
  })

  farm.get(
    '/api/stage_feeding_v1/qz_days_detail',
    (call) => byId(strategiesOf(call).byAge, call.query.id).detail,
  )

  farm.post<Api.AgeForm>('/api/stage_feeding_v1/qz_days_add', (call) => {
    strategiesOf(call).byAge.push({ ...call.body, id: call.world.nextId() })
  })

  farm.put<Api.AgeForm>('/api/stage_feeding_v1/qz_days_update', (call) => {
    Object.assign(byId(strategiesOf(call).byAge, call.body.id), call.body)
  })
})
