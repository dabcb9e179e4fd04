import type { FarmResult } from '@/network/http/farm-result'
import type { Mqtt } from '@/network/mqtt/use-mqtt'
import { useRemote, type RemoteOptions } from '@/page-kit'
import { onPageReturn } from '@/runtime'

/**
 * A record that `mqtt`'s pushes keep current. Pushes are lost while the phone is locked or the broker away, so
 * it is read again after either. Any number of pushes may call `reload`: one read is in flight, and one trails.
 */
export function useLiveRecord<Data>(
  mqtt: Mqtt,
  read: () => Promise<FarmResult<Data>>,
  options?: RemoteOptions<Data>,
) {
  const source = useRemote(read, { ...options, coalesced: true })
  onPageReturn(source.reload)
  mqtt.onReconnect(source.reload)
  return source
}
