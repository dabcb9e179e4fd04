import type { EChartsOption } from 'echarts'
import { formatDate } from '@/common/dates'
import { CHART } from '@/common/palette'
import { PALETTE } from '@/common/palette'
import { orDash } from '@/common/values'
import type { Amount, FeederDataAnalysis, WeekUsage } from '@/network/http/farm-api/feeder/hosts.types'

type Values = readonly { value: Amount }[] | null | undefined

const COLUMNS_IN_VIEW = 5
const BLANK_MAXIMUM = 1.5

const numbers = (values: Values) => (values ?? []).map(({ value }) => Number(value) || 0)

/** How much of its target an amount has reached, in percent to two decimals. It may pass 100. */
export const percentOfTarget = (current?: Amount, target?: Amount) =>
  Number(target) > 0 ? Math.round(((Number(current) || 0) / Number(target)) * 10_000) / 100 : 0

export const weekMaximum = ({ weekUsageFeed, weekUsageWater }: WeekUsage) =>
  Math.max(0, ...numbers(weekUsageFeed), ...numbers(weekUsageWater)) || BLANK_MAXIMUM

/** What both charts of feed and water have around their series. */
const frame = (categories: string[], unit: string, decimals: number) =>
  ({
    grid: { left: 4, right: 12, top: 40, bottom: 4, containLabel: true },
    legend: {
      top: 0,
      right: 0,
      icon: 'circle',
      itemWidth: 10,
      selectedMode: false,
      textStyle: { color: CHART.label },
    },
    tooltip: { trigger: 'axis', confine: true, valueFormatter: (value) => `${String(value ?? '--')}${unit}` },
    xAxis: {
      type: 'category',
      data: categories,
      axisTick: { show: false },
      axisLine: { lineStyle: { color: CHART.axis } },
      axisLabel: { color: CHART.label, fontSize: 11 },
    },
    yAxis: {
      type: 'value',
      min: 0,
      splitLine: { lineStyle: { type: [2, 2] } },
      axisLabel: { color: CHART.label, fontSize: 11, formatter: (value: number) => value.toFixed(decimals) },
    },
  }) satisfies EChartsOption

export function weekChart(usage: WeekUsage): EChartsOption {
  const days = (usage.weekUsageFeed ?? []).map(({ time }) => formatDate(time, 'MM.DD'))
  const { yAxis, ...rest } = frame(days, 'kg', 2)
  const max = weekMaximum(usage)
  const line = (name: string, values: Values, color: string) =>
    // A single day has no line, only its point.
    ({ type: 'line', name, color, data: numbers(values), smooth: true, showSymbol: days.length < 2 }) as const
  return {
    ...rest,
    yAxis: { ...yAxis, max, interval: max / 5 },
    series: [
      line('用料', usage.weekUsageFeed, PALETTE.accent),
      line('用水', usage.weekUsageWater, PALETTE.sky),
    ],
  }
}

export function houseChart({ houseNameList, feedList, waterList }: FeederDataAnalysis): EChartsOption {
  const houses = (houseNameList ?? []).map(({ houseName }) => orDash(houseName))
  const { xAxis, ...rest } = frame(houses, 'T', 4)
  const columns = (name: string, values: Values, color: string) =>
    ({ type: 'bar', name, color, data: numbers(values), barWidth: 15, barGap: '33%' }) as const
  return {
    ...rest,
    // Long names would leave the columns no room. The tooltip has them whole.
    xAxis: {
      ...xAxis,
      axisLabel: { ...xAxis.axisLabel, rotate: 45, interval: 0, width: 84, overflow: 'truncate' },
    },
    dataZoom:
      houses.length > COLUMNS_IN_VIEW
        ? {
            type: 'inside',
            startValue: 0,
            endValue: COLUMNS_IN_VIEW - 1,
            zoomLock: true,
            preventDefaultMouseMove: false,
          }
        : [],
    series: [columns('用料', feedList, PALETTE.accent), columns('用水', waterList, PALETTE.sky)],
  }
}
