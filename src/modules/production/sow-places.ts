import { PresenceStatus } from '@/common/farm-codes'
import { hasValue, sameId, type Id } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { PigBreeding } from '@/network/http/farm-api/production/herd.types'
import { rowsOf, useRemote, whenReadAgain } from '@/page-kit'
import { pigIdOf, type PigIds, type PlaceKeys } from '@/record-kit'
import { showNotice, writeRefused } from '@/runtime'

type Placed = Partial<Pick<PigBreeding, 'pigHouseId' | 'pigHouseColumnsId' | 'pigHouseType'>> & {
  pigBreedingId: Id
}

/** A pig with the place where the user knows it to be. Some lists leave out the house's id. */
export type KnownPig = PigIds &
  Partial<Pick<PigBreeding, 'earNumber' | 'pigHouse' | 'pigColumnsCode'>> & { pigHouseId?: Id }

/** Reads the pigs that `query` finds. Resolves with nothing if that fails, and the user has been told. */
function usePigsNow(query: () => object) {
  const pigs = useRemote(
    () =>
      farmApi.getPigBreedingList({
        earNumber: '',
        ...query(),
        presenceStatus: PresenceStatus.OnFarm,
        page: 1,
        size: 9999,
      }),
    { immediate: false },
  )
  return async () => ((await whenReadAgain(pigs)) ? rowsOf(pigs.data) : undefined)
}

/**
 * A batch form's last step before it asks and sends: each row takes over where its sow stands by now. `query` finds the
 * sows. Resolves whether they could be read.
 */
export function useSowPlaces(batch: { rows: Placed[] }, query: object): () => Promise<boolean> {
  const read = usePigsNow(() => query)
  return async () => {
    const sows = await read()
    for (const row of batch.rows) {
      const sow = sows?.find(({ id }) => sameId(id, row.pigBreedingId))
      if (!sow) continue
      const { pigHouseId, pigHouseColumnsId, pigHouseType } = sow
      Object.assign(row, { pigHouseId, pigHouseColumnsId, pigHouseType })
    }
    return !!sows
  }
}

export const knownPlaceOf = ({ pigHouse, pigHouseId, pigColumnsCode }: KnownPig) => ({
  pigHouse,
  pigHouseId,
  pigColumnsCode,
})

/** Where the only pig is to go. A save without an answer may have taken it there. */
interface Goal {
  place(): KnownPig
  /** Comes before the user is told. */
  drop(): unknown
}

const placeName = ({ pigHouse, pigColumnsCode }: KnownPig) =>
  [pigHouse, pigColumnsCode].filter(Boolean).join('/')

/** A house that has been renamed since is still the same. */
const isAt = (pig: KnownPig, { pigHouse, ...known }: KnownPig) =>
  placeName(pig) ===
  placeName({ ...known, pigHouse: sameId(pig.pigHouseId, known.pigHouseId) ? pig.pigHouse : pigHouse })

/**
 * A transfer's last step before it is sent. What a colleague has moved since it was chosen would lose the house or the
 * pen that he gave it, so the user is told of it, once.
 */
export function useMovedMeanwhile(chosen: () => KnownPig[], goal?: Goal): () => Promise<boolean> {
  const read = usePigsNow(() => (chosen().length === 1 ? { earNumber: chosen()[0]?.earNumber } : {}))
  return async () => {
    if (!chosen().length) return true
    const pigs = await read()
    if (!pigs) return false
    const news = chosen().flatMap((pig) => {
      const now = pigs.find(({ id }) => sameId(id, pigIdOf(pig)))
      if (!now) return []
      if (!pig.pigHouse || isAt(now, pig)) {
        pig.pigHouseId = now.pigHouseId
        return []
      }
      if (goal && placeName(now) === placeName(goal.place())) return []
      Object.assign(pig, knownPlaceOf(now))
      return `${pig.earNumber}已转至${placeName(now)}`
    })
    if (!news.length) return true
    goal?.drop()
    writeRefused.emit()
    await showNotice('提示', `${news.join('，')}，请确认后再保存`)
    return false
  }
}

/** Where the forms of a mating and of a farrowing keep the house to which the sow goes with it. */
export const SOW_GOES_TO = {
  house: 'inHouseId',
  houseName: 'inHouseStr',
  pen: 'inColId',
  penCode: 'inColIdStr',
} as const

/**
 * The same for an event with which its sow may go to another house, kept under `keys`. If she has been moved since she
 * was chosen, the user chooses that house anew, or none.
 */
export function useSowMove<Values extends object>(
  values: () => Values,
  keys: PlaceKeys<NoInfer<Values>>,
  known?: KnownPig,
) {
  let sow = known
  const textOf = (key: keyof Values) => String(values()[key] ?? '')
  const drop = () => Object.assign(values(), Object.fromEntries(Object.values(keys).map((key) => [key, ''])))
  const isUnmoved = useMovedMeanwhile(() => (sow && hasValue(values()[keys.house]) ? [sow] : []), {
    place: () => ({ pigHouse: textOf(keys.houseName), pigColumnsCode: textOf(keys.penCode) }),
    drop,
  })
  return {
    ready: async () => {
      if (!(await isUnmoved())) return false
      // Her own pen can't be chosen, for she is in it. So her own house without a pen means that she stays.
      if (!textOf(keys.pen) && sameId(sow?.pigHouseId, values()[keys.house])) drop()
      return true
    },
    choose: (chosen?: KnownPig) => (sow = chosen ?? sow),
  }
}
