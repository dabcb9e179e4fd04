// What colleagues have done with a form's pigs since they were chosen.
import { pigStatusesFilter } from '@/common/code-tables'
import { PigStatus, PresenceStatus } from '@/common/farm-codes'
import { hasChanged, hasValue, orDash, sameId, type Id } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { BatchSow, PigBreeding } from '@/network/http/farm-api/production/herd.types'
import { joinFarmRequests } from '@/network/http/farm-result'
import { lastLook, type News } from '@/page-kit'
import { pigIdOf, type PigIds, type PlaceKeys } from '@/record-kit'

/** Each pig is read by itself. More of them would hold the save up for longer than their news is worth. */
const MAX_LOOKED_AT = 60

/** A form's last look at its pigs: `newsOf` gets each with its own record. */
export const lookAtPigs = <Pig extends PigIds, Values = void>(
  pigsOf: (values: Values) => readonly Pig[],
  newsOf: (pig: Pig, now: PigBreeding, values: Values) => News | News[],
) =>
  lastLook(
    (values: Values) =>
      joinFarmRequests(
        pigsOf(values)
          .slice(0, MAX_LOOKED_AT)
          .map((pig) => farmApi.getPigBreeding(pigIdOf(pig))),
      ),
    (records, values) =>
      pigsOf(values).flatMap((pig) => {
        const now = records.find((record) => sameId(record?.id, pigIdOf(pig)))
        return now ? newsOf(pig, now, values) : []
      }),
  )

/** Where the user knows a pig to be. Some lists leave out the house's id. */
export type KnownPlace = Partial<Pick<PigBreeding, 'pigHouse' | 'pigColumnsCode'>> & { pigHouseId?: Id }

export const placeOf = ({ pigHouse, pigHouseId, pigColumnsCode }: KnownPlace): KnownPlace => ({
  pigHouse,
  pigHouseId,
  pigColumnsCode,
})

/** A batch records where each sow stands by now. */
export function takePlace(row: BatchSow, { pigHouseId, pigHouseColumnsId, pigHouseType }: PigBreeding) {
  if (hasValue(pigHouseId)) Object.assign(row, { pigHouseId, pigHouseColumnsId, pigHouseType })
}

/** Says where a pig has been moved. A house that has been renamed is still the same. */
export function newPlaceOf(known: KnownPlace, now: PigBreeding): News {
  if (!known.pigHouse || !now.pigHouse) return
  const key = hasValue(known.pigHouseId) ? 'pigHouseId' : 'pigHouse'
  const isThere = sameId(known[key], now[key]) && orDash(known.pigColumnsCode) === orDash(now.pigColumnsCode)
  return !isThere && `${now.earNumber}已转至${[now.pigHouse, now.pigColumnsCode].filter(Boolean).join('/')}`
}

export const hasLeft = ({ presenceStatus }: PigBreeding) => hasChanged(PresenceStatus.OnFarm, presenceStatus)

/** A pig's state as the user knows it. A row of the pending list may tell only when a sow was mated. */
interface KnownState {
  pigStatus?: number | null
  statusTime?: string
  matingDate?: string
}

const dayOf = ({ statusTime, matingDate }: KnownState) => (statusTime ?? matingDate)?.slice(0, 10)

/** Says if a pig has left or has another state, for a colleague may have checked her, or have had her mated again. */
export function newStateOf(known: KnownState, now: PigBreeding): News {
  if (hasLeft(now)) return `${now.earNumber}已离场`
  const isMatedAnew = sameId(now.pigStatus, PigStatus.Mated) && hasChanged(dayOf(known), dayOf(now))
  if (!isMatedAnew && !hasChanged(known.pigStatus, now.pigStatus)) return
  const state = `${now.earNumber}的状态已更新为${pigStatusesFilter(now.pigStatus)?.name}`
  return isMatedAnew ? `${state}（${dayOf(now)}）` : state
}

/** Her own pen can't be chosen, for she is in it. So her own house without a pen means that a sow stays. */
export const isStaying = ({ pigHouseId }: KnownPlace, house: unknown, pen: unknown) =>
  !hasValue(pen) && sameId(pigHouseId, house)

/** Where the forms of a mating and of a farrowing keep the house to which the sow goes with it. */
export const SOW_GOES_TO = {
  house: 'inHouseId',
  houseName: 'inHouseStr',
  pen: 'inColId',
  penCode: 'inColIdStr',
} as const

/** For an event with which its sow may go to another house, kept under `keys`. */
export function useSowMove<Values extends object>(
  { house, houseName, pen }: PlaceKeys<Values>,
  known: KnownPlace = {},
) {
  return {
    choose: (sow: KnownPlace) => void (known = sow),
    newsOf(values: Values, now: PigBreeding): News {
      const news = hasValue(values[house]) && newPlaceOf(known, now)
      known = now
      return news
    },
    sent: (values: Values): Values =>
      isStaying(known, values[house], values[pen]) ? { ...values, [house]: '', [houseName]: '' } : values,
  }
}
