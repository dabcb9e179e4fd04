import { FLOW_WAYS, type ReportFamily } from '@/device-kit'
import { farmApi } from '@/network/http/farm-api'
import type { TowerProReportRow } from '@/network/http/farm-api/tower-pro/towers.types'
import { navigateTo } from '@/runtime'

export const towerProReports: ReportFamily<TowerProReportRow> = {
  title: '报表查询',
  words: { added: '加料', used: '用料' },
  pastMonth: '本月',
  lazy: true,
  rereads: true,
  pageSize: 10,
  ways: FLOW_WAYS,
  async loadTotals(towerId, period) {
    const { data, ...result } = await farmApi.getTowerProReportByTime({ towerId, ...period })
    return { ...result, data: { added: data?.addTotal, used: data?.useTotal } }
  },
  loadRows: (towerId, period, way, paging) =>
    farmApi.getTowerProReportByTimeList({ towerId, ...period, way, ...paging }),
  openCustomPeriod: (id) => navigateTo('/feed-tower-pro/pages/check-report/custom-report', { id }),
  periodProblem: (start, end) => (start > end ? '开始日期不能大于结束日期' : undefined),
}
