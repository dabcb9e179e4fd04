// The farm's warehouse: its articles, the goods-in batches that their stock consists of, and what was issued.
import type { SuppliesForm, SuppliesSubRecord } from '@/network/http/farm-api/production/supplies.types'
import { cycle, daysAgo, times } from '../../core/helpers'
import { defineFarmState } from '../farm-state'
import { subjectNamed } from '../finance/subjects'

export interface Article {
  id: number
  name: string
  /** The category, as text. */
  type: string
  unit: string
  vender: string
}

/**
 * The article's own fields are left out of the form's, so name, category, unit and maker are held
 * once, in the article that `suppliesId` points to. `id` is the batch's own.
 */
export interface Batch extends Omit<SuppliesForm, keyof Article> {
  id: number
  suppliesId: number
  /**
   * Stays at the quantity that came in, while `num` falls with each issue.
   */
  received: number
  /** What is left of it. */
  num: number
}

export type Issue = SuppliesSubRecord & { suppliesId: number }

/** Name, category, unit, maker, and each batch as its quantity and the days until it expires. */
const STOCK: [string, string, string, string, ...[number, number][]][] = [
  ['猪瘟活疫苗', '疫苗', '瓶', '中原生物制品厂', [12, 210]],
  ['口蹄疫灭活疫苗', '疫苗', '瓶', '中原生物制品厂', [18, 9], [30, 24], [60, 260]],
  ['伪狂犬活疫苗', '疫苗', '瓶', '豫康生物', [45, 180]],
  ['阿莫西林可溶性粉', '兽药', '袋', '宛都动物药业', [26, 16], [80, 300]],
  ['氟苯尼考注射液', '兽药', '盒', '宛都动物药业', [34, 240]],
  ['戊二醛消毒液', '消毒剂', '桶', '洁牧科技', [6, 320]],
  ['哺乳母猪料', '饲料', '袋', '青禾饲料厂', [160, 52]],
  ['一次性输精管', '耗材', '支', '牧佳器械', [900, 330]],
]

/** By category: the accounting subject, the code of the issue type, and the price of a unit. */
const CATEGORIES: Record<string, [string, number, number]> = {
  疫苗: ['疫苗', 0, 38],
  兽药: ['兽药', 1, 24.5],
  消毒剂: ['消毒剂', 2, 160],
  饲料: ['母猪料', 4, 148],
  耗材: ['耗材', 5, 0.8],
}
const ISSUES_A_BATCH = 3
const ISSUED_AT_A_TIME = 4

/**
 * Articles, batches and issues are built together so that they agree: each batch's receipt equals
 * what is left plus what its issues took. The handlers change these same arrays.
 */
export const warehouse = defineFarmState((herd) => {
  const articles: Article[] = []
  const batches: Batch[] = []
  const issues: Issue[] = []
  // A farm without houses starts with an empty warehouse, since each issue has to name a house as
  // its `site`.
  for (const [name, type, unit, vender, ...stocked] of herd.houses.length ? STOCK : []) {
    const suppliesId = herd.nextId()
    articles.push({ id: suppliesId, name, type, unit, vender })
    const [subjectName, subType, cost] = CATEGORIES[type]!
    const subject = subjectNamed(subjectName)
    for (const [num, daysLeft] of stocked) {
      const shelfLife = type === '饲料' ? 90 : 365
      // Goods arrive 20 days after they were made. The feed with 52 days left was made 90 - 52 =
      // 38 days ago and came in 18 days ago. A `daysLeft` above the shelf life less 20 would put
      // the arrival in the future.
      const age = shelfLife - daysLeft - 20
      const addDate = daysAgo(age)
      // The running number counts through the whole warehouse, so two batches that came in on one
      // day still get different codes.
      const addNo = `RK${addDate.replaceAll('-', '')}${String(batches.length + 1).padStart(3, '0')}`
      // Adds the seeded issues back to the remainder: 12 left plus 3 issues of 4 makes 24
      // received.
      const [id, received] = [herd.nextId(), num + ISSUES_A_BATCH * ISSUED_AT_A_TIME]
      const recorded = { operateBy: cycle([1, 3], batches.length), fileList: [] }
      batches.push({
        ...recorded,
        id,
        suppliesId,
        addNo,
        num,
        received,
        totalMoney: Math.round(received * cost),
        financialBaseConfigId: subject.id,
        financialBaseConfigName: subject.path,
        addDate,
        prodDate: daysAgo(shelfLife - daysLeft),
        exceDate: daysAgo(-daysLeft),
      })
      // The batch is already in the list, so `batches.length` counts it here. `Math.min` keeps an
      // issue from predating its goods: for the feed, the tenth batch, the rounds fall 2, 14 and
      // 26 days ago, and the last is held at 18, the day of arrival.
      issues.push(
        ...times(ISSUES_A_BATCH, (round) => ({
          ...recorded,
          ...{ name, type, unit, vender, addNo, suppliesId, subType },
          id: herd.nextId(),
          suppliesAddId: id,
          subDate: daysAgo(Math.min(age, (batches.length % 4) + round * 12)),
          site: cycle(herd.houses, batches.length + round).name,
          num: ISSUED_AT_A_TIME,
          cost: ISSUED_AT_A_TIME * cost,
          receiveBy: herd.nameOf(cycle([3, 2], round)),
        })),
      )
    }
  }
  return { articles, batches, issues }
})

/**
 * An article without batches has a stock of 0.
 */
export const stockOf = (batches: Batch[], articleId: number) =>
  batches.reduce((sum, { suppliesId, num }) => sum + (suppliesId === articleId ? num : 0), 0)
