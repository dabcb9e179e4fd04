import { PigStatus } from '@/common/farm-codes'
import type { NursingSow } from '@/network/http/farm-api/production/litters.types'
import { definePicker } from '@/page-kit'

/** The pickers' query for the sows that can be weaned. */
export const NURSING_SOWS = { pigStatus: PigStatus.Nursing }

export const nursingSowPicker = definePicker<NursingSow>(
  '/production/pages/workbench/weaning/ear_number_select',
  'selectedEarNum',
)

export const multiNursingSowPicker = definePicker<NursingSow[]>(
  '/production/pages/workbench/weaning/multi_select_pig',
  'selectedEarNum',
)
