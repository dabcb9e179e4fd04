// What colleagues have done with a form's pigs since they were chosen.
import { pigStatusesFilter } from '@/common/code-tables'
import { PigStatus, PresenceStatus } from '@/common/farm-codes'
import { hasChanged, hasValue, sameId, type Id } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { PigBreeding } from '@/network/http/farm-api/production/herd.types'
import { joinFarmRequests } from '@/network/http/farm-result'
import { lastLook, type News } from '@/page-kit'
import { pigIdOf, type PigIds } from '@/record-kit'

/** Each pig is read by itself. More of them would hold the save up for longer than their news is worth. */
const MAX_LOOKED_AT = 60

/**
 * A form's last look at its pigs. `newsOf` gets each with its own record, and may take in what it tells: what the user has
 * been told need not be told again.
 */
export const lookAtPigs = <Pig extends PigIds, Values = void>(
  pigsOf: (values: Values) => readonly (Pig | false | undefined)[],
  newsOf: (pig: Pig, now: PigBreeding, values: Values) => News | News[],
) =>
  lastLook(
    async (values: Values) => {
      const pigs = pigsOf(values).flatMap((pig) => pig || [])
      const looks = pigs.slice(0, MAX_LOOKED_AT).map((pig) => farmApi.getPigBreeding(pigIdOf(pig)))
      const { data, ...outcome } = await joinFarmRequests(looks)
      return { ...outcome, data: data?.map((now, index) => ({ pig: pigs[index]!, now })) }
    },
    (looks, values) => looks.flatMap(({ pig, now }) => (now ? newsOf(pig, now, values) : [])),
  )

/** Where the user knows a pig to be. Some lists leave out the house's id, or the pen. */
export type KnownPlace = Partial<Pick<PigBreeding, 'pigHouse' | 'pigColumnsCode'>> & { pigHouseId?: Id }

export const placeOf = ({ pigHouse, pigHouseId, pigColumnsCode }: KnownPlace): KnownPlace => ({
  pigHouse,
  pigHouseId,
  pigColumnsCode,
})

/** Takes in, and says, where a pig has been moved. A house that has been renamed is still the same. */
export function newPlaceOf(known: KnownPlace, now: PigBreeding): News {
  const house = hasValue(known.pigHouseId) ? 'pigHouseId' : 'pigHouse'
  const isMoved = hasChanged(known[house], now[house]) || hasChanged(known.pigColumnsCode, now.pigColumnsCode)
  if (hasValue(now.pigHouseId)) Object.assign(known, placeOf(now))
  return isMoved && `${now.earNumber}已转至${[now.pigHouse, now.pigColumnsCode].filter(Boolean).join('/')}`
}

/** Takes in, and says, how many live piglets a sow has by now. The form keeps their number under `key`. */
export function recount<Key extends string>(
  litter: Partial<Record<Key, Id>>,
  key: Key,
  { earNumber, piggyNumber }: PigBreeding,
): News {
  // A record may count none because hers are weaned, or counted elsewhere.
  if (!piggyNumber || !hasChanged(litter[key], piggyNumber)) return
  Object.assign(litter, { [key]: piggyNumber })
  return `${earNumber}的活仔数已更新为${piggyNumber}头`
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
