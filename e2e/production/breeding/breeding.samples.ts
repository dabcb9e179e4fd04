import { defineSamples } from '../../crawl/samples'
import type { World } from '../../../sandbox/core/world'
import { pigNamed } from '../steps'

const pigs =
  (...earNumbers: string[]) =>
  (world: World) => ({ selectVal: earNumbers.map((earNumber) => pigNamed(world, earNumber)) })

export default defineSamples({
  'production/pages/workbench/breeding_pig/column': {
    query(world) {
      const { pigHouseId, pigHouse } = pigNamed(world, 'Y2001')
      return { id: pigHouseId, title: pigHouse }
    },
  },
  'production/pages/workbench/breeding_pig/breeding_page': {
    query: (world) => ({ selectVal: pigNamed(world, 'Y2045') }),
  },
  'production/pages/workbench/pig_mating/multi_mating': { query: pigs('Y2045', 'Y2046', 'H3001') },
  'production/pages/workbench/pregnancy_check/check': {
    query: (world) => ({ item: pigNamed(world, 'Y2012') }),
  },
  'production/pages/workbench/pregnancy_check/multi_check': { query: pigs('Y2010', 'Y2011', 'Y2012') },
})
