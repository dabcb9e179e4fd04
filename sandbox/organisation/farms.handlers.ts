/*
 * Serves the tree and list of farms and their adding, editing and deleting. A farm belongs to a
 * company through `companyId`, while accounts hold the ids of their farms in `farmIds`, so adding
 * and deleting must keep both sides in step.
 */
import { areaList } from '@vant/area-data'
import { sameId } from '@/common/values'
import type * as Platform from '@/network/http/farm-api/organisation.types'
import { directory, type Company, type Farm } from '../accounts/directory'
import { defineHandlers, refuse } from '../core/handlers'
import { byId, contains, pageOfList, removeById } from '../core/helpers'
import type { World } from '../core/world'
import { childCompanies, companiesInScope, companyName, managedCompany, topCompanies } from './company-tree'

const farmOf = (world: World, id: unknown) => byId(directory(world).farms, id, '场地不存在')

const recordOf = (world: World, farm: Farm): Platform.Farm => ({
  ...farm,
  // A place that is no pig farm has none.
  type: farm.type || '',
  companyName: companyName(world, farm.companyId),
  cityName: areaList.city_list[String(farm.cityId)],
  principal: directory(world).accounts.find(({ id }) => sameId(id, farm.principalId))?.realName,
})

export default defineHandlers(({ farm }) => {
  farm.get('/api/farm/v1/tree', ({ world, account, query }) => {
    // Someone who may manage and asks for a given company sees all its farms, so as to hand them
    // out. Otherwise the tree holds only the farms in the account's own `farmIds`.
    const assigning = !!query.companyId && account.userRoleType !== 'COMMON_USER'
    // Farms have `ext` '1' and companies '0'. The children are built before the filter runs, so a
    // branch without visible farms disappears from the bottom up. The top companies are not
    // filtered and stay even when empty.
    const nodeOf = (company: Company): Platform.FarmTreeNode => ({
      id: company.id,
      name: company.name,
      ext: '0',
      children: [
        ...directory(world)
          .farms.filter(
            ({ id, companyId }) => companyId === company.id && (assigning || account.farmIds.includes(id)),
          )
          .map(({ id, name }) => ({ id, name, ext: '1', children: [] })),
        ...childCompanies(world, company.id).map(nodeOf),
      ].filter(({ ext, children }) => ext === '1' || children?.length),
    })
    return topCompanies(world, account, query.companyId).map(nodeOf)
  })

  farm.get('/api/farm', (call) => {
    const { world, query } = call
    const scope = companiesInScope(call)
    const rows = directory(world).farms.filter(
      ({ companyId, name }) => scope.includes(companyId) && contains(name, query.name),
    )
    return pageOfList(
      rows.map((row) => recordOf(world, row)),
      query,
    )
  })

  farm.get('/api/farm/:id', ({ world, params }) => recordOf(world, farmOf(world, params.id)))

  farm.post<Farm>('/api/farm', (call) => {
    const { world, account, body } = call
    const { farms } = directory(world)
    const companyId = managedCompany(call, body.companyId).id
    // Names need to be unique only within one company.
    if (farms.some((other) => other.companyId === companyId && other.name === body.name))
      refuse('场地名称已存在')
    // The platform finds a farm's coordinates from its address; here every new one lies beside the first.
    const { latitude, longitude } = farms[0] ?? {}
    const id = world.nextId()
    // The form may send the type as text. An empty choice becomes 0 through `Number('')`, and
    // `recordOf` turns that back into an empty string.
    farms.push({ ...body, id, companyId, type: Number(body.type), latitude, longitude })
    // Without this the creator's own tree would leave the new farm out.
    account.farmIds = [...account.farmIds, id]
  })

  farm.put<Farm>('/api/farm/:id', (call) => {
    const edited = farmOf(call.world, call.params.id)
    // Called for its refusal alone, on the farm's present company, before the body can overwrite
    // `companyId`.
    managedCompany(call, edited.companyId)
    Object.assign(edited, call.body, { type: Number(call.body.type) })
  })

  farm.delete('/api/farm/:id', (call) => {
    const { farms, accounts } = directory(call.world)
    const { id, companyId } = farmOf(call.world, call.params.id)
    managedCompany(call, companyId)
    // Must run before the removal, or the caller's `currentFarmId` would point at a farm that is
    // gone.
    if (id === call.account.currentFarmId) refuse('不能删除当前所在的场地')
    removeById(farms, id)
    // Takes the id from every account, so that no list keeps a deleted farm.
    for (const account of accounts) account.farmIds = account.farmIds.filter((farmId) => farmId !== id)
  })
})
