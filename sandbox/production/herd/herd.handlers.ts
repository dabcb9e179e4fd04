// What the forms and pickers of every production page read, and the roll-back.
import { defineHandlers } from '../../core/handlers'
import { contains, is, isAmong, pageOfList, pageOfRows } from '../../core/helpers'
import { herdOf, herdWithHouse } from './index'
import { rollBack } from './events'
import { groupEntries } from './groups'
import { occupantOf, pensOf } from './houses'
import { HOUSE, SEX } from './model'
import { describePig, presentPigs } from './views'

/** The customer firm's own code for a gestation house. */
const FIRM_GESTATION = '531179'

export default defineHandlers(({ farm }) => {
  farm.get('/api/house/list', ({ world, farmId, query }) => {
    // A missing `pigFarmId` becomes NaN and a blank one 0; both are falsy and fall back to the
    // caller's own farm.
    const { houses } = herdOf({ world, farmId: Number(query.pigFarmId) || farmId })
    const asked = query.type === FIRM_GESTATION ? HOUSE.gestation : query.type
    return pageOfList(
      houses.filter(({ name, type }) => contains(name, query.name) && is(type, asked)),
      query,
    )
  })

  farm.get('/api/house/columns/page', (call) => {
    const herd = herdWithHouse(call, call.query.pigHouseId)
    // `pigId` is null for a pen without a present breeding pig. Groups of young pigs do not count
    // as occupants here, even when they name a `penId`.
    const pens = pensOf(herd, Number(call.query.pigHouseId))
      .filter(({ code }) => contains(code, call.query.code))
      .map((pen) => ({ ...pen, pigId: occupantOf(herd, pen.id)?.id ?? null }))
    return pageOfRows(pens, call.query)
  })

  farm.get('/api/pig-group', (call) => {
    const herd = herdOf(call)
    // Fattening groups come before nursery groups. Each part is sorted youngest first, but the
    // joined list is not re-sorted by age. Groups without pigs are already left out by
    // `groupEntries`.
    return [...groupEntries(herd, 'fattening'), ...groupEntries(herd, 'nursery')]
      .filter(({ pigHouseId }) => is(pigHouseId, call.query.pigHouseId))
      .map(({ id, name, number, pigHouseColumnsId, pigHouseColumnsCode }) => ({
        id,
        pigGroupName: name,
        num: number,
        pigHouseColumnsId,
        pigHouseColumnsCode,
      }))
  })

  farm.get('/api/pig-breeding', (call) => {
    const [herd, { query }] = [herdOf(call), call]
    // Described before filtering, because the house type is not part of a pig's state but comes
    // from her house. `pigHouseTypeNot` is compared as text, and when it is absent the comparison
    // holds for every pig, so none is excluded.
    const pigs = presentPigs(herd)
      .map((pig) => describePig(herd, pig))
      .filter(
        (pig) =>
          contains(pig.earNumber, query.earNumber) &&
          is(pig.type, query.type) &&
          isAmong(pig.type, query.typeList) &&
          isAmong(pig.pigStatus, query.pigStatuses) &&
          is(pig.pigHouseId, query.pigHouseId) &&
          String(pig.pigHouseType) !== query.pigHouseTypeNot,
      )
    return pageOfList(pigs, query)
  })

  farm.get('/api/pig-breeding/boar/list', (call) =>
    presentPigs(herdOf(call))
      .filter(({ type }) => type === SEX.boar)
      .map(({ id, earNumber }) => ({ id, earNumber })),
  )

  // Withdrawals are keyed by number, so the id from the path is converted first. Text that is no
  // number becomes NaN, matches no record and is refused.
  farm.post('/api/backup/rollBack/:type/:id', (call) =>
    rollBack(herdOf(call), call.params.type, Number(call.params.id)),
  )
})
