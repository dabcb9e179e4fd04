// Goods in and goods out.
import { subTypeFilter } from '@/common/code-tables'
import { hasValue } from '@/common/values'
import type { SuppliesForm, SuppliesSubForm } from '@/network/http/farm-api/production/supplies.types'
import { defineHandlers, refuse, type Call } from '../../core/handlers'
import { byId, contains, isBetween, newestFirst, pageOfRows, slicePage, toCents } from '../../core/helpers'
import type { FarmCall } from '../farm-state'
import { herdOf } from '../herd/index'
import { warehouse } from './supplies-store'

/** The batches with their articles. A receipt's `num` is what came in. */
function receipts(call: FarmCall) {
  const { articles, batches } = warehouse(call)
  // The batch is spread after its article, so its `id` replaces the article's and the row can be
  // looked up as a receipt. The rows are new objects: changing one leaves the warehouse as it is.
  return newestFirst(batches, ({ addDate }) => addDate).map(({ received, num, ...batch }) => ({
    ...byId(articles, batch.suppliesId),
    ...batch,
    num: received,
    left: num,
    operateByName: herdOf(call).nameOf(batch.operateBy),
  }))
}

/**
 * Serves receipts and issues alike; the day is passed in because the two keep it under different
 * names.
 */
const matches = (query: Call['query'], goods: { name?: string; type?: string }, day: string) =>
  contains(goods.name, query.name) &&
  contains(goods.type, query.type) &&
  isBetween(day, query.startTime, query.endTime)

export default defineHandlers(({ farm }) => {
  farm.get('/api/suppliesAdd/list', (call) =>
    pageOfRows(
      receipts(call).filter((row) => matches(call.query, row, row.addDate)),
      call.query,
    ),
  )
  farm.get('/api/suppliesAdd/:id', (call) => byId(receipts(call), call.params.id))

  farm.get('/api/suppliesAdd/listed', (call) => {
    // On these rows `num` is the quantity received and `left` the stock. The unit cost is worked
    // out from the old `num` while the new row's `num` becomes the stock: 25456 for 172 bags gives
    // 148 each, even with 160 left. A receipt of zero is divided by 1 instead.
    const rows = receipts(call)
      .filter(({ name, left }) => contains(name, call.query.name) && (left > 0 || !call.query.queryExistNum))
      .map((row) => ({ ...row, num: row.left, cost: toCents(Number(row.totalMoney ?? 0) / (row.num || 1)) }))
    return slicePage(rows, call.query).rows
  })

  farm.post<SuppliesForm>('/api/suppliesAdd', (call) => {
    const { articles, batches } = warehouse(call)
    const { suppliesId, name = '', type = '', unit = '', vender = '', num, ...receipt } = call.body
    // Checked before an article is created, so a duplicate code leaves nothing behind.
    if (batches.some(({ addNo }) => addNo === receipt.addNo)) refuse('入库编码已存在')
    // With a `suppliesId` the stored article counts, and the name, category, unit and maker sent
    // along are ignored. Without one they become a new article.
    const article = hasValue(suppliesId)
      ? byId(articles, suppliesId, '物品不存在')
      : { id: call.world.nextId(), name, type, unit, vender }
    // Goes by identity: a looked-up article is already in the list, a newly made one is not.
    if (!articles.includes(article)) articles.push(article)
    // Nothing has been issued yet, so stock and receipt start out equal. `Number` keeps later
    // subtractions and sums numeric if the form sends text.
    batches.push({
      ...receipt,
      id: call.world.nextId(),
      suppliesId: article.id,
      num: Number(num),
      received: Number(num),
    })
  })

  // The list names the issue type; the detail gives its code.
  farm.get('/api/suppliesSub/list', (call) => {
    const rows = newestFirst(warehouse(call).issues, ({ subDate }) => subDate)
      .filter((row) => matches(call.query, row, row.subDate))
      .map((row) => ({ ...row, subType: subTypeFilter(row.subType) }))
    return pageOfRows(rows, call.query)
  })
  farm.get('/api/suppliesSub/:id', (call) => byId(warehouse(call).issues, call.params.id))

  farm.post<SuppliesSubForm>('/api/suppliesSub', (call) => {
    const { batches, issues } = warehouse(call)
    const batch = byId(batches, call.body.suppliesAddId, '入库记录不存在')
    const num = Number(call.body.num)
    // Issuing the whole remainder is allowed and leaves the batch at 0.
    if (num > batch.num) refuse('库存不足')
    // Goes through `toCents` because subtracting fractions leaves residues: 0.3 - 0.1 gives
    // 0.19999999999999998.
    batch.num = toCents(batch.num - num)
    // The article is taken from the batch, and the id, article and numeric quantity follow the
    // form's fields so that they win over them.
    issues.push({ ...call.body, id: call.world.nextId(), suppliesId: batch.suppliesId, num })
  })
})
