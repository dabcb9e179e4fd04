import { defineHandlers } from '../core/handlers'
import { contains, pageOfRows } from '../core/helpers'
import type { FarmCall } from '../production/farm-state'
import { occupantOf, pensOf } from '../production/herd/houses'
import { herdOf } from '../production/herd/index'
import { STATUS, type Pen } from '../production/herd/model'
import { farrowingHouses, feedersOf } from './hosts'

function describePen(call: FarmCall, pen: Pen) {
  const sow = occupantOf(herdOf(call), pen.id)
  return {
    ...pen,
    position: pen.code,
    bind: feedersOf(call).some(({ penId }) => penId === pen.id),
    hasPig: !!sow,
    pigId: sow?.id ?? null,
    earNumber: sow?.earNumber ?? null,
    stageType: sow && (sow.state.pigStatus === STATUS.nursing ? 2 : 1),
    backFat: sow && 3,
  }
}

export default defineHandlers(({ farm }) => {
  farm.post('/api/house/qz_lists', (call) =>
    farrowingHouses(herdOf(call)).map(({ id, name }) => ({ id, name })),
  )

  farm.get('/api/house/not_bound_feeder', (call) => {
    const pens = pensOf(herdOf(call), Number(call.query.pigHouseId)).map((pen) => describePen(call, pen))
    return pageOfRows(
      pens.filter(({ bind, code }) => !bind && contains(code, call.query.code)),
      call.query,
    )
  })

  // The request names no house, so a row's label holds it: "妊娠一舍-A".
  farm.post<{ row: string; no?: string }>('/api/col/viewRowCols', (call) => {
    const [{ houses, pens }, { row, no }] = [herdOf(call), call.body]
    return pens
      .filter(({ pigHouseId, code }) => {
        const [letter, number] = code.split('-')
        const house = houses.find(({ id }) => id === pigHouseId)
        return `${house?.name}-${letter}` === row && (!no || Number(no) === Number(number))
      })
      .map((pen) => describePen(call, pen))
  })
})
