// The farm's supplies warning rules, and the goods that they catch.
import dayjs from 'dayjs'
import { sameId } from '@/common/values'
import type { GoodsWarningConfig as SuppliesRule } from '@/network/http/farm-api/production/settings.types'
import type { CaughtGoods } from '@/network/http/farm-api/production/warnings.types'
import { defineFarmState, type FarmCall } from '../farm-state'
import { stockOf, warehouse } from '../supplies/supplies-store'

/** Article, indicator and value. */
const RULES = [
  ['猪瘟活疫苗', '0', 20],
  ['口蹄疫灭活疫苗', '1', 30],
  ['戊二醛消毒液', '0', 10],
  ['哺乳母猪料', '0', 50],
] as const

/**
 * A rule is made for each article of that name, so a name missing from the warehouse gives none
 * and a name held twice gives two.
 */
export const suppliesRules = defineFarmState((herd, call): SuppliesRule[] =>
  RULES.flatMap(([suppliesName, conditionIndex, conditionVal]) =>
    warehouse(call)
      .articles.filter(({ name }) => name === suppliesName)
      .map(({ id, vender }) => ({
        id: herd.nextId(),
        name: suppliesName + (conditionIndex === '0' ? '库存不足' : '即将失效'),
        conditionIndex,
        conditionExp: '1',
        conditionVal,
        suppliesId: id,
        suppliesName,
        vender,
        remark: '',
        status: 1,
        createBy: 1,
      })),
  ),
)

/**
 * All the comparisons are made, then `conditionExp` picks one. With a limit and a figure of 20,
 * code 0 is false while 1 and 4 are true. An unlisted code catches nothing.
 */
function holds({ conditionExp, conditionVal }: SuppliesRule, figure: number) {
  const limit = Number(conditionVal)
  return { 0: figure < limit, 1: figure <= limit, 4: figure === limit }[conditionExp] ?? false
}

export function caughtGoods(call: FarmCall, rule: SuppliesRule): CaughtGoods[] {
  const { articles, batches } = warehouse(call)
  const article = articles.find(({ id }) => sameId(id, rule.suppliesId))
  // A rule may outlast its article, and then catches nothing.
  if (!article) return []
  const { id: suppliesId, name: suppliesName, type, unit, vender } = article
  const goods = { suppliesId, suppliesName, type, unit, vender, num: stockOf(batches, suppliesId) }
  // Indicator 0 weighs the article's total stock and gives one row at most; other indicators give
  // a row for each batch.
  if (sameId(rule.conditionIndex, 0)) return holds(rule, goods.num) ? [goods] : []
  // Used-up batches are passed over. The days left turn negative after expiry, so a rule of at
  // most 30 days still catches expired goods. The batch is spread last: its own `num` replaces the
  // article's total.
  return batches
    .filter((batch) => batch.suppliesId === suppliesId && batch.num > 0)
    .filter(({ exceDate }) => holds(rule, dayjs(exceDate).diff(dayjs().startOf('day'), 'day')))
    .map(({ id, ...batch }) => ({ ...goods, ...batch, suppliesAddId: id }))
}
