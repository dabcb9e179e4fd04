import { FLOW_WAYS, type ReportFamily } from '@/device-kit'
import { farmApi } from '@/network/http/farm-api'
import type { ReportRow } from '@/network/http/farm-api/devices.types'
import { navigateTo } from '@/runtime'

export const towerReports: ReportFamily<ReportRow> = {
  title: '报表查询',
  words: { added: '加料', used: '用料' },
  pastMonth: '当月',
  async loadTotals(towerId, period) {
    const { data, ...result } = await farmApi.doTowerReportByTime1({ towerId, ...period })
    return { ...result, data: data && { added: data.addTotal, used: data.useTotal } }
  },
  ways: FLOW_WAYS,
  pageSize: 20,
  loadRows: (towerId, period, way, paging) =>
    farmApi.doTowerReportByTime({ towerId, endTime: '', ...period, way, ...paging }),
  openCustomPeriod: (towerId) => navigateTo('/tower/pages/report-query/report-customquery', { towerId }),
  periodProblem: (start, end) => (start < end ? undefined : '结束日期不能小于开始日期！'),
}
