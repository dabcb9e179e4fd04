import { daysAgo } from '../../../sandbox/core/helpers'
import type { World } from '../../../sandbox/core/world'
import { defineSamples } from '../../crawl/samples'
import { pigNamed } from '../steps'

const sow = (world: World) => pigNamed(world, 'Y2020')

export default defineSamples({
  'production/pages/workbench/breeding_pig/record_detail': { query: (world) => ({ id: sow(world).id }) },
  'production/pages/workbench/breeding_pig/information_edit': { query: sow },
  'production/pages/workbench/breeding_pig/pigCode': { query: sow },
  'production/pages/workbench/breeding_pig/production_information_edit': {
    query: {
      type: 'pz',
      earNumber: 'Y2020',
      data: {
        matingDate: daysAgo(3),
        type: 2,
        boarEarNumber: 'D8001',
        operatorId: 1,
        operatorName: '王建国',
      },
    },
  },
})
