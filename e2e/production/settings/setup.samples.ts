import { FARM } from '../../../sandbox/accounts/directory'
import { suppliesRules } from '../../../sandbox/production/settings/supplies-rules'
import { defineSamples } from '../../crawl/samples'
import { breedingHerd } from '../steps'

export default defineSamples({
  'production/pages/workbench/house_manage/detail': {
    query: (world) => ({ id: breedingHerd(world).houses[0]?.id }),
  },
  'production/pages/workbench/params_set/goodsWarning/add': {
    query: (world) => ({ id: suppliesRules({ world, farmId: FARM.breeding })[1]?.id }),
  },
})
