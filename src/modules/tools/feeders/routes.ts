import { defineRoutes } from '@/runtime'

const form = () => import('./ScaleForm.vue')
const picker = () => import('./ScalePicker.vue')
const test = () => import('./FeederTest.vue')

export default defineRoutes([
  { path: 'tools/pages/feeder/host/index', page: () => import('./HostList.vue') },
  {
    path: 'tools/pages/feeder/number-input/index',
    fromOutside: false,
    page: () => import('./NumberEntry.vue'),
  },
  { path: 'tools/pages/feeder/check-weight/index', page: form, props: { name: 'weight' } },
  { path: 'tools/pages/feeder/check-weight/feeder-list', page: picker, props: { name: 'weight' } },
  { path: 'tools/pages/feeder/remove-peel/index', page: form, props: { name: 'tare' } },
  { path: 'tools/pages/feeder/remove-peel/feeder-list', page: picker, props: { name: 'tare' } },
  { path: 'tools/pages/feeder/quality-testing/index', page: test, props: { name: 'quality' } },
  { path: 'tools/pages/feeder/aging-detection/index', page: test, props: { name: 'aging' } },
])
