import type { DeviceRecord } from '@/network/http/farm-api/devices.types'
import type { Car, FeedType, OpenReport } from '@/network/http/farm-api/tower/workbench.types'
import { definePicker } from '@/page-kit'
import { defineEvent } from '@/runtime'

/** Takes `selectedIds`, and answers in the order of picking. One that came picked and was never listed has only its id. */
export const towerPicker = definePicker<DeviceRecord[]>(
  '/tower/pages/add-feed-assistance/tower-list',
  'seletedTowerAction',
)

export const carPicker = definePicker<Car>(
  '/tower/pages/add-feed-assistance/carplate-list',
  'seletedCarAction',
)

/** The car may be the one that a form has chosen. */
export const carDeleted = defineEvent<Car>('carDeleted')

/** The feed reports of which something is left to collect. */
export const reportPicker = definePicker<OpenReport>(
  '/tower/pages/bill-lading/search',
  'chooseOrderNumberAction',
)

/** The feed types by name only. */
export const feedNamePicker = definePicker<FeedType>(
  '/tower/pages/feed-manager/feed-types',
  'selectedFeedType',
)
