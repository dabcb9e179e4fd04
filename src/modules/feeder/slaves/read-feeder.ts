import { sameId, type Id } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import { rowsOf } from '@/page-kit'
import { showNotice, withLoading } from '@/runtime'

interface Place {
  hostDeviceNo: string
  pigHouseId?: Id
}

/**
 * A feeder as it stands now, for a colleague may have moved it. `null` when it cannot be read, of which the user has
 * been told.
 */
export async function readFeeder(id: Id, deviceNo: string, { hostDeviceNo, pigHouseId }: Place) {
  const asked = { hostDeviceNo, houseId: pigHouseId, position: '', deviceNo, page: 1, size: 100 }
  const { isOk, msg, data } = await withLoading('', farmApi.getFeederHostDeviceDetail(asked))
  if (isOk) return rowsOf(data).find((feeder) => sameId(feeder.id, id))
  await showNotice('提示', msg)
  return null
}
