import { until } from '@vueuse/core'
import { watch } from 'vue'
import type { Page, Paging } from '@/network/http/farm-api/types'
import type { FarmResult } from '@/network/http/farm-result'
import { useMqtt, type Mqtt } from '@/network/mqtt/use-mqtt'
import { usePagedList, type PagedListOptions } from '@/page-kit'
import { appShown } from '@/runtime'

interface LiveRowsOptions<Row, Filter> extends PagedListOptions<Row, Filter> {
  /** Subscribes the topics of one row. It is the very row that the list holds, so change it in place. */
  follow(row: Row, mqtt: Mqtt): void
  /** While it is false, nothing is subscribed. For a list with a switch. */
  isLive?: () => boolean
}

/** A paged list whose rows follow their devices' pushes. */
export function useLiveRows<Row, Filter = undefined>(
  load: (paging: Paging, filter: Filter) => Promise<FarmResult<Page<Row> | Row[]>>,
  { follow, isLive = () => true, onPage, ...options }: LiveRowsOptions<Row, Filter>,
) {
  const mqtt = useMqtt()
  const followAll = (rows: Row[]) => isLive() && rows.forEach((row) => follow(row, mqtt))
  const list = usePagedList(load, {
    ...options,
    onPage(rows, pageNum) {
      if (pageNum === 1) mqtt.unsubscribeAll()
      followAll(rows)
      onPage?.(rows, pageNum)
    },
  })

  // Pushes are lost while the switch is off, the phone locked or the broker away.
  const catchUp = () => isLive() && list.rows.length && list.reload()
  watch(isLive, () => {
    mqtt.unsubscribeAll()
    followAll(list.rows)
    if (!list.busy) void catchUp()
  })
  mqtt.onReconnect(async () => {
    // A long list is many requests. What is under way ends first, and may know nothing of the latest pushes.
    await until(() => list.busy).toBe(false)
    mqtt.whenSubscribed(catchUp)
  })
  // The page may just have begun to read it, as on every return.
  appShown.on(() => list.busy || catchUp())

  return list
}
