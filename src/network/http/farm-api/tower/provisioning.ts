import type { Id } from '@/common/values'
import { get, postForm, repeatable } from '../operations'

export interface NetMode {
  deviceNo: string
  netMode: string
}

/** A device is bound to a record that exists, or to a new one of that name. */
export type Binding = { deviceNo: string } & ({ towerId: Id } | { towerName: string })

export interface BoundRecord {
  id?: Id
  name?: string
}

export default {
  /** Record the device's network mode. */
  doTowerSetNetMode: repeatable.postForm<unknown, NetMode>('/api/tower/chooseNetMode'),
  /** Bind a provisioned device to a tower of the farm. */
  doBindTower: postForm<BoundRecord, Binding>('/api/tower/bind'),
  /** Default daily measurement times shown after binding. */
  getTowerTaskTimesListOld: get<string[]>('/api/tower/defaultTimer'),
}
