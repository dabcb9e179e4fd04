/*
 * Relates the feed a tower used per day to the weight its herd should gain per day, and lists such
 * calculations. Both routes are registered for each device family whose key starts with "tower". A
 * posted calculation is stored; the three earlier ones in the list are worked out afresh from the
 * tower's history on each request.
 */
import dayjs from 'dayjs'
import { sameId } from '@/common/values'
import type { GrowthInputs, GrowthRecord } from '@/network/http/farm-api/tower/workbench.types'
import { defineHandlers, refuse } from '../core/handlers'
import { byId, daysAgo, isBetween, now, pageOfList, times } from '../core/helpers'
import { defineState } from '../core/world'
import { totalsOf } from './towers'
import { FAMILIES, type WorkbenchDevice } from './workbench-families'

/** The calculations made since the sandbox started, newest first. */
const calculations = defineState((): GrowthRecord[] => [])

/** Takes the herd to gain this share of its weight a day. */
const DAILY_GAIN = 0.01

/**
 * With 14 t used in 14 days, avgDayUsed is "1000.0" kg; 620 animals of 82.5 kg gain 511.5 kg a
 * day, so feedEfficiency is "1.96".
 */
function calculate({ history }: WorkbenchDevice, inputs: GrowthInputs, createTime: string): GrowthRecord {
  // Both end dates count, so one and the same day gives 1. An end before the beginning gives 0 or
  // less and is refused, which also keeps the division below from a zero.
  const days = dayjs(inputs.endDate).diff(inputs.beginDate, 'day') + 1
  if (days < 1) refuse('开始时间不能晚于结束时间')
  const { used } = totalsOf(history.filter(({ time }) => isBetween(time, inputs.beginDate, inputs.endDate)))
  const avgDayUsed = (used * 1000) / days
  // The fallback catches 0 as well as the NaN of an amount or weight that is not a number.
  const dailyGain = Number(inputs.amount) * Number(inputs.avgWeight) * DAILY_GAIN || refuse('存栏数必须大于0')
  return {
    ...inputs,
    createTime,
    avgDayUsed: avgDayUsed.toFixed(1),
    feedEfficiency: (avgDayUsed / dailyGain).toFixed(2),
  }
}

const earlierCalculations = (tower: WorkbenchDevice) =>
  times(tower.history.length && 3, (index) => {
    // The periods are 14 days each and do not overlap: 21 to 8 days ago, then 35 to 22, then 49 to
    // 36.
    const [beginDate, endDate] = [daysAgo(21 + index * 14), daysAgo(8 + index * 14)]
    const inputs = {
      towerId: tower.id,
      beginDate,
      endDate,
      amount: 620 + index * 6,
      avgWeight: 82.5 - index * 5,
    }
    return calculate(tower, inputs, `${endDate} 19:20:00`)
  })

export default defineHandlers(({ farm }) => {
  for (const { key, devicesOf } of FAMILIES.filter((family) => family.key.startsWith('tower'))) {
    farm.post<GrowthInputs>(`/api/${key}/growthAbility`, ({ world, farmId, body }) => {
      const record = calculate(byId(devicesOf(world, farmId), body.towerId, '料塔不存在'), body, now())
      calculations(world).unshift(record)
      return record
    })

    farm.post(`/api/${key}/growthAbilityRecord`, ({ world, farmId, body }) => {
      const tower = byId(devicesOf(world, farmId), body.towerId, '料塔不存在')
      const made = calculations(world).filter(({ towerId }) => sameId(towerId, tower.id))
      return pageOfList([...made, ...earlierCalculations(tower)], body)
    })
  }
})
