import { sameId, type Id } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import { rowsOf } from '@/page-kit'
import { showNotice, whileWatched, withLoading } from '@/runtime'

interface Place {
  hostDeviceNo: string
  pigHouseId?: Id
}

/**
 * A feeder as it stands now, for a colleague may have moved it. `null` when nothing may be sent, and the user has been
 * told why: it cannot be read, or he has left meanwhile.
 */
export async function readFeeder(id: Id, deviceNo: string, { hostDeviceNo, pigHouseId }: Place) {
  const asked = { hostDeviceNo, houseId: pigHouseId, position: '', deviceNo, page: 1, size: 100 }
  const answer = await whileWatched(() => withLoading('', farmApi.getFeederHostDeviceDetail(asked)))
  if (answer?.isOk) return rowsOf(answer.data).find((feeder) => sameId(feeder.id, id))
  if (answer) await showNotice('提示', answer.msg)
  return null
}
