/*
 * Lists, shows, adds, edits and deletes companies, changing the directory's records in place. The
 * tree and the list take their range from `company-tree`, while each change first passes
 * `managedCompany`, which turns a COMMON_USER away.
 */
import { areaList } from '@vant/area-data'
import type * as Platform from '@/network/http/farm-api/organisation.types'
import { directory, type Company } from '../accounts/directory'
import { defineHandlers, refuse } from '../core/handlers'
import { byId, contains, pageOfList, removeById } from '../core/helpers'
import type { World } from '../core/world'
import { childCompanies, companiesInScope, companyName, managedCompany, topCompanies } from './company-tree'

/**
 * Only codes are stored for the place; the names are looked up for each answer, and an unknown
 * code gives undefined.
 */
const recordOf = (world: World, company: Company): Platform.Company => ({
  ...company,
  parentCompanyNames: companyName(world, company.parentId),
  provinceName: areaList.province_list[String(company.provinceId)],
  cityName: areaList.city_list[String(company.cityId)],
  areaName: areaList.county_list[String(company.areaId)],
})

export default defineHandlers(({ farm }) => {
  farm.get('/api/company/tree', ({ world, account }) => {
    const nodeOf = ({ id, name }: Company): Platform.NamedNode => ({
      id,
      name,
      children: childCompanies(world, id).map(nodeOf),
    })
    return topCompanies(world, account).map(nodeOf)
  })

  farm.get('/api/company', (call) => {
    const { world, query } = call
    const scope = companiesInScope(call)
    // A company also shows when just its parent is in scope. With `searchCurLevel` '1' and company
    // 2 the scope is [2], and the list holds company 2 and its direct children.
    const rows = directory(world)
      .companies.filter(({ id, parentId }) => scope.includes(id) || scope.includes(parentId ?? 0))
      .filter((company) =>
        (['name', 'contactName', 'phone'] as const).every((field) => contains(company[field], query[field])),
      )
    return pageOfList(
      rows.map((company) => recordOf(world, company)),
      query,
    )
  })

  farm.get('/api/company/:id', ({ world, params }) =>
    recordOf(world, byId(directory(world).companies, params.id, '公司不存在')),
  )

  farm.post<Company>('/api/company', (call) => {
    const { world, body } = call
    const { companies } = directory(world)
    if (companies.some(({ name }) => name === body.name)) refuse('公司名称已存在')
    // The id and parent come after the spread, so they win over whatever the form sent.
    companies.push({ ...body, id: world.nextId(), parentId: managedCompany(call, body.parentId).id })
  })

  // `void` drops the company that `Object.assign` returns, so the handler returns nothing.
  farm.put('/api/company/:id', (call) => void Object.assign(managedCompany(call, call.params.id), call.body))

  farm.delete('/api/company/:id', (call) => {
    const { id } = managedCompany(call, call.params.id)
    const { companies, farms, accounts } = directory(call.world)
    // Both checks must come before the removal. Trees are walked from the parent down, so the
    // children of a deleted company would no longer be reached.
    if (childCompanies(call.world, id).length) refuse('存在下级公司，无法删除')
    if ([...farms, ...accounts].some(({ companyId }) => companyId === id))
      refuse('公司下存在场地或员工，无法删除')
    removeById(companies, id)
  })
})
