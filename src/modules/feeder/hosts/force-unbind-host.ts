import { farmApi } from '@/network/http/farm-api'
import type { FeederHost } from '@/network/http/farm-api/feeder/hosts.types'
import { failure, type RepeatableResult } from '@/network/http/farm-result'

/** The platform goes by the name, and since this host was found, a new one may have been put in under it. */
export async function forceUnbindHost({
  hostDeviceAlias,
  hostDeviceNo,
}: FeederHost): Promise<RepeatableResult> {
  const { isOk, msg, data } = await farmApi.getFeederHostDetail({ hostDeviceAlias })
  if (!isOk) return failure(msg)
  if (data && data.hostDeviceNo !== hostDeviceNo)
    return failure(`${hostDeviceAlias}已更换为${data.hostDeviceNo}，请重新查询`)
  return farmApi.forceUnbindFeeder({ hostDeviceAlias })
}
