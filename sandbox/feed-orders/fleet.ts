// The people and vehicles that carry feed.
import type { LogisticsLicencePlate } from '@/network/http/farm-api/feed-orders.types'
import { FARM } from '../accounts/directory'
import { defineState } from '../core/world'

/**
 * These numbers also travel to and from the client, as the `type` of an employee, so changing one
 * changes the answers.
 */
export const JOB = { driver: 1, viewer: 2, clerk: 3, authoriser: 4 }

/** By account. `demo` is the clerk of its pig farms. */
export const JOBS: Record<number, number | undefined> = {
  1: JOB.clerk,
  31: JOB.clerk,
  32: JOB.driver,
  33: JOB.authoriser,
  34: JOB.viewer,
  35: JOB.driver,
}

export interface Vehicle extends LogisticsLicencePlate {
  id: number
  carrierId: number
  /**
   * Absent when no driver is tied to the vehicle, as with all but the first one seeded here.
   */
  driverId?: number
}

/**
 * A function, so that each world builds its own array. Handlers add to it and remove from it in
 * place, which would otherwise leak from one test into the next.
 */
export const vehicles = defineState((): Vehicle[] => [
  {
    id: 1,
    carrierId: FARM.fleet,
    licencePlate: '豫R6218挂',
    lockMac: 'C8:47:8C:10:2A:01',
    createBy: 32,
    driverId: 32,
  },
  { id: 2, carrierId: FARM.fleet, licencePlate: '豫RD30865', lockMac: 'C8:47:8C:10:2A:02', createBy: 33 },
  { id: 3, carrierId: FARM.fleet, licencePlate: '豫R59K27', lockMac: null, createBy: 33 },
  {
    id: 4,
    carrierId: FARM.secondFleet,
    licencePlate: '豫R80T16',
    lockMac: 'C8:47:8C:10:2A:04',
    createBy: 33,
  },
])

/**
 * Shared by all worlds, unlike the vehicles, so handlers must not change it.
 */
export const FEED_TYPES = [
  { id: 1, name: '妊娠母猪配合饲料', unit: '吨' },
  { id: 2, name: '哺乳母猪配合饲料', unit: '吨' },
  { id: 3, name: '保育料', unit: '吨' },
  { id: 4, name: '育肥前期料', unit: '吨' },
  { id: 5, name: '教槽料', unit: '袋' },
  { id: 6, name: '后备母猪专用4%复合预混合饲料（低蛋白型）', unit: '袋' },
]
