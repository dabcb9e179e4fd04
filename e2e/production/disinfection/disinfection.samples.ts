import { disinfections } from '../../../sandbox/production/disinfection/register'
import { defineSamples } from '../../crawl/samples'
import { breedingFarm } from '../steps'

export default defineSamples({
  'production/pages/workbench/disinfection/detail': {
    query: (world) => ({ id: disinfections(breedingFarm(world))[0]?.id }),
  },
})
