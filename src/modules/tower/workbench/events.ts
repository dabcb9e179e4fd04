// The answers of the workbench's picker pages.
import type { DeviceRecord } from '@/network/http/farm-api/tower/towers.types'
import type { Car, OpenReport } from '@/network/http/farm-api/tower/workbench.types'
import { defineEvent } from '@/runtime'

/** In the order they were picked. One that came picked and was never listed has only its id. */
export const seletedTowerAction = defineEvent<DeviceRecord[]>('seletedTowerAction')
export const seletedCarAction = defineEvent<Car>('seletedCarAction')
export const chooseOrderNumberAction = defineEvent<OpenReport>('chooseOrderNumberAction')
