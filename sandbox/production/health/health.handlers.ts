// Immunisations and treatments.
import { sameId, type Id } from '@/common/values'
import type { HealthForm } from '@/network/http/farm-api/production/health.types'
import { defineHandlers } from '../../core/handlers'
import { byId, contains, is, isBetween, newestFirst, pageOfRows, removeOwn } from '../../core/helpers'
import type { FarmCall } from '../farm-state'
import { herdOf } from '../herd/index'
import { warehouse } from '../supplies/supplies-store'
import { doses, MANAGE, type Dose } from './doses'

/**
 * Indexed by the object code. Slot 0 is blank and serves the field that a record leaves unset,
 * since an immunisation has no `preventionCureObject` and a treatment no `immuneObject`.
 */
const KIND_NAMES = ['', '栋舍', '猪群', '种猪']

/**
 * The result follows the order of `rows`, not of `ids`, and an id without a matching row simply
 * drops out.
 */
const among = <Row extends { id: Id }>(rows: Row[], ids: Id[]) =>
  rows.filter(({ id }) => ids.some((other) => sameId(id, other)))

/** A vaccine is named by its receipt, a medicine by its article. */
function goodsOf(call: FarmCall, { manageType, vaccineId, medicineId }: HealthForm) {
  const { articles, batches } = warehouse(call)
  // A vaccine takes two steps, from the batch to its `suppliesId` and from there to the article,
  // while a medicine is looked up directly.
  return manageType === MANAGE.immunisation
    ? { vaccineName: byId(articles, byId(batches, vaccineId, '疫苗不存在').suppliesId).name }
    : { medicineName: byId(articles, medicineId, '物品不存在').name }
}

/**
 * Names are resolved on each read, so a renamed house or group shows up in old records as well.
 * Pigs that have left still resolve, because the herd keeps them in `pigs`.
 */
function describe(call: FarmCall, dose: Dose) {
  const { houses, groups, pigs, nameOf } = herdOf(call)
  return {
    ...dose,
    ...goodsOf(call, dose),
    immuneObjectContent: KIND_NAMES[dose.immuneObject ?? 0],
    preventionCureObjectContent: KIND_NAMES[dose.preventionCureObject ?? 0],
    location: among(houses, dose.locationId)
      .map(({ name }) => name)
      .join(),
    pigGroupOrBreedingNumber: among(groups, dose.pigGroupId)
      .map(({ name }) => name)
      .join(),
    pigEarNumber: among(pigs, dose.pigBreedingId)
      .map(({ earNumber }) => earNumber)
      .join(),
    operatorName: nameOf(dose.operatorId),
  }
}

/**
 * The filter runs before `describe`, so goods and places are looked up just for the records of the
 * wanted type.
 */
export const doseRecords = (call: FarmCall, manageType: number) =>
  newestFirst(doses(call), ({ registrationTime }) => registrationTime)
    .filter((dose) => dose.manageType === manageType)
    .map((dose) => describe(call, dose))

export default defineHandlers(({ farm }) => {
  // Both families share the one list from `doses`, and what differs is the path, the `manageType`
  // and the query key that carries the searched number.
  for (const [family, manageType, numberKey] of [
    ['pig-immune', MANAGE.immunisation, 'immuneNumber'],
    ['pig-prevention-cure', MANAGE.treatment, 'preventionCureNumber'],
  ] as const) {
    // Page and detail both read through this, so the id of a treatment is not found under
    // `pig-immune`.
    const records = (call: FarmCall) => doseRecords(call, manageType)

    farm.get(`/api/${family}/page`, (call) => {
      const { query } = call
      // Filters the described rows, because group names and ear numbers are not stored on a dose.
      // The two are joined with a comma so that one search text can match either of them.
      const rows = records(call).filter(
        (row) =>
          isBetween(row.registrationTime, query.startTime, query.endTime) &&
          row.locationId.some((id) => is(id, query.locationId)) &&
          contains(`${row.pigGroupOrBreedingNumber},${row.pigEarNumber}`, query[numberKey]),
      )
      return pageOfRows(rows, query)
    })
    farm.get(`/api/${family}/detail/:id`, (call) => byId(records(call), call.params.id))
    farm.post<HealthForm>(`/api/${family}/add`, (call) => {
      // The argument is built before `push` runs, so an error thrown by `goodsOf` leaves the list
      // as it was. `id` and `createBy` follow the spread body and therefore win over values sent
      // under those names.
      doses(call).push({
        ...call.body,
        ...goodsOf(call, call.body),
        id: call.world.nextId(),
        createBy: call.account.id,
      })
    })
    farm.delete(`/api/${family}/del/:id`, (call) => removeOwn(doses(call), call.params.id, call.account.id))
  }
})
