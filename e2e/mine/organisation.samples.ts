import { COMPANY, FARM, ROLE } from '../../sandbox/accounts/directory'
import { defineSamples } from '../crawl/samples'

const item = { companyId: COMPANY.group, companyName: '青禾牧业有限公司' }

export default defineSamples({
  'mine/pages/company/add': { query: { id: COMPANY.branch } },
  'mine/pages/company/detail': { query: { id: COMPANY.branch } },
  'mine/pages/farm/add': { query: { id: FARM.breeding } },
  'mine/pages/farm/detail': { query: { id: FARM.breeding }, as: 'internal' },
  'mine/pages/role/add': { query: { id: ROLE.keeper } },
  'mine/pages/role/detail': { query: { id: ROLE.keeper } },
  'mine/pages/person/addPerson': { query: { item } },
  'mine/pages/person/detailPerson': { query: { id: 2 } },
})
