import { doses } from '../../../sandbox/production/health/doses'
import { defineSamples } from '../../crawl/samples'
import { breedingFarm } from '../steps'

export default defineSamples({
  'production/pages/workbench/pig_immune/detail_immune': {
    query: (world) => ({ id: doses(breedingFarm(world))[2]?.id }),
  },
  'production/pages/workbench/pig_immune/detail_prevention': {
    query: (world) => ({ id: doses(breedingFarm(world))[5]?.id }),
  },
  'production/pages/workbench/pig_immune/select_value': {
    query: { title: '耳号', immuneObject: 3, presenceStatus: 1 },
  },
})
