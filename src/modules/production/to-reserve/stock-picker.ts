import type { PigPorkStock } from '@/network/http/farm-api/production/fattening.types'
import { definePicker } from '@/page-kit'

export const stockPicker = definePicker<PigPorkStock>(
  '/production/pages/workbench/fat_pig_to_reserve/group_number_select',
  'selectedFatGroup',
)
