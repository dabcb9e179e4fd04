// Keeping the farm's parameters and warning rules. What the rules raise is in `warnings.handlers.ts`.
import { sameId } from '@/common/values'
import type {
  FarmProductionConfig,
  GoodsWarningConfig,
  ImmuneWarningRule,
  PigBreedingEliminationRule,
  ProductionTip,
} from '@/network/http/farm-api/production/settings.types'
import { defineHandlers, type Call } from '../../core/handlers'
import { byId, contains, is, minutesAgo, now, pageOfList, pageOfRows, removeById } from '../../core/helpers'
import { cullingRules, describeCullingRule } from './culling-rules'
import { defineFarmState } from '../farm-state'
import { herdOf } from '../herd/index'
import { DUE } from '../herd/model'
import { immunisation } from './immunisation-rules'
import { suppliesRules } from './supplies-rules'
import { stockOf, warehouse } from '../supplies/supplies-store'

const THRESHOLDS = [
  ['返情率预警', '当月返情率', 12],
  ['流产率预警', '当月流产率', 3],
  ['死胎率预警', '当月死胎率', 8],
  ['哺乳仔猪死亡预警', '哺乳仔猪死亡率', 10],
  ['保育猪死亡预警', '保育猪死亡率', 5],
  ['采食差异预警', '采食量偏离标准', 15],
] as const

/**
 * These are the starting values. An edit changes the farm's own copy in `parameters`, while `DUE`
 * stays as it is.
 */
const PERIODS = {
  断奶至配种天数: DUE.mating,
  配种至妊检天数: DUE.check,
  配种至转产房天数: DUE.transfer,
  妊娠天数: DUE.farrowing,
  哺乳天数: DUE.weaning,
  出栏日龄: DUE.sale,
}

const parameters = defineFarmState((herd) => {
  // Each further row gets an older update time: 9000 minutes ago, then 13321, then 17642.
  const stamped = (merit: string, days: number, index: number): FarmProductionConfig => ({
    id: herd.nextId(),
    merit,
    days,
    updateTime: minutesAgo(9000 + index * 4321),
  })
  return {
    tips: THRESHOLDS.map(([typeName, merit, days], index): ProductionTip => ({
      ...stamped(merit, days, index),
      typeName,
      status: index === 4 ? 2 : 1,
    })),
    configs: Object.entries(PERIODS).map(([merit, days], index) => stamped(merit, days, index)),
  }
})

/**
 * The body is spread first, so an id, status or creator sent with it is overridden.
 */
const asNew = <Rule>({ body, world, account }: Call<Rule>) => ({
  ...body,
  id: world.nextId(),
  status: 1,
  createBy: account.id,
})

/** A programme that names a new item adds it to the farm's items. */
function linkItem(call: Call<ImmuneWarningRule>) {
  // The result is meant to be spread or assigned over the rule. Without a new item it is
  // undefined, which adds no fields and leaves the rule's own `immuneItemId` in place.
  const [{ items }, rule] = [immunisation(call), call.body]
  if (!sameId(rule.mode, 2)) return
  // A name already in the list reuses that item's id, so naming an item twice does not duplicate
  // it.
  const known = items.find(({ itemName }) => itemName === rule.immuneItemName)
  const item = known ?? { id: call.world.nextId(), itemName: rule.immuneItemName }
  if (!known) items.push(item)
  return { immuneItemId: item.id }
}

export default defineHandlers(({ farm, admin }) => {
  // Both lists hold records with an id and an update time, so one pair of routes serves either.
  for (const [path, kind] of [
    ['/production-tips', 'tips'],
    ['/farm_production_config', 'configs'],
  ] as const) {
    admin.get(path, (call) => pageOfList(parameters(call)[kind], call.query))
    // The time is assigned after the body, so it replaces the old one that a client sends back
    // with the record.
    admin.put(`${path}/:id`, (call) => {
      Object.assign(byId(parameters(call)[kind], call.params.id), call.body, { updateTime: now() })
    })
  }

  // The whole list goes out at once, with no heed to page parameters.
  admin.get('/immune_item/page', (call) => {
    const { items } = immunisation(call)
    return { rows: items, total: items.length }
  })
  // The linked id is spread last, so it wins over an `immuneItemId` from the body. New rules go to
  // the front of the list.
  admin.post<ImmuneWarningRule>('/immune_program_configuration/add', (call) => {
    immunisation(call).rules.unshift({ ...asNew(call), ...linkItem(call) })
  })
  // The body is merged into the stored rule: fields it leaves out keep their values. The rule's id
  // does not change, so records that name the programme still match.
  admin.put<ImmuneWarningRule>('/immune_program_configuration/update', (call) => {
    Object.assign(byId(immunisation(call).rules, call.body.id), call.body, linkItem(call))
  })
  admin.delete('/immune_program_configuration/delete/:id', (call) => {
    removeById(immunisation(call).rules, call.params.id)
  })

  // The type filter comes first because describing a rule counts its pigs across the herd. The
  // rules that remain are all described before the page is cut.
  admin.get('/pig_elimination_warning/page', (call) => {
    const rules = cullingRules(call).filter(({ type }) => is(type, call.query.type))
    return pageOfRows(
      rules.map((rule) => describeCullingRule(herdOf(call), rule)),
      call.query,
    )
  })
  // Just the rule is stored. Its wording and its count of pigs are worked out when the list is
  // read.
  admin.post<PigBreedingEliminationRule>('/pig_elimination_warning/add', (call) => {
    cullingRules(call).unshift(asNew(call))
  })
  admin.put<PigBreedingEliminationRule>('/pig_elimination_warning/update', (call) => {
    Object.assign(byId(cullingRules(call), call.body.id), call.body)
  })
  admin.delete('/pig_elimination_warning/delete/:id', (call) => {
    removeById(cullingRules(call), call.params.id)
  })

  // The pattern of the next route also fits `list`, so keep this route ahead of it.
  farm.get('/api/suppliesWarn/config/list', (call) => pageOfRows(suppliesRules(call), call.query))
  farm.get('/api/suppliesWarn/config/:id', (call) => byId(suppliesRules(call), call.params.id))
  farm.post<GoodsWarningConfig>('/api/suppliesWarn/config', (call) => {
    suppliesRules(call).unshift(asNew(call))
  })
  // The id comes from the body here, unlike the status route below, which takes it from the path.
  farm.put<GoodsWarningConfig>('/api/suppliesWarn/config', (call) => {
    Object.assign(byId(suppliesRules(call), call.body.id), call.body)
  })
  // The status alone is changed, and made a number in case it arrives as text.
  farm.put('/api/suppliesWarn/config/status/:id', (call) => {
    byId(suppliesRules(call), call.params.id).status = Number(call.body.status)
  })
  farm.delete('/api/suppliesWarn/config/:id', (call) => {
    removeById(suppliesRules(call), call.params.id)
  })

  // The stock is summed from the batches for each request and put on a copy, so the stored
  // articles carry no figure that could go stale.
  farm.get('/api/supplies/listed', (call) => {
    const { articles, batches } = warehouse(call)
    const found = articles.filter(({ name }) => contains(name, call.query.name))
    return pageOfRows(
      found.map((article) => ({ ...article, num: stockOf(batches, article.id) })),
      call.query,
    )
  })
})
