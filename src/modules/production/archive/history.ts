// How a sow's totals and events read.
import { laborResultFilter, lookUp, pregnancyResultFilter, type CodeTable } from '@/common/code-tables'
import type { BreedingEvent, SowTotals } from '@/network/http/farm-api/production/archive.types'
import type { Line } from '@/page-kit'
import { remarkLine } from '@/record-kit'
import { defineEvent } from '@/runtime'
import { serviceLines } from '../mating/services'

export const refreshProductionInformationList = defineEvent('refreshProductionInformationList')

export const TOTALS: { key: keyof SowTotals; caption: string; fallback?: number }[] = [
  { key: 'matingNumber', caption: '配种/次' },
  { key: 'returnNumber', caption: '返情/次' },
  { key: 'abortionsNumber', caption: '流产/次' },
  { key: 'laborNumber', caption: '分娩/次' },
  { key: 'totalLitterNumber', caption: '总产仔/头', fallback: 0 },
  { key: 'laborLiveNumber', caption: '分娩活仔/头', fallback: 0 },
  { key: 'avgLitterNumber', caption: '窝均产仔/头' },
  { key: 'avgLitterLiveNumber', caption: '窝均活仔/头' },
]

export const LITTER = [
  { key: 'healthyNumber', label: '健仔' },
  { key: 'weakNumber', label: '弱仔' },
  { key: 'deformityNumber', label: '畸形' },
  { key: 'deadNumber', label: '死胎' },
  { key: 'mummyNumber', label: '木乃伊' },
  { key: 'liveNumber', label: '活仔母' },
] as const

interface EventView {
  heading: string
  /** Tells the edit page which form to show. */
  editCode: string
  date?: string
  lines: Line[]
}

const VIEWS: CodeTable<(event: BreedingEvent) => EventView> = {
  1: (event) => ({
    heading: '配种',
    editCode: 'pz',
    date: event.matingDate,
    lines: [...serviceLines(event, '猪精'), ['仔猪品种', event.piggyTypeName]],
  }),
  2: (event) => ({
    heading: '妊检',
    editCode: 'rj',
    date: event.pregnancyDate,
    lines: [['妊检结果', pregnancyResultFilter(event.pregnancyResult)]],
  }),
  3: (event) => ({
    heading: '分娩',
    editCode: 'fm',
    date: event.laborDate,
    lines: [
      ['分娩状况', laborResultFilter(event.laborResult)],
      ...LITTER.map(({ key, label }): Line => [label, event[key]]),
    ],
  }),
  4: (event) => ({
    heading: '断奶',
    editCode: 'dn',
    date: event.weanedDate,
    lines: [
      ['断奶仔猪数', event.weanedNumber],
      ['断奶位置', event.position],
      ['仔猪猪群', event.pigGroupName],
      ['断奶窝重(kg)', event.weanedWeight],
    ],
  }),
}

/** Nothing for a type of event that the app does not know. */
export function viewOf(event: BreedingEvent): EventView | undefined {
  const view = lookUp(VIEWS, event.eventType)?.(event)
  view?.lines.push(['操作人员', event.operatorName], remarkLine(event.remark))
  return view
}
