// Turns the platform's summaries into rings whose legends lead to the lists behind them.
import { homeSummaryFilter, lookUp, productionSummaryFilter, type CodeTable } from '@/common/code-tables'
import { LeaveType, ParityType, PregnancyResult } from '@/common/farm-codes'
import { orDash } from '@/common/values'
import type {
  Counts,
  ProductionSummary,
  SummaryGroup,
  SummaryPeriod,
} from '@/network/http/farm-api/production/home'
import type { Link, PagePath } from '@/runtime'
import { BOAR } from '../sexes'
import { sumOf, type Ring, type Segment } from './charts'
import { periodSoFar } from './periods'

const list = (url: PagePath, query?: object): Link => ({ url, query })

const ARCHIVES = {
  sow: list('/production/pages/workbench/breeding_pig/record'),
  boar: list('/production/pages/workbench/breeding_pig/record', { type: BOAR }),
  piggy: list('/production/pages/workbench/lactation_archives/index'),
  child: list('/production/pages/workbench/nursery_pig/index'),
  hog: list('/production/pages/workbench/pig_pork_stock/index'),
}

const leaveLists = (leaveType: number) => ({
  zz: list('/production/pages/workbench/pig_leave/index', { leaveType }),
  fz: list('/production/pages/workbench/pig_pork_leave/index', { leaveType }),
  piggy: list('/production/pages/workbench/piglet_leave/index', { leaveType }),
  child: list('/production/pages/workbench/pig_child_leave/index', { leaveType }),
})

const RECORD_LISTS: CodeTable<CodeTable<Link>> = {
  goOut: leaveLists(LeaveType.Sold),
  mating: {
    tc: list('/production/pages/workbench/pig_mating/index', { parityType: ParityType.First }),
    jc: list('/production/pages/workbench/pig_mating/index', { parityType: ParityType.Later }),
  },
  pregnancy: {
    ss: list('/production/pages/workbench/pregnancy_check/index', {
      pregnancyResult: PregnancyResult.Pregnant,
    }),
    lc: list('/production/pages/workbench/pregnancy_check/index', {
      pregnancyResult: PregnancyResult.Aborted,
    }),
    fq: list('/production/pages/workbench/pregnancy_check/index', {
      pregnancyResult: PregnancyResult.Returned,
    }),
    kh: list('/production/pages/workbench/pregnancy_check/index', { pregnancyResult: PregnancyResult.Empty }),
  },
}

const PERIOD_NAMES = [
  ['day', '今日'],
  ['week', '本周'],
  ['month', '当月'],
] as const

const LEAVE_KINDS = [
  { part: 'sw', subtitle: '死亡', leaveType: LeaveType.Died },
  { part: 'tt', subtitle: '淘汰', leaveType: LeaveType.Culled },
  { part: 'qt', subtitle: '其他', leaveType: LeaveType.Other },
]

/** One segment for each key that `describe` knows, in the platform's order. */
function segmentsOf(
  counts: Counts | undefined,
  describe: (key: string) => Omit<Segment, 'value'> | undefined,
): Segment[] {
  return Object.entries(counts ?? {}).flatMap(([key, count]) => {
    const series = describe(key)
    return series ? { ...series, value: Number(count) || 0 } : []
  })
}

function recordSeries(group: SummaryGroup, key: string, links: CodeTable<Link>, period: SummaryPeriod) {
  const [series, link] = [productionSummaryFilter(key, group), lookUp(links, key)]
  return (
    series &&
    link && { ...series, link: { ...link, query: { ...link.query, rangeTime: periodSoFar(period) } } }
  )
}

export function herdRing(herd: Counts | undefined): Ring {
  const segments = segmentsOf(herd, (key) => {
    const [kind, link] = [homeSummaryFilter(key), lookUp(ARCHIVES, key)]
    return kind && link && { ...kind, link }
  })
  return { title: orDash(herd?.columns), subtitle: '总存栏', segments }
}

/** A group's rings for today, this week and this month. */
export function productionRings(summary: ProductionSummary | undefined, group: SummaryGroup): Ring[] {
  return PERIOD_NAMES.map(([period, subtitle]) => {
    const counts = summary?.[group]?.[period]
    const segments = segmentsOf(counts, (key) => recordSeries(group, key, RECORD_LISTS[group] ?? {}, period))
    return { title: orDash(counts?.count), subtitle, segments }
  })
}

/** A period's rings of deaths, culls and other leaves, each by pig kind. */
export function leaveRings(summary: ProductionSummary | undefined, period: SummaryPeriod): Ring[] {
  return LEAVE_KINDS.map(({ part, subtitle, leaveType }) => {
    const links = leaveLists(leaveType)
    const segments = segmentsOf(summary?.deadAmoy?.[period], (given) => {
      const key = given.toLowerCase()
      const pigKind =
        key.includes(part) && Object.keys(links).find((kind) => key.replace(part, '').includes(kind))
      return pigKind ? recordSeries('goOut', pigKind, links, period) : undefined
    })
    return { title: orDash(summary && sumOf(segments)), subtitle, segments }
  })
}
