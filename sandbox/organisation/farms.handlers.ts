import type { FarmTreeNode } from '@/network/http/farm-api/organisation.types'
import { directory, type Company } from '../accounts/directory'
import { defineHandlers } from '../core/handlers'
import { childCompanies, topCompanies } from './company-tree'

/** Companies are numbered apart in the farm tree, because a list of ticks holds both kinds of node. */
const COMPANY_NODES = 900_000

export default defineHandlers(({ farm }) => {
  farm.get('/api/farm/v1/tree', ({ world, account, query }) => {
    const nodeOf = (company: Company): FarmTreeNode => ({
      id: COMPANY_NODES + company.id,
      name: company.name,
      ext: '0',
      children: [
        ...directory(world)
          .farms.filter(({ id, companyId }) => companyId === company.id && account.farmIds.includes(id))
          .map(({ id, name }) => ({ id, name, ext: '1', children: [] })),
        ...childCompanies(world, company.id).map(nodeOf),
      ].filter(({ ext, children }) => ext === '1' || children?.length),
    })
    return topCompanies(world, account, query.companyId).map(nodeOf)
  })
})
