import type { Id } from '@/common/values'
import { deleteAt, fixed, get, getAt, post, putAt } from '../operations'
import type { Page, Paging } from '../types'
import type { EditedHouse, House, HouseColumn, HouseGroup, HouseQuery, NewHouse } from './herd.types'

export default {
  /**
   * Houses of the current farm; the common house picker source. Sends `type`, `name`, `page`, `size`,
   * `pigFarmId` (pickers: `size` 999999).
   */
  getHouseList: get<Page<House>, HouseQuery>('/api/house/list'),
  /** A house with its rows and pens. */
  getHouseDetail: getAt<House>('/api/house/columnsDetail/'),
  /** Create one house. */
  createSingleHouse: post<unknown, NewHouse>('/api/house', fixed({ createMode: 'single' })),
  /** Create several houses of one layout. */
  createBatchHouse: post<unknown, NewHouse & { count?: Id }>(
    '/api/house/batch',
    fixed({ createMode: 'batch' }),
  ),
  /** Rename a house or change its type. Sends the house record as loaded, with the new `name` and `type`. */
  updateHouse: putAt<unknown, EditedHouse>('/api/house/'),
  /** Delete a house. */
  delHouseById: deleteAt('/api/house/'),
  /** Page of the pens of a house with their occupation. */
  getHouseColumn: get<Page<HouseColumn>, Paging & { pigHouseId?: Id; code?: string }>(
    '/api/house/columns/page',
  ),
  getPigGroup: get<HouseGroup[], { pigHouseId: Id }>('/api/pig-group'),
}
