import type { World } from '../../../sandbox/core/world'
import { defineSamples } from '../../crawl/samples'
import { pigNamed } from '../steps'

function sow(world: World, earNumber: string) {
  const pig = pigNamed(world, earNumber)
  const { id, piggyNumber, piggyDayAge } = pig
  return { ...pig, pigBreedingId: id, total: piggyNumber, liveNum: piggyNumber, pigPiggyDayAge: piggyDayAge }
}

const one = (earNumber: string) => ({ query: (world: World) => ({ item: sow(world, earNumber) }) })
const several = (...earNumbers: string[]) => ({
  query: (world: World) => ({ selectVal: earNumbers.map((earNumber) => sow(world, earNumber)) }),
})

export default defineSamples({
  'production/pages/workbench/delivery/transfer': one('Y2030'),
  'production/pages/workbench/delivery/transfer_mutil': several('Y2028', 'Y2029', 'Y2030'),
  'production/pages/workbench/delivery/delivery_page': one('Y2032'),
  'production/pages/workbench/delivery/multi_delivery': several('Y2031', 'Y2032'),
  'production/pages/workbench/weaning/weaning_page': one('Y2042'),
  'production/pages/workbench/weaning/multi_weaning': several('Y2041', 'Y2042'),
})
