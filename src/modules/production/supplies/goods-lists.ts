import { farmApi } from '@/network/http/farm-api'
import type {
  SuppliesItem,
  SuppliesQuery,
  SuppliesSubRecord,
} from '@/network/http/farm-api/production/supplies.types'
import type { Card } from '@/page-kit'
import { plainPeriod, remarkLine, useRecordList, type RecordListOptions } from '@/record-kit'
import { navigateTo } from '@/runtime'

const LIST = {
  paging: 'pageNum',
  search: {
    fields: [
      plainPeriod(),
      { kind: 'text', key: 'name', label: '物品名称' },
      { kind: 'text', key: 'type', label: '物品分类' },
    ],
    opensWith: 'applied',
    cancel: 'reset',
    cancelText: '重置',
    sendEmpty: true,
  },
} satisfies Partial<RecordListOptions<unknown, SuppliesQuery>>

const receiptCard = (row: SuppliesItem): Card => ({
  title: ['入库时间', row.addDate],
  lines: [
    ['物品名称', row.name],
    ['入库编码', row.addNo],
    ['物品分类', row.type],
    ['科目类别', row.financialBaseConfigName],
    ['单位', row.unit],
    ['入库数量', row.num],
    ['总金额', row.totalMoney || null],
    ['生产厂家', row.vender],
    ['生产日期', row.prodDate],
    ['失效时间', row.exceDate],
    ['操作人', row.operateByName],
    remarkLine(row.remark),
  ],
  open: () => navigateTo('/production/pages/workbench/supplies_add/detail', { suppliesId: row.id }),
})

const issueCard = (row: SuppliesSubRecord): Card => ({
  title: ['使用位置', row.site],
  lines: [
    ['领用日期', row.subDate],
    ['领用批次', row.subBatch],
    ['领用类型', row.subType],
    ['物品名称', row.name],
    ['单位', row.unit],
    ['领用数量', row.num],
    ['生产厂家', row.vender],
    ['物品分类', row.type],
    ['成本金额', row.cost || null],
    ['领用人', row.receiveBy],
    remarkLine(row.remark),
  ],
  open: () => navigateTo('/production/pages/workbench/supplies_output/detail', { suppliesOutId: row.id }),
})

export const useReceipts = () =>
  useRecordList({ ...LIST, load: farmApi.getSuppliesAddList, card: receiptCard })

export const useIssues = () => useRecordList({ ...LIST, load: farmApi.getSuppliesSubList, card: issueCard })
