import { FARM } from '../../../sandbox/accounts/directory'
import type { World } from '../../../sandbox/core/world'
import { farmTransfers } from '../../../sandbox/production/transfers/farm-transfers.handlers'
import { pigTransfers } from '../../../sandbox/production/transfers/transfers.handlers'
import { defineSamples } from '../../crawl/samples'
import { pigNamed } from '../steps'

const farmOf = (world: World) => ({ world, farmId: FARM.breeding })

export default defineSamples({
  'production/pages/workbench/transfer_pig/record-info': {
    query: (world) => ({ transferId: pigTransfers(farmOf(world))[0]?.id }),
  },
  'production/pages/workbench/transfer_pig/select_transfer_pig': {
    query: (world) => ({ selected: [pigNamed(world, 'D8002'), pigNamed(world, 'Y2011')] }),
  },
  'production/pages/workbench/transfer_pig/select_transfer_col': {
    query: (world) => ({ pigHouseId: pigNamed(world, 'D8001').pigHouseId }),
  },
  'production/pages/workbench/transferFarm/detail': {
    query: (world) => ({ item: farmTransfers(farmOf(world))[0] }),
  },
  'production/pages/workbench/transferFarm/columnSelect': {
    query: (world) => ({ id: pigNamed(world, 'D8001').pigHouseId, title: '公猪站' }),
  },
})
