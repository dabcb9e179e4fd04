import { times } from '../../../sandbox/core/helpers'
import { eventsOf } from '../../../sandbox/production/herd/views'
import { storeFile } from '../../../sandbox/common/uploads'
import { defineSamples } from '../../crawl/samples'
import { breedingHerd, pigNamed } from '../steps'

const PHOTO =
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 4 3"><path d="M0 0h4v3H0z" fill="#d9c3ae"/></svg>'

export default defineSamples({
  'production/pages/workbench/pig_entry/column_multi': {
    query(world) {
      const { pigHouseId, pigHouse } = pigNamed(world, 'D8001')
      return { id: pigHouseId, title: pigHouse }
    },
  },
  'production/pages/workbench/pig_leave/detail': {
    query(world) {
      const [leave] = eventsOf(breedingHerd(world), 'leave')
      const photo = new File([PHOTO], 'photo.svg', { type: 'image/svg+xml' })
      if (leave) leave.fileList = times(2, () => storeFile(world, photo))
      return { id: leave?.id }
    },
  },
  'production/pages/workbench/pig_leave/add': { query: (world) => ({ item: pigNamed(world, 'Y2012') }) },
  'production/pages/workbench/pig_leave/multi_leave': {
    query: (world) => ({ selectVal: [pigNamed(world, 'Y2011'), pigNamed(world, 'Y2012')] }),
  },
})
