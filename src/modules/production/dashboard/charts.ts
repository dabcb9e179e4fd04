import type { EChartsOption } from 'echarts'
import { CHART } from '@/common/palette'
import type { Link } from '@/runtime'

export interface Segment {
  name: string
  value: number
  color?: string
  /** The page that lists what the segment counts. */
  link?: Link
}

export interface Ring {
  /** The large text in the centre. */
  title: string
  subtitle: string
  segments: Segment[]
}

const EMPTY_RING = CHART.empty
const TRACK = CHART.track

export const sumOf = (segments: Segment[]) => segments.reduce((sum, { value }) => sum + value, 0)

const dataOf = ({ name, value, color }: Segment) => ({ name, value, itemStyle: { color } })

export function ringOption(segments: Segment[]): EChartsOption {
  const drawn = segments.filter(({ value }) => value > 0)
  return {
    animation: false,
    series: {
      type: 'pie',
      silent: true,
      radius: ['70%', '100%'],
      label: { show: false },
      // A farm's dozen boars would vanish beside its thousands of fattening pigs.
      minAngle: 5,
      padAngle: drawn.length > 1 ? 1.5 : 0,
      itemStyle: { borderRadius: drawn.length > 1 ? 3 : 0 },
      data: (drawn.length ? drawn : [{ name: '', value: 0, color: EMPTY_RING }]).map(dataOf),
    },
  }
}

/** Concentric arcs, the first outermost. A full circle stands for 100. */
export function arcsOption(segments: Segment[]): EChartsOption {
  const FULL_CIRCLE = 100
  const outwards = segments
    .map((segment) => ({ ...segment, value: Math.min(segment.value, FULL_CIRCLE) }))
    .reverse()
  return {
    polar: { radius: ['50%', '100%'] },
    angleAxis: { show: false, min: 0, max: FULL_CIRCLE },
    radiusAxis: { show: false, type: 'category', data: outwards.map(({ name }) => name) },
    series: {
      type: 'bar',
      coordinateSystem: 'polar',
      silent: true,
      roundCap: true,
      barCategoryGap: '30%',
      showBackground: true,
      backgroundStyle: { color: TRACK },
      data: outwards.map(dataOf),
    },
  }
}

/** Horizontal bars of head counts, the first at the bottom: names on the left, values on the right. */
export function barsOption(bars: Segment[]): EChartsOption {
  const axis = { type: 'category', axisLine: { show: false }, axisTick: { show: false } } as const
  return {
    grid: { left: 0, right: 0, top: 0, bottom: 0, outerBoundsMode: 'same' },
    xAxis: { show: false, max: Math.max(1, ...bars.map(({ value }) => value)) },
    yAxis: [
      { ...axis, data: bars.map(({ name }) => name), axisLabel: { color: CHART.label, fontSize: 13 } },
      {
        ...axis,
        data: bars.map(({ value }) => `${value}头`),
        axisLabel: { color: CHART.value, fontSize: 13, fontWeight: 600 },
      },
    ],
    series: {
      type: 'bar',
      silent: true,
      barWidth: 16,
      itemStyle: { borderRadius: [0, 8, 8, 0] },
      showBackground: true,
      backgroundStyle: { color: TRACK, borderRadius: [0, 8, 8, 0] },
      data: bars.map(dataOf),
    },
  }
}
