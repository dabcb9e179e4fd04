import { deleteAt, get, getAt, post, putAt } from '../operations'
import type { Page } from '../types'
import type { House, HouseColumn } from './herd.types'

export default {
  /**
   * Houses of the current farm; the common house picker source. Sends `type`, `name`, `page`, `size`,
   * `pigFarmId` (pickers: `size` 999999).
   */
  getHouseList: get<Page<House>>('/api/house/list'),
  /** A house with its rows and pens. */
  getHouseDetail: getAt<House>('/api/house/columnsDetail/'),
  /**
   * Create one house. Sends `createMode` = "single", `mode`, `name`, `totalColumns`, `type`, `rowColumns`.
   */
  createSingleHouse: post('/api/house', { createMode: 'single' }),
  /**
   * Create several houses of one layout. Sends `createMode` = "batch", `mode`, `name`, `count`,
   * `totalColumns`, `type`, `rowColumns`.
   */
  createBatchHouse: post('/api/house/batch', { createMode: 'batch' }),
  /** Rename a house or change its type. Sends the house record as loaded, with the new `name` and `type`. */
  updateHouse: putAt('/api/house/'),
  /** Delete a house. */
  delHouseById: deleteAt('/api/house/'),
  /**
   * Page of the pens of a house with their occupation. Sends `pigHouseId`, `pageNum`, `pageSize`, `code`.
   */
  getHouseColumn: get<Page<HouseColumn>>('/api/house/columns/page'),
  /** Pig groups (batches) in a house. Sends `pigHouseId`. */
  getPigGroup: get('/api/pig-group'),
}
