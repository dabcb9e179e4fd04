import dayjs from 'dayjs'
import type { FeederDataAnalysis } from '@/network/http/farm-api/feeder/hosts.types'
import { defineHandlers } from '../core/handlers'
import { herdOf } from '../production/herd/index'
import { farrowingHouses, feedersIn, feedersOf } from './hosts'
import { feederKindsOf } from './kinds'
import { rounded, usageOf } from './usage'

const tonnes = (kg: number) => rounded(kg / 1000)
const daysSoFar = (unit: 'month' | 'year') => dayjs().diff(dayjs().startOf(unit), 'day')

export default defineHandlers(({ farm }) => {
  farm.get('/api/menu/feeder', (call) => {
    const kinds = feederKindsOf(call)
    const day = kinds.reduce((sum, { kg }) => sum + kg, 0)
    const figures = kinds.flatMap(({ key, count, kg }): [string, number | string][] => [
      [key, count],
      [`s${key}`, tonnes(kg).toFixed(2)],
      [`s${key}Percent`, day && rounded(kg / day)],
    ])
    return { ...Object.fromEntries(figures), ys: tonnes(day * (daysSoFar('year') + 1)).toFixed(1) }
  })

  farm.get('/api/feeder_v1/online_total', (call) => ({
    feederOnlineCount: feedersOf(call).filter(({ online }) => online).length,
    feederTotalCount: feedersOf(call).length,
  }))

  farm.get('/api/feeder_v1/data_analysis', (call): FeederDataAnalysis => {
    const { dateRange } = call.query
    const pastDays = dateRange === 'month' || dateRange === 'year' ? daysSoFar(dateRange) : 0
    const feed = (usage: ReturnType<typeof usageOf>) =>
      tonnes(usage.todayActualFeed + usage.targetFeed * pastDays)
    const water = (usage: ReturnType<typeof usageOf>) =>
      tonnes(usage.todayActualWater + usage.targetWater * pastDays)
    const whole = usageOf(feedersOf(call))
    const houses = farrowingHouses(herdOf(call)).map(({ id, name }) => ({
      name,
      ...usageOf(feedersIn(call, id)),
    }))
    return {
      actualFeed: feed(whole),
      actualWater: water(whole),
      targetFeed: tonnes(whole.targetFeed),
      targetWater: tonnes(whole.targetWater),
      houseNameList: houses.map(({ name }) => ({ houseName: name })),
      feedList: houses.map((house) => ({ value: feed(house) })),
      waterList: houses.map((house) => ({ value: water(house) })),
    }
  })

  farm.get('/api/feeder_host_device/data_sum', (call) => usageOf(feedersOf(call)))
})
