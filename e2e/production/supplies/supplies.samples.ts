import { warehouse } from '../../../sandbox/production/supplies/supplies-store'
import { defineSamples } from '../../crawl/samples'
import { breedingFarm } from '../steps'

export default defineSamples({
  'production/pages/workbench/supplies_add/add': { varies: 'Each visit makes up a new batch number.' },
  'production/pages/workbench/supplies_add/detail': {
    query: (world) => ({ suppliesId: warehouse(breedingFarm(world)).batches[0]?.id }),
  },
  'production/pages/workbench/supplies_output/detail': {
    query: (world) => ({ suppliesOutId: warehouse(breedingFarm(world)).issues[0]?.id }),
  },
})
