// The lists that follow their devices, each with more devices than any farm has.
import { FARM } from '../sandbox/accounts/directory'
import { times } from '../sandbox/core/helpers'
import { feederRecord, hostByNo } from '../sandbox/feeder/hosts'
import { changeFeeder } from '../sandbox/feeder/pushes'
import { seedSilo, siloRecord, silos } from '../sandbox/silo/silos'
import { seedTower, towers } from '../sandbox/tower/towers'
import type { Phone } from './phone'

/**
 * The `pushes` benchmark waits until the broker holds exactly this many matching topics, so each
 * list must hold this many devices and follow them all.
 */
export const DEVICES = 200

/**
 * `open` fills the sandbox before it opens the page, so that the list has all the devices from the
 * start.
 */
export interface LiveList {
  noun: string
  /** Matches one topic of each device. */
  topic: RegExp
  /** Gives each device by a text that only its cell holds, with the function that makes it report a figure. */
  open(phone: Phone): Promise<{ name: string; push(figure: number): void }[]>
}

/**
 * The time is taken at each push, not when the list is set up.
 */
const level = (residualPercentage: number) => ({
  tab: 'Normal',
  network: '在线',
  residualPercentage,
  refreshTime: Date.now(),
})

export const LIVE_LISTS: LiveList[] = [
  {
    noun: 'towers',
    topic: /\/REFRESH$/,
    async open({ app, sandbox: { world } }) {
      // The names run from 101号塔 to 300号塔. With equal lengths none is part of another, whereas 1号塔
      // would also be found in 11号塔.
      const all = times(DEVICES, (index) => ({
        ...seedTower(world, FARM.breeding, index, 1000 + index),
        name: `${101 + index}号塔`,
        deviceNo: `LT${27_000_000 + index}`,
      }))
      // Empties and refills the same array, so whatever else holds it sees the new towers.
      towers(world).splice(0, Infinity, ...all)
      await app.open('/tower/pages/tower/tower')
      return all.map(({ name, deviceNo }) => ({
        name,
        push: (figure) => world.publish(`/tower/${deviceNo}/REFRESH`, level(figure)),
      }))
    },
  },
  {
    noun: 'silos',
    topic: /\/REFRESH$/,
    async open({ app, sandbox: { world } }) {
      const all = times(DEVICES, (index) => ({
        ...seedSilo(world, FARM.breeding, 0, 3000 + index),
        name: `${101 + index}号仓`,
      }))
      silos(world).splice(0, Infinity, ...all)
      await app.open('/feed-silo/pages/feed-silo/feed-silo')
      return all.map((silo) => {
        // Worked out once for each silo, since only the level differs between its messages.
        const record = siloRecord(world, silo)
        return {
          name: silo.name,
          // `level` is spread last, so its figure wins over the one in the record.
          push: (figure) =>
            world.publish(`granary/${silo.deviceNo}/REFRESH`, { ...record, ...level(figure) }),
        }
      })
    },
  },
  {
    noun: 'feeders',
    topic: /\/STATUS$/,
    async open({ app, sandbox: { world, faults } }) {
      const call = { world, farmId: FARM.breeding }
      const { hostDeviceNo, feeders } = hostByNo(call, 'FH26000101')
      // Copies of the host's first feeder, which differ only in id and number. The numbers have
      // eight digits each, so a cell's text matches one feeder.
      const all = times(DEVICES, (index) => ({
        ...feeders[0]!,
        id: 5000 + index,
        deviceNo: String(27_000_000 + index),
      }))
      feeders.splice(0, Infinity, ...all)
      // All in one answer, since this list follows only the page that came last.
      faults.succeed('/api/feeder_v1/list', {
        list: all.map((feeder) => feederRecord(call, feeder)),
        total: DEVICES,
      })
      // The prepared answer has to be in place before the page opens and asks for its list.
      await app.open('/feeder/pages/brith-host-status/host-status-detail', { query: { hostDeviceNo } })
      return all.map((feeder) => ({
        name: feeder.deviceNo,
        // The figure is an amount of feed here, not a percentage.
        push: (feed) => changeFeeder(call, feeder, { feed }),
      }))
    },
  },
]
