import { PigStatus } from '@/common/farm-codes'
import type { PigBreeding } from '@/network/http/farm-api/production/herd.types'
import type { PigPiggy } from '@/network/http/farm-api/production/suckling.types'
import { definePicker } from '@/page-kit'
import { SOW } from '../sexes'

const PAGE = '/production/pages/workbench/piglet_boarding/ear_number_select'

// One page lists litters or sows, as its `requestType` says.
export const litterPicker = definePicker<PigPiggy>(PAGE, 'selectedEarNum')
export const fosterSowPicker = definePicker<PigBreeding>(PAGE, 'selectedEarNum')

/** For other modules that serve this page under a route of their own. */
export const loadSucklingSowPicker = () => import('./SucklingSowPicker.vue')

/** The litter that piglets are taken from. */
export const pickLitter = () => litterPicker.open({ requestType: 'out' })

/** The sow that takes them. */
export const pickFosterSow = () =>
  fosterSowPicker.open({ requestType: 'in', pigStatuses: PigStatus.Nursing, type: SOW })
