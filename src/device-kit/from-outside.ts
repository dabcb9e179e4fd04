import { parseJson, type Id } from '@/common/values'
import type { FarmResult } from '@/network/http/farm-result'
import type { Query } from '@/runtime'

const idIn = ({ towerId, id = towerId, data }: Query) => id ?? parseJson<{ id?: Id }>(data)?.id

/**
 * A route's `fromOutside` for a page that shows a device's name: reads the device that the address means, and
 * describes it as the page's openers do. A page that commands one without naming it opens only from within.
 */
export const readDevice =
  <Device>(
    load: (named: { towerId: Id }) => Promise<FarmResult<Device>>,
    describe: (device: Device) => object,
  ) =>
  async (address: Query) => {
    const towerId = idIn(address)
    const { data } = towerId ? await load({ towerId: String(towerId) }) : {}
    return data && describe(data)
  }
