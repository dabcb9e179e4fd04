import { sameId, type Id } from '@/common/values'
import type * as Api from '@/network/http/farm-api/feeder/gestation.types'
import { defineHandlers, refuse } from '../core/handlers'
import { byId, minutesAgo, now, removeById, slicePage } from '../core/helpers'
import { defineFarmState, type FarmCall } from '../production/farm-state'
import { herdOf } from '../production/herd/index'
import { HOUSE } from '../production/herd/model'
import { chosenPensOf, gestationHouses, linesOf, penRowsOf, runsOf } from './gestation'

const STAGES: [field: Api.StrategyStage, name: string][] = [
  ['stage3d', '1-3d'],
  ['stage30d', '4-30d（经产）'],
  ['stage30dFirst', '4-30d（头胎）'],
  ['stage90d', '31-90d'],
  ['stageOnObstetricTable', '91d-上产床'],
]

const seedStrategy = (name: string, days: number, extra: number): Api.FeedStrategy => ({
  name,
  userName: '王建国',
  uploadTime: minutesAgo(days * 1451),
  details: STAGES.map(([, stage], index) => {
    const suitable = 2000 + index * 250 + extra
    return { stage, thin: suitable + 400, suitable, fat: suitable - 300 }
  }),
})

const settingsOf = defineFarmState(() => ({
  amount: 2500,
  strategies: [seedStrategy('冬季妊娠饲喂', 35, 200), seedStrategy('常规妊娠饲喂', 210, 0)],
}))

const linesIn = (call: FarmCall, houseId: unknown) =>
  linesOf(call).filter(({ pigHouseId }) => sameId(pigHouseId, houseId))
const gatewayOf = (call: FarmCall, wanted: unknown) =>
  linesOf(call)
    .flatMap(({ gateways }) => gateways)
    .find(({ clientId }) => sameId(clientId, wanted))
const tasksBeside = (call: FarmCall, taskId: unknown) =>
  linesOf(call).find(({ tasks }) => tasks.some(({ id }) => id === taskId))?.tasks ?? refuse('任务不存在')
const taskOf = (call: FarmCall, id: unknown) => byId(tasksBeside(call, id), id)
const rowRecords = (call: FarmCall): Api.PenRow[] =>
  penRowsOf(call).map(({ houseId, row }) => ({ houseId, row, columnIds: chosenPensOf(call).get(row) }))

export default defineHandlers(({ farm }) => {
  farm.get('/api/material/list', (call) =>
    linesIn(call, call.query.houseId).map(({ id, pigHouseId, name, position }) => ({
      id,
      pigHouseId,
      name,
      position,
    })),
  )

  farm.post<Api.MaterialLineForm>('/api/material/save', (call) => {
    const { id, houseId, name, position } = call.body
    const pigHouseId = byId(herdOf(call).houses, houseId, '栋舍不存在').id
    if (id) Object.assign(byId(linesOf(call), id), { name, position })
    else linesOf(call).push({ id: call.world.nextId(), pigHouseId, name, position, gateways: [], tasks: [] })
  })

  farm.get('/api/material/materialLineAndGateways/:houseId', (call): Api.LineWithGateways[] =>
    linesIn(call, call.params.houseId).map(({ name, gateways }) => ({
      materialLineName: name,
      gateways: gateways.map(({ clientId, feeders }) => {
        const notEnable = feeders.filter(({ info }) => info === '停用').length
        return { clientId, feederNum: feeders.length, enable: feeders.length - notEnable, notEnable }
      }),
    })),
  )

  farm.post<Api.NewGateway>('/api/gateway/save', (call) => {
    const clientId = Number(call.body.clientId)
    if (gatewayOf(call, clientId)) refuse('主机号已存在')
    byId(linesOf(call), call.body.materialLineId).gateways.push({ clientId, feeders: [] })
  })

  farm.get(
    '/api/feeder/gateway/:clientId',
    (call) => gatewayOf(call, call.params.clientId)?.feeders ?? refuse('主机不存在'),
  )

  farm.get('/api/task/feeder/houseTypes', () => [
    { typeId: HOUSE.gestation, typeName: '妊娠舍' },
    { typeId: HOUSE.reserve, typeName: '后备舍' },
  ])

  farm.get('/api/task/feeder/tasks', (call): Api.HouseTasks[] =>
    gestationHouses(herdOf(call))
      .filter(({ type }) => sameId(type, call.query.houseType))
      .map(({ id, name: houseName }) => ({
        houseName,
        houseDetails: linesIn(call, id)
          .filter(({ tasks }) => tasks.length)
          .map(({ name, position, tasks }) => ({
            name: position,
            lineDetails: tasks.map(({ id: qrtzId, time, enable }) => ({ qrtzId, name, time, enable })),
          })),
      })),
  )

  farm.post<Api.NewFeedingTask>('/api/task/feeder/add', (call) => {
    const { tasks } = byId(linesIn(call, call.body.houseId), call.body.materialLineId)
    tasks.push({ id: `task-${call.world.nextId()}`, time: call.body.taskTime, enable: 1 })
  })
  farm.get(
    '/api/task/feeder/updateTime',
    (call) => void (taskOf(call, call.query.qrtzId).time = call.query.time ?? ''),
  )
  farm.get(
    '/api/task/feeder/enable',
    (call) => void (taskOf(call, call.query.id).enable = Number(call.query.enable)),
  )
  farm.post(
    '/api/task/feeder/delete',
    (call) => void removeById(tasksBeside(call, call.body.id), call.body.id),
  )

  farm.post('/api/col/viewHouseRows', (call) =>
    rowRecords(call).filter(({ houseId }) => sameId(houseId, call.body.houseId)),
  )
  farm.post('/api/col/chooseField', (call) => rowRecords(call).filter(({ columnIds }) => columnIds?.length))
  farm.post<{ row: string; columnIds: Id[] }>(
    '/api/col/choseFields',
    (call) => void chosenPensOf(call).set(call.body.row, call.body.columnIds),
  )
  farm.post<Api.PenRowKey>(
    '/api/col/removeChooseCols',
    (call) => void chosenPensOf(call).delete(call.body.row),
  )

  farm.post('/api/feed/manualFeeding', (call) => {
    const stamp = { batch: `B${call.world.nextId()}`, feedTime: now(), operator: call.account.nickName }
    const runs = penRowsOf(call).flatMap(({ houseId, row, pens }) => {
      const codes = chosenPensOf(call)
        .get(row)
        ?.map((id) => byId(pens, id).code)
      return codes?.length ? { ...stamp, houseId, row, codes, grams: Number(call.body.amount) } : []
    })
    if (!runs.length) refuse('请先选择栏位')
    runsOf(call).unshift(...runs)
  })

  farm.post('/api/feed/manualFeedingHistory', (call): Api.GestationManualFeedingRun[] =>
    slicePage(runsOf(call), call.body).rows.map(({ row, codes, grams, ...run }) => ({
      ...run,
      number: codes.length,
      amount: codes.length * grams,
      subVos: [{ viewCode: row }],
    })),
  )

  farm.post('/api/feed/manualFeedingHistoryDetails', (call): Api.PenFeedingResult[] => {
    const { codes, grams } =
      runsOf(call).find(({ batch, row }) => batch === call.body.batch && row === call.body.row) ??
      refuse('记录不存在')
    return codes.map((viewCode) => ({ viewCode, feedStatus: '下料成功', amount: grams }))
  })

  farm.post('/api/feed/queryDefaultFeedingAmount', (call) => settingsOf(call).amount)
  farm.post(
    '/api/feed/saveDefaultFeedingAmount',
    (call) => void (settingsOf(call).amount = Number(call.body.amount)),
  )

  for (const step of ['cutting', 'result'])
    farm.post<Api.AssemblyTarget>(`/api/feeder/assembling/${step}`, (call) => {
      const { feeders } = gatewayOf(call, call.body.clientId) ?? refuse('主机不存在')
      if (!feeders.some(({ feeder }) => feeder === call.body.feederCodes)) refuse('饲喂器不存在')
    })

  farm.post('/api/feed/strategy/list', (call) => settingsOf(call).strategies)

  farm.post<Api.NewFeedStrategy>('/api/feed/strategy/add', (call) => {
    const details = STAGES.map(([field, stage]) => {
      const amount = (grade: number) => Number(call.body[`${field}${grade}`])
      return { stage, thin: amount(1), suitable: amount(3), fat: amount(5) }
    })
    settingsOf(call).strategies.unshift({
      name: call.body.name,
      userName: call.account.nickName,
      uploadTime: now(),
      details,
    })
  })
})
