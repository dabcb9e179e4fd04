import { FARM } from '../../../sandbox/accounts/directory'
import type { World } from '../../../sandbox/core/world'
import { fatteningRecords, stockRows } from '../../../sandbox/production/fattening/records'
import { defineSamples } from '../../crawl/samples'

const farmOf = (world: World) => ({ world, farmId: FARM.breeding })

const groupName = 'YF-秋季第三批外购杜长大育肥猪（二）'
const fromArchive = {
  query: (world: World) => ({ selectVal: { ...stockRows(farmOf(world))[0], groupName } }),
}

const info = {
  farmName: '青山种猪场',
  transferDate: '2025-03-08',
  outGroupName: groupName,
  earNumber: 'HB2025030800000000001',
  outHouseName: '育肥一舍',
  inHouseName: '后备一舍',
  inHouseColumnsCode: '12',
  type: 2,
  createTime: '2025-03-08 09:12:40',
}

export default defineSamples({
  'production/pages/workbench/pig_pork_turn_house/add': fromArchive,
  'production/pages/workbench/pig_pork_turn_group/add': fromArchive,
  'production/pages/workbench/pig_pork_leave/add': fromArchive,
  'production/pages/workbench/pig_pork_leave/detail': {
    query: (world) => ({ id: fatteningRecords(farmOf(world)).leaves[0]?.id }),
  },
  'production/pages/workbench/fat_pig_to_reserve/add': fromArchive,
  'production/pages/workbench/fat_pig_to_reserve/detail': { query: { info } },
  'production/pages/workbench/feeding/add': fromArchive,
})
