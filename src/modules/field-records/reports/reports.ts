/**
 * Chooses the title, text filters and buttons of the report page by the query's `type`. A missing
 * or unlisted type gets the usual filters and button under the title 猪只销售汇总, not those of type
 * '3', which bears the same title.
 */
interface Report {
  title: string
  /** The labels of its text rows. */
  filters: string[]
  buttons: string[]
}

const USUAL = { filters: ['服务部', '养户名称', '养户管理员', '批次编号'], buttons: ['报表查询'] }

/** By the query's `type`. */
const REPORTS = new Map<string | undefined, Report>([
  ['0', { ...USUAL, title: '养户猪只统计' }],
  ['1', { ...USUAL, title: '养户领用统计', filters: [...USUAL.filters, '物品名称', '仓库名称'] }],
  ['2', { ...USUAL, title: '养户猪只死亡明细' }],
  [
    '3',
    {
      title: '猪只销售汇总',
      filters: ['服务部', '养户名称', '批次编号', '合同编号', '管理员'],
      buttons: ['猪只销售汇总分析', '猪只销售汇总'],
    },
  ],
])

export const reportOf = (type?: string): Report => REPORTS.get(type) ?? { ...USUAL, title: '猪只销售汇总' }
