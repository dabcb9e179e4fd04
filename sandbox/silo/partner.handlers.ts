/*
 * Serves the partner firm's silos: the list, their total weight, the details of one, and a log of
 * past scans. Records are worked out from each silo's level and unit weight at the time of the
 * request. The log is not stored either, but calculated backwards from the present level.
 */
import dayjs from 'dayjs'
import { DATE_TIME } from '@/common/dates'
import { defineHandlers, refuse } from '../core/handlers'
import { byId, contains, pageOfRows, times } from '../core/helpers'
import { defineState } from '../core/world'
import { tonnes } from '../tower/towers'
import { CAPACITY, partnerRecord, partnerSilos, partnerSilosOf, reportLevel, stockAt } from './partner'
import { sumOf } from './silos'

/** For a person trying the app: from the first look on, the silos are slowly drawn down. */
const drawDown = defineState((world) =>
  world.every(8000, () => {
    // A level of 35.25 falls to 34.9 at one step; below 5 the silo is filled to 90, and an empty
    // one stays empty.
    for (const silo of partnerSilos(world))
      if (silo.level) reportLevel(world, silo, silo.level < 5 ? 90 : tonnes(silo.level - 0.35))
  }),
)

export default defineHandlers(({ farm }) => {
  farm.get('/api/velmar_granary', ({ world, farmId, query }) => {
    // The state is set up once per world, so listing again doesn't start a second timer.
    if (world.lively) drawDown(world)
    const found = partnerSilosOf(world, farmId).filter(({ tankName }) => contains(tankName, query.tankName))
    return pageOfRows(
      found.map((silo) => partnerRecord(world, silo)),
      query,
    )
  })

  farm.get('/api/velmar_granary/total', ({ world, farmId }) => ({
    totalWeight: sumOf(partnerSilosOf(world, farmId), (silo) => partnerRecord(world, silo).weight),
  }))

  farm.get('/api/velmar_granary/base_data', ({ world, query }) => {
    const { id, tankName, productName, deviceStatus } = byId(partnerSilos(world), query.id, '筒仓不存在')
    // The second device of silo 1 becomes DS-102 at 17.5 degrees.
    const info = deviceStatus.map((state, index) => ({
      deviceId: `DS-${id}0${index + 1}`,
      deviceStatus: state,
      temperature: 16.5 + index,
    }))
    return { tankName, productName, initCapacity: CAPACITY, info }
  })

  // One scan every six hours, for sixty days.
  farm.get('/api/velmar_granary_log', ({ world, query }) => {
    const { level, unitWeight } =
      partnerSilos(world).find(({ tankId }) => tankId === query.tankId) ?? refuse('筒仓不存在')
    // Goes back to the last full six hours: at 15:40 this gives 12:00.
    const latest = dayjs()
      .startOf('hour')
      .subtract(dayjs().hour() % 6, 'hour')
    // Seven characters keep year and month, ten the whole day. With no time the prefix is empty
    // and every scan matches.
    const period = query.time?.slice(0, query.type === 'month' ? 7 : 10) ?? ''
    // Newest first, four a day. Levels rise with age and wrap at 100: from 68.4, the scan 25 steps
    // back is at 0.9.
    const scans = times(level ? 240 : 0, (age) => ({
      scanTime: latest.subtract(age * 6, 'hour').format(DATE_TIME),
      ...stockAt((level + age * 1.3) % 100, unitWeight),
    }))
    return pageOfRows(
      scans.filter(({ scanTime }) => scanTime.startsWith(period)),
      query,
    )
  })
})
