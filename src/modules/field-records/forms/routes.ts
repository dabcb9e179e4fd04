/*
 * Maps six add pages to one form component, whose `name` matches an entry of `FORMS`, and two
 * picker paths to production's loader.
 */
import { loadSucklingSowPicker } from '@/modules/production'
import { defineRoutes } from '@/runtime'

const page = () => import('./FieldRecordForm.vue')

/**
 * A `name` has to be a key of `FORMS`: it is 'immuneItem' here, while the list of the same items
 * is named 'immuneItems'.
 */
export default defineRoutes([
  { path: 'materials/pages/purchase_inventory/add', page, props: { name: 'purchase' } },
  { path: 'pig-feed/pages/died-record/add', page, props: { name: 'death' } },
  { path: 'pig-feed/pages/immune/add', page, props: { name: 'immuneItem' } },
  { path: 'pig-feed/pages/immune-plan/add', page, props: { name: 'immunePlan' } },
  { path: 'biosecurity/pages/info-register/add', page, props: { name: 'vehicle' } },
  { path: 'biosecurity/pages/clean-certificate/add', page, props: { name: 'cleaning' } },
  // The forms open this picker under production's route, so nothing leads to these two.
  { path: 'materials/pages/purchase_inventory/ear_number_select', page: loadSucklingSowPicker },
  { path: 'pig-feed/pages/died-record/record_select', page: loadSucklingSowPicker },
])
