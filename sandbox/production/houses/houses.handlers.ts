// Building, renaming and pulling down houses. The list of them is among the herd's handlers.
import { HouseType, lookUp } from '@/common/code-tables'
import { sameId } from '@/common/values'
import type { House } from '@/network/http/farm-api/production/herd.types'
import { defineHandlers, refuse } from '../../core/handlers'
import { byId, removeById } from '../../core/helpers'
import { herdOf } from '../herd/index'
import { addHouse } from '../herd/houses'
import type { Herd } from '../herd/model'
import { presentPigs } from '../herd/views'

const houseNamed = (herd: Herd, name: string) => herd.houses.find((house) => house.name === name)

/**
 * Mode 1 describes the house by a single total of columns, and any other mode by a list of rows,
 * each with its own count. A missing rowColumns counts as no rows.
 */
function build(herd: Herd, name: string, { type, mode, totalColumns, rowColumns }: House) {
  const rows = (rowColumns ?? []).map(({ row, columns }) => ({ row, columns: Number(columns) }))
  addHouse(herd, name, Number(type), sameId(mode, 1) ? Number(totalColumns) : rows)
}

export default defineHandlers(({ farm }) => {
  farm.post<House>('/api/house', (call) => {
    if (houseNamed(herdOf(call), call.body.name)) refuse('栋舍名称已存在')
    build(herdOf(call), call.body.name, call.body)
  })

  // A batch is named after its type, and numbered on from the last such house.
  farm.post<House & { count: string }>('/api/house/batch', (call) => {
    const [herd, { body }] = [herdOf(call), call]
    // The number goes up on every round, but left goes down only when a house is built, so taken
    // names are skipped without shortening the batch. With a count of 2 and numbers 1 and 3 taken,
    // numbers 2 and 4 are built.
    for (let number = 1, left = Number(body.count); left > 0; number++) {
      const name = `${lookUp(HouseType, body.type)}${number}号`
      if (houseNamed(herd, name)) continue
      build(herd, name, body)
      left--
    }
  })

  farm.get('/api/house/columnsDetail/:id', (call) => byId(herdOf(call).houses, call.params.id, '栋舍不存在'))

  farm.put<House>('/api/house/:id', (call) => {
    const [herd, { name, type }] = [herdOf(call), call.body]
    const house = byId(herd.houses, call.params.id, '栋舍不存在')
    // A name that nobody has falls back to the house itself, so both a free name and the house's
    // own unchanged name pass.
    if ((houseNamed(herd, name) ?? house) !== house) refuse('栋舍名称已存在')
    // Changes the house in place and derives the code anew from the type, so that the two keep in
    // step.
    Object.assign(house, { name, type: Number(type), code: lookUp(HouseType, type) })
  })

  farm.delete('/api/house/:id', (call) => {
    const [herd, id] = [herdOf(call), Number(call.params.id)]
    // A group whose count has dropped to 0 does not hold the house, nor does a pig that has left.
    const occupants = [
      ...presentPigs(herd).map(({ state }) => state),
      ...herd.groups.filter(({ number }) => number > 0),
    ]
    // Compares strictly, which is why the id from the path was turned into a number above. The
    // check comes before the first removal, so a refusal leaves house and pens untouched.
    if (occupants.some(({ pigHouseId }) => pigHouseId === id)) refuse('栋舍内还有猪只，不能删除')
    removeById(herd.houses, id)
    // The pens go with their house. This puts a new array in place, so read herd.pens afresh
    // instead of keeping an earlier reference.
    herd.pens = herd.pens.filter(({ pigHouseId }) => pigHouseId !== id)
  })
})
