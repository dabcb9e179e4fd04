import { ReportType } from '@/common/farm-codes'
import { numberMask } from '@/common/number-mask'
import type { Id } from '@/common/values'
import type { NewFeedReport } from '@/network/http/farm-api/tower/workbench.types'

/** One feed of a report, with its figures as typed. */
export interface Entry {
  feedId: Id
  name: string
  weight: string
}

export interface SaleEntry extends Entry {
  handTotal: string
  predictSellDay: string
  appetite: string
}

export const emptyEntry = (): Entry => ({ feedId: '', name: '', weight: '' })

/** The platform sets no limit; this only keeps what is typed a number. */
export const figureMask = numberMask({ decimals: 9 })

const NO_FEED = '请选择饲料名称！'
const isMissing = (figure: string) => !(Number(figure) > 0)

export function dailyProblem(entries: readonly Entry[]): string | undefined {
  const unfinished = entries.find(({ name, weight }) => !name || isMissing(weight))
  return unfinished && (unfinished.name ? '请输入报料重量！' : NO_FEED)
}

export function saleProblem(entry: SaleEntry): string | undefined {
  if (!entry.name) return NO_FEED
  if (isMissing(entry.handTotal)) return '请输入总存栏！'
  if (isMissing(entry.predictSellDay)) return '请输入预计卖猪天数！'
  if (isMissing(entry.appetite)) return '请输入采食量！'
  if (isMissing(entry.weight)) return '请输入正确的报料重量！'
}

export function dailyReport(entries: readonly Entry[], reportDate: string): NewFeedReport {
  const breedingList = entries.map((entry) => ({ ...entry, weight: Number(entry.weight) }))
  return { breedingList, reportDate, reportType: ReportType.Daily }
}

export function saleReport(entry: SaleEntry, reportDate: string): NewFeedReport {
  const fat = {
    ...entry,
    handTotal: Number(entry.handTotal),
    predictSellDay: Number(entry.predictSellDay),
    appetite: Number(entry.appetite),
    weight: Number(entry.weight),
  }
  return { fat, reportDate, reportType: ReportType.Sale, weight: fat.weight }
}
