import { FARM } from '../../../sandbox/accounts/directory'
import type { World } from '../../../sandbox/core/world'
import { nurseryRecords } from '../../../sandbox/production/nursery/records'
import { pigletLeaves } from '../../../sandbox/production/suckling/suckling.handlers'
import { defineSamples } from '../../crawl/samples'

const farmOf = (world: World) => ({ world, farmId: FARM.breeding })

const litter = { id: 1, earNumber: 'Y2036', pigHouse: '分娩二舍', number: 12, dayAge: 5 }
const group = {
  groupId: 1,
  groupName: 'BY-秋季第三批外购杜长大仔猪（二）',
  pigHouseName: '保育一舍',
  pigColumnsCode: '3',
  number: 42,
  ageDate: 28,
}

export default defineSamples({
  'production/pages/workbench/piglet_boarding/add': { query: { selectVal: litter } },
  'production/pages/workbench/piglet_boarding/ear_number_select': { query: { requestType: 'out' } },
  'production/pages/workbench/piglet_leave/add': { query: { selectVal: litter } },
  'production/pages/workbench/piglet_leave/detail': {
    query: (world) => ({ id: pigletLeaves(farmOf(world))[0]?.id }),
  },
  'production/pages/workbench/pig_child_turn_group/add': { query: { selectVal: group } },
  'production/pages/workbench/pig_child_turn_house/add': { query: { selectVal: group } },
  'production/pages/workbench/pig_child_to_fat/add': { query: { selectVal: group } },
  'production/pages/workbench/pig_child_leave/add': { query: { selectVal: group } },
  'production/pages/workbench/pig_child_leave/detail': {
    query: (world) => ({ id: nurseryRecords(farmOf(world)).leaves[0]?.id }),
  },
})
