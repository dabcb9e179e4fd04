// The gestation houses' feed lines, with their gateways and timed tasks, and the pens that are fed by hand.
import type { Id } from '@/common/values'
import type { FeedingTask, GatewayFeeder, MaterialLine } from '@/network/http/farm-api/feeder/gestation.types'
import { cycle, minutesAgo, times } from '../core/helpers'
import { defineFarmState, type FarmCall } from '../production/farm-state'
import { pensOf } from '../production/herd/houses'
import { herdOf } from '../production/herd/index'
import { HOUSE, type Herd, type Pen } from '../production/herd/model'

export interface StoredLine extends MaterialLine {
  gateways: { clientId: Id; feeders: GatewayFeeder[] }[]
  tasks: (Omit<FeedingTask, 'name' | 'qrtzId'> & { id: Id })[]
}

const STATES = ['进料完成', '空闲', '正在进料', '进料完成', '停用', '空闲', '连接失败']

export const gestationHouses = (herd: Herd) => herd.houses.filter(({ type }) => type === HOUSE.gestation)

/** Every row of pens, labelled as "妊娠一舍-A". */
export const penRowsOf = (call: FarmCall) =>
  gestationHouses(herdOf(call)).flatMap(({ id: houseId, name }) => {
    const pens = pensOf(herdOf(call), houseId)
    const letterOf = ({ code }: Pen) => code.split('-')[0]
    return [...new Set(pens.map(letterOf))].map((letter) => ({
      houseId,
      row: `${name}-${letter}`,
      pens: pens.filter((pen) => letterOf(pen) === letter),
    }))
  })

/** A line for each row of pens, with the gateways 101 onwards. */
export const linesOf = defineFarmState((_herd, call) =>
  penRowsOf(call).map(({ houseId, pens }, index): StoredLine => {
    const feeders = pens.map(({ code }, place) => ({
      position: code,
      feeder: String(place + 1),
      info: cycle(STATES, place + index),
      lastTime: minutesAgo(12 + place),
    }))
    return {
      id: index + 1,
      pigHouseId: houseId,
      name: `${index + 1}号线`,
      position: cycle(['东侧', '西侧'], index),
      gateways: [{ clientId: 101 + index, feeders }],
      tasks: ['06:30', '15:30'].map((time, turn) => ({
        id: `task-${index}-${turn}`,
        time,
        enable: Number(!turn || index < 3),
      })),
    }
  }),
)

/** The ids of the pens that are chosen for feeding by hand, by their row's label. */
export const chosenPensOf = defineFarmState(() => new Map<string, Id[]>())

export const runsOf = defineFarmState((_herd, call) =>
  penRowsOf(call)
    .flatMap(({ houseId, row, pens }) => times(3, () => ({ houseId, row, pens })))
    .map(({ pens, ...run }, index) => ({
      ...run,
      batch: `B${900 - index}`,
      feedTime: minutesAgo(260 + index * 1370),
      operator: '王建国',
      grams: cycle([300, 500, 450], index),
      codes: pens.slice(index % 5, 12).map(({ code }) => code),
    })),
)
