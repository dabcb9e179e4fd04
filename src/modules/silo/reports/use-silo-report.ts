import { useDebugMode, type ReportFamily } from '@/device-kit'
import { farmApi } from '@/network/http/farm-api'
import type { SiloReportRow } from '@/network/http/farm-api/silo/silos.types'
import { useAction } from '@/page-kit'
import { navigateTo, openPopup, readToOpen, showToast } from '@/runtime'
import SlipDialog from './SlipDialog.vue'
import { offeredStatuses } from './slips'

/** A silo's measurements, and the entry of their weighbridge slips, which the platform takes strictly in order. */
export function useSiloReport() {
  const isOpenDebug = useDebugMode()

  const family: ReportFamily<SiloReportRow> = {
    title: '测量明细',
    words: { added: '入库', used: '出库' },
    pastMonth: '本月',
    placeholder: '-请录入磅单重-',
    joinsTotals: true,
    async loadTotals(granaryId, { type, time, endTime }) {
      const period = type === 'default' ? { startTime: time, endTime } : { time, type }
      const { data, ...result } = await farmApi.getGranaryAddAndUseStatistics({ granaryId, ...period })
      return { ...result, data: data && { added: data.add || null, used: data.use || null } }
    },
    ways: [{ text: '全部', way: '2' }],
    pageSize: 10,
    loadRows: (towerId, period, way, paging) =>
      farmApi.getGranaryReportByTimeList({ towerId, ...period, way, ...paging }),
    openCustomPeriod: (id) => navigateTo('/feed-silo/pages/check-report/custom-report', { id }),
  }

  async function askForSlip(row: SiloReportRow) {
    if (isOpenDebug.value) return openPopup(SlipDialog, { row })
    const result = await readToOpen(farmApi.getGranaryShowHaveOut({ logId: row.logId }))
    if (result?.isOk) return openPopup(SlipDialog, { row, statuses: offeredStatuses(!!result.data) })
    showToast(result?.msg)
  }

  // Each slip allows that of another row.
  const enterSlip = useAction(async (row: SiloReportRow, reload: () => unknown) => {
    if (!row.allowSaveBdWeight) return showToast('请依次录入磅单重！')
    if (await askForSlip(row)) void reload()
  })

  return { family, isOpenDebug, enterSlip }
}
