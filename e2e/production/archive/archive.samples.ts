import type { World } from '../../../sandbox/core/world'
import { describeMating } from '../../../sandbox/production/breeding/breeding.handlers'
import { eventsOf } from '../../../sandbox/production/herd/views'
import { defineSamples } from '../../crawl/samples'
import { breedingHerd, pigNamed } from '../steps'

const sow = (world: World) => pigNamed(world, 'Y2020')

export default defineSamples({
  'production/pages/workbench/breeding_pig/record_detail': { query: (world) => ({ id: sow(world).id }) },
  'production/pages/workbench/breeding_pig/information_edit': { query: sow },
  'production/pages/workbench/breeding_pig/pigCode': { query: sow },
  'production/pages/workbench/breeding_pig/production_information_edit': {
    query(world) {
      const herd = breedingHerd(world)
      const mating = eventsOf(herd, 'mating').findLast(({ pig }) => pig.earNumber === 'Y2020')!
      const about = { eventType: 1, pigBreedingId: mating.pig.id, operatorId: mating.operatorId }
      return { type: 'pz', earNumber: 'Y2020', data: { ...describeMating(herd, mating), ...about } }
    },
  },
})
