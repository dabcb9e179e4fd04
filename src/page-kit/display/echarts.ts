import { BarChart, GaugeChart, LineChart, PieChart } from 'echarts/charts'
import {
  DataZoomInsideComponent,
  GridComponent,
  LegendComponent,
  PolarComponent,
  TooltipComponent,
} from 'echarts/components'
import { init, use } from 'echarts/core'
import { SVGRenderer } from 'echarts/renderers'

export function createChart(element: HTMLElement) {
  use([
    BarChart,
    GaugeChart,
    LineChart,
    PieChart,
    DataZoomInsideComponent,
    GridComponent,
    LegendComponent,
    PolarComponent,
    TooltipComponent,
    SVGRenderer,
  ])
  return init(element, undefined, { renderer: 'svg' })
}
