// The warnings that the farm's rules raise, and the immunisation records that clear some of them.
import { defineHandlers } from '../../core/handlers'
import { byId, contains, is, isBetween, pageOfRows } from '../../core/helpers'
import { cullingRules, describeCullingRule, flaggedPigs } from '../settings/culling-rules'
import { herdOf } from '../herd/index'
import { dueRows, immunisation, type ImmuneRecord } from '../settings/immunisation-rules'
import { caughtGoods, suppliesRules } from '../settings/supplies-rules'

export default defineHandlers(({ farm }) => {
  farm.get('/api/pig_elimination_warning/page', (call) => {
    // The rules are filtered before they are described, so the page and its total cover only the
    // matching ones.
    const rules = cullingRules(call).filter(({ status }) => is(status, call.query.status))
    return pageOfRows(
      rules.map((rule) => describeCullingRule(herdOf(call), rule)),
      call.query,
    )
  })

  // Works the flagged pigs out from the rule at the time of the request; no list of warnings is
  // stored.
  farm.get('/api/pig_elimination_warning/page-secondary', (call) =>
    pageOfRows(
      flaggedPigs(herdOf(call), byId(cullingRules(call), call.query.pigEliminationWarningId)),
      call.query,
    ),
  )

  farm.get('/api/immune_program_configuration/page', (call) => {
    // Rules and records come from one state, and `dueRows` needs both: the number due is worked
    // out on each request, so a newly added record is taken into account without any update here.
    const [{ rules, records }, { query }] = [immunisation(call), call]
    const rows = rules
      // The filter named for the programme holds an item's id.
      .filter(
        (rule) =>
          is(rule.status, query.status) &&
          is(rule.immuneItemId, query.immuneProgramId) &&
          is(rule.immuneType, query.immuneType),
      )
      .map((rule) => ({ ...rule, totalNumber: dueRows(herdOf(call), rule, records).length }))
    return pageOfRows(rows, query)
  })

  farm.get('/api/immune_program_configuration/page-secondary', (call) => {
    // Here `immuneProgramId` is the rule's own id, unlike in the page above. Both routes use
    // `dueRows`, which keeps `totalNumber` in step with the rows listed here.
    const { rules, records } = immunisation(call)
    return pageOfRows(dueRows(herdOf(call), byId(rules, call.query.immuneProgramId), records), call.query)
  })

  farm.get('/api/immune_record/page', (call) => {
    const { query } = call
    // A record has to pass all the filters: the four keys by `is`, the ear number and group by
    // `contains`, and the day by the period. `filter` also makes a new array, so the sort below
    // does not reorder the stored records.
    const records = immunisation(call).records.filter(
      (record) =>
        (['pigBreedingId', 'pigGroupId', 'piggyId', 'immuneType'] as const).every((key) =>
          is(record[key], query[key]),
        ) &&
        contains(record.earNumber, query.earNumber) &&
        contains(record.groupName, query.pigGroupName) &&
        isBetween(record.immuneDate, query.startTime, query.endTime),
    )
    // Newest day first, and within a day the higher id first. The dates are compared as text,
    // which relies on their being written year first. The group's name is repeated under the key
    // that the query uses.
    return pageOfRows(
      records
        .sort((a, b) => b.immuneDate.localeCompare(a.immuneDate) || b.id - a.id)
        .map((record) => ({ ...record, pigGroupName: record.groupName })),
      query,
    )
  })

  // The id and the creator come after the submitted fields, so they replace whatever the body
  // holds under those names. An empty list adds nothing.
  farm.post<ImmuneRecord[]>('/api/immune_record/batch/add', (call) => {
    for (const record of call.body)
      immunisation(call).records.push({
        ...record,
        id: call.world.nextId(),
        createByName: call.account.realName,
      })
  })

  farm.get('/api/suppliesWarn/program/list', (call) => {
    // Rules with another status are left out altogether, so no goods are counted for them.
    const rules = suppliesRules(call).filter(({ status }) => is(status, 1))
    return pageOfRows(
      rules.map((rule) => ({ ...rule, totalNumber: caughtGoods(call, rule).length })),
      call.query,
    )
  })

  // Both paths get the same handler: the goods depend on the rule found by `id`, not on the
  // indicator in the path.
  for (const indicator of ['stock', 'exceDate'])
    farm.get(`/api/suppliesWarn/program/${indicator}/list`, (call) =>
      pageOfRows(caughtGoods(call, byId(suppliesRules(call), call.query.id)), call.query),
    )
})
