import type { World } from '../core/world'
import { silosOf } from '../silo/silos'
import { proTowersOf } from '../tower-pro/towers'
import { towersOf, type StoredTower } from './towers'

export type WorkbenchDevice = Pick<StoredTower, 'id' | 'name' | 'deviceNo' | 'online' | 'history'>

export interface Family {
  /** As the family is named in its endpoints' paths. */
  key: string
  deviceType: string
  afterSalesPath: string
  devicesOf(world: World, farmId: number): WorkbenchDevice[]
}

/** Each of these gets the overview, fault, exception, after-sales and time-point endpoints. */
export const FAMILIES: Family[] = [
  { key: 'tower', deviceType: 'TOWER', afterSalesPath: '/api/sale/after/add', devicesOf: towersOf },
  {
    key: 'towerPro',
    deviceType: 'TOWER_PRO',
    afterSalesPath: '/api/towerPro/sale/after/add',
    devicesOf: proTowersOf,
  },
  {
    key: 'granary',
    deviceType: 'GRANARY',
    afterSalesPath: '/api/granary/sale/after/add',
    devicesOf: silosOf,
  },
]
