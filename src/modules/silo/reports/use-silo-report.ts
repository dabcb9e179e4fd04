import { sameId } from '@/common/values'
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
  /** What the last save returned. It knows better than the list which row is next, until that is loaded anew. */
  let remembered: SiloReportRow[] = []
  const recall = (row: SiloReportRow) => remembered.find(({ logId }) => sameId(logId, row.logId))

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
    loadRows(towerId, period, way, paging) {
      if (paging.pageNum === 1) remembered = []
      return farmApi.getGranaryReportByTimeList({ towerId, ...period, way, ...paging })
    },
    openCustomPeriod: (id) => navigateTo('/feed-silo/pages/check-report/custom-report', { id }),
  }

  async function askForSlip(row: SiloReportRow) {
    if (isOpenDebug.value) return openPopup(SlipDialog, { row })
    const result = await readToOpen(farmApi.getGranaryShowHaveOut({ logId: row.logId }))
    if (result?.isOk) return openPopup(SlipDialog, { row, statuses: offeredStatuses(!!result.data) })
    showToast(result?.msg)
  }

  const enterSlip = useAction(async (row: SiloReportRow, reloadTotals: () => unknown) => {
    if (!(recall(row) ?? row).allowSaveBdWeight) return showToast('请依次录入磅单重！')
    const saved = await askForSlip(row)
    if (!saved) return
    remembered = saved
    Object.assign(row, recall(row))
    void reloadTotals()
  })

  return { family, isOpenDebug, enterSlip }
}
