import { PresenceStatus } from '@/common/farm-codes'
import { sameId, type Id } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { PigBreeding } from '@/network/http/farm-api/production/herd.types'
import { rowsOf, useRemote, whenReadAgain } from '@/page-kit'
import { pigIdOf, type PigIds } from '@/record-kit'
import { showNotice, writeRefused } from '@/runtime'

type Placed = Pick<PigBreeding, 'pigHouseId' | 'pigHouseColumnsId' | 'pigHouseType'> & { pigBreedingId: Id }

/** A pig with the place where the user knows it to be. */
export type KnownPig = PigIds & Partial<Pick<PigBreeding, 'earNumber' | 'pigHouse' | 'pigColumnsCode'>>

/** Reads the pigs that `query` finds. Resolves with nothing if that fails, and the user has been told. */
function usePigsNow(query: object) {
  const pigs = useRemote(
    () =>
      farmApi.getPigBreedingList({
        earNumber: '',
        ...query,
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
  const read = usePigsNow(query)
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

export const knownPlaceOf = ({ pigHouse, pigColumnsCode }: KnownPig) => ({ pigHouse, pigColumnsCode })

const placeName = ({ pigHouse, pigColumnsCode }: KnownPig) =>
  [pigHouse, pigColumnsCode].filter(Boolean).join('/')

/**
 * A transfer's last step before it is sent. What a colleague has moved since it was chosen would lose the house or the
 * pen that he gave it, so the user is told of it, once.
 */
export function useMovedMeanwhile(chosen: () => KnownPig[], query: object = {}): () => Promise<boolean> {
  const read = usePigsNow(query)
  return async () => {
    const pigs = await read()
    if (!pigs) return false
    const news = chosen().flatMap((pig) => {
      const now = pigs.find(({ id }) => sameId(id, pigIdOf(pig)))
      if (!now || !pig.pigHouse || placeName(now) === placeName(pig)) return []
      Object.assign(pig, knownPlaceOf(now))
      return `${pig.earNumber}已转至${placeName(now)}`
    })
    if (!news.length) return true
    writeRefused.emit()
    await showNotice('提示', `${news.join('，')}，请确认后再保存`)
    return false
  }
}
