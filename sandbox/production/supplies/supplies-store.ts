// The farm's warehouse: its articles, and the goods-in batches that their stock consists of.
import { daysAgo } from '../../core/helpers'
import { defineFarmState } from '../farm-state'

export interface Article {
  id: number
  name: string
  /** The category, as text. */
  type: string
  unit: string
  vender: string
}

export interface Batch {
  id: number
  suppliesId: number
  addNo: string
  /** What is left of it. */
  num: number
  addDate: string
  prodDate: string
  exceDate: string
}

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

export const warehouse = defineFarmState((herd) => {
  const articles: Article[] = []
  const batches: Batch[] = []
  for (const [name, type, unit, vender, ...received] of herd.houses.length ? STOCK : []) {
    const suppliesId = herd.nextId()
    articles.push({ id: suppliesId, name, type, unit, vender })
    for (const [num, daysLeft] of received) {
      const shelfLife = type === '饲料' ? 90 : 365
      const addDate = daysAgo(shelfLife - daysLeft - 20)
      const addNo = `RK${addDate.replaceAll('-', '')}${String(batches.length + 1).padStart(3, '0')}`
      batches.push({
        id: herd.nextId(),
        suppliesId,
        addNo,
        num,
        addDate,
        prodDate: daysAgo(shelfLife - daysLeft),
        exceDate: daysAgo(-daysLeft),
      })
    }
  }
  return { articles, batches }
})

export const stockOf = (batches: Batch[], articleId: number) =>
  batches.reduce((sum, { suppliesId, num }) => sum + (suppliesId === articleId ? num : 0), 0)
